#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"

#include <ranges>
#include <set>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

using Node = Ref<DungeonNodeData>;
using Block = Ref<DungeonBlockData>;

// Returns the only node that meets the condition. Throws if there is none, or more than one.
template<class Condition>
Node FindOnly(const DungeonBlockData& block, const char* noneText, const char* severalText, const Condition& condition)
{
    Node found;
    for (const Node& node : block.Nodes)
    {
        if (!condition(*node))
            continue;
        if (found)
            throw NotSupportedException("block with id " + block.BlockId + severalText);
        found = node;
    }
    if (!found)
        throw NotSupportedException("block with id " + block.BlockId + noneText);
    return found;
}

int IndexOf(const DungeonMapData& map, std::string_view blockId)
{
    for (int index = 0; index < static_cast<int>(map.Blocks.size()); ++index)
        if (map.Blocks[index]->BlockId == blockId)
            return index;
    throw ArgumentException("There is no block with id " + std::string(blockId));
}

Block BlockAt(const DungeonMapData& map, int index)
{
    return index >= 0 && index < static_cast<int>(map.Blocks.size()) ? map.Blocks[index] : nullptr;
}

bool HasOpenEntry(const DungeonBlockData& block, const DungeonNodeData& target)
{
    for (const Node& node : block.Nodes)
        for (const auto& transition : node->TransitionOuts)
            if (transition->IdTo == target.Id && transition->TransitionState != DungeonTransitionState::Blocked)
                return true;
    return false;
}

// Closes a path. If no other open path leads to its target, the target and the paths behind it are closed, too.
void ClosePath(const DungeonBlockData& block, DungeonTransitionOutData& transition)
{
    transition.TransitionState = DungeonTransitionState::Blocked;
    DungeonNodeData& target = *GetNodeDataByNodeId(block, transition.IdTo);
    if (target.NodeState == DungeonNodeState::Blocked || HasOpenEntry(block, target))
        return;

    target.NodeState = DungeonNodeState::Blocked;
    for (const auto& next : target.TransitionOuts)
        ClosePath(block, *next);
}

// Marks the path from one node to the other as passed, and closes the paths that were not taken.
void TakePath(const DungeonBlockData& block, const DungeonNodeData& from, const DungeonNodeData& to)
{
    for (const auto& transition : from.TransitionOuts)
    {
        if (transition->IdTo == to.Id)
            transition->TransitionState = DungeonTransitionState::Passed;
        else
            ClosePath(block, *transition);
    }
}

// Throws if the battle has no winner yet, or if no path leads to the fought node.
void CheckMove(const DungeonMapData& map, const DungeonMoveData& move)
{
    if (move.State != DungeonNodeState::Won && move.State != DungeonNodeState::Lost)
        throw NotSupportedException(Format("We should not recalculate the graph with a different state other than Win "
                                           "or Lose, block id: {0}, from node id {1}, to node id {2}, state = {3}",
            move.BlockIdTo, move.NodeIdFrom, move.NodeIdTo, NameOfValue(move.State)));

    const Block block = GetBlockDataById(map, move.BlockIdTo);
    const Node from = GetNodeDataByNodeId(*block, move.NodeIdFrom);
    const Node to = GetNodeDataByNodeId(*block, move.NodeIdTo);
    const auto leadsToNode = [&](const auto& transition) { return transition->IdTo == to->Id; };
    // No path leads to the first node of a block.
    if (!to->IsFirst && std::ranges::none_of(from->TransitionOuts, leadsToNode))
        throw NotSupportedException(
            Format("There is no available direct transition in block {0} from node {1} to node {2}!", move.BlockIdTo,
                move.NodeIdFrom, move.NodeIdTo));
}

void ResetBlock(DungeonBlockData& block)
{
    block.IsLocked = true;
    block.IsCleared = false;
    for (const Node& node : block.Nodes)
    {
        node->NodeState = DungeonNodeState::Locked;
        for (const auto& transition : node->TransitionOuts)
            transition->TransitionState = DungeonTransitionState::Future;
    }
}

}

bool IsNodeCleared(const DungeonNodeData& node)
{
    return node.NodeState == DungeonNodeState::Won || node.NodeState == DungeonNodeState::Lost;
}

bool IsNodePlayable(const DungeonBlockData& block, const DungeonNodeData& node)
{
    return !block.IsCleared && !block.IsLocked && node.NodeState == DungeonNodeState::Potential;
}

Node GetNodeDataByNodeId(const DungeonBlockData& block, std::string_view nodeId)
{
    for (const Node& node : block.Nodes)
        if (node->Id == nodeId)
            return node;
    throw ArgumentException(Format("There is no node in block {0} with node id {1}", block.BlockId, nodeId));
}

Node FindFirstNode(const DungeonBlockData& block)
{
    return FindOnly(block, " has no nodes marked as first!", " has more than one node marked as first!",
        [](const DungeonNodeData& node) { return node.IsFirst; });
}

Node FindNodeWithoutEntry(const DungeonBlockData& block)
{
    std::set<std::string_view> idsWithEntry;
    for (const Node& node : block.Nodes)
        for (const auto& transition : node->TransitionOuts)
            idsWithEntry.insert(transition->IdTo);
    return FindOnly(block, " has no nodes, without transitions going in! It's a circle!",
        " has more than one node that has no transitions going to it!",
        [&](const DungeonNodeData& node) { return !idsWithEntry.contains(node.Id); });
}

Node FindLastNode(const DungeonBlockData& block)
{
    return FindOnly(block, " has no node without transitions out", " has more than one node without transitions out!",
        [](const DungeonNodeData& node) { return node.TransitionOuts.empty(); });
}

Node GetCurrentNodeData(const DungeonBlockData& block)
{
    Node current = FindFirstNode(block);
    // The number of steps is limited, because the paths may form a circle if the data is damaged.
    for (size_t steps = 0; steps < block.Nodes.size(); ++steps)
    {
        const DungeonNodes next = GetNextNodes(block, *current);
        const auto clearedNode = std::ranges::find_if(next, [](const Node& node) { return IsNodeCleared(*node); });
        if (clearedNode == next.end())
            return current;
        current = *clearedNode;
    }
    return current;
}

DungeonNodes GetNextNodes(const DungeonBlockData& block, const DungeonNodeData& node)
{
    DungeonNodes next;
    for (const auto& transition : node.TransitionOuts)
        next.push_back(GetNodeDataByNodeId(block, transition->IdTo));
    return next;
}

Block GetBlockDataById(const DungeonMapData& map, std::string_view blockId)
{
    return map.Blocks[IndexOf(map, blockId)];
}

Block GetNextBlock(const DungeonMapData& map, std::string_view blockId)
{
    return BlockAt(map, IndexOf(map, blockId) + 1);
}

Block GetPreviousBlock(const DungeonMapData& map, std::string_view blockId)
{
    return BlockAt(map, IndexOf(map, blockId) - 1);
}

Block GetCurrentBlockData(const DungeonMapData& map)
{
    for (const Block& block : map.Blocks)
        if (!block->IsCleared && !block->IsLocked)
            return block;
    return map.Blocks.back(); // for example, if all blocks are cleared
}

DungeonNodes GetPassedNodeList(const DungeonMapData& map)
{
    DungeonNodes passed;
    for (const Block& block : map.Blocks)
        if (!block->IsLocked)
            std::ranges::copy_if(
                block->Nodes, std::back_inserter(passed), [](const Node& node) { return IsNodeCleared(*node); });
    return passed;
}

DungeonNodes FindNextNodesAtMapLevel(
    const DungeonMapData& map, const DungeonBlockData& block, const DungeonNodeData& node)
{
    DungeonNodes next = GetNextNodes(block, node);
    if (next.empty())
        if (const Block nextBlock = GetNextBlock(map, block.BlockId))
            next.push_back(FindFirstNode(*nextBlock));
    return next;
}

std::vector<std::string> GetUniqueIslandIds(const DungeonMapData& map)
{
    std::vector<std::string> ids;
    for (const Block& block : map.Blocks)
        for (const Node& node : block->Nodes)
            if (std::ranges::find(ids, node->IslandId) == ids.end())
                ids.push_back(node->IslandId);
    return ids;
}

// Returns true for the last node of a stage. A stage may have several blocks.
bool IsMiniBoss(const DungeonMapData& map, const DungeonBlockData& block, const DungeonNodeData& node)
{
    for (const Block& lastBlock : map.Blocks | std::views::reverse)
        if (lastBlock->StageId == block.StageId)
            return FindLastNode(*lastBlock).Get() == &node;
    throw NotSupportedException(
        Format("There were no blocks found with stage id {0}, should not be possible", block.StageId));
}

BattleResults GetDungeonTournamentResults(const DungeonMapData& map)
{
    BattleResults results;
    for (const Block& block : map.Blocks)
        for (const Node& node : block->Nodes)
        {
            if (node->NodeState == DungeonNodeState::Won)
                ++results.NumberOfWins;
            else if (node->NodeState == DungeonNodeState::Lost)
                ++results.NumberOfLosses;
        }
    return results;
}

bool ShouldEnd(const DungeonEventData* dungeon, const BackendConfigs::DungeonCycleConfig* cycle)
{
    return dungeon && (!IsDungeonCycleActive(cycle) || dungeon->Guid != cycle->DungeonCycleUid);
}

bool HasToUnlockNextBlock(const DungeonBlockData& block)
{
    const Node current = GetCurrentNodeData(block);
    return current->TransitionOuts.empty() && IsNodeCleared(*current);
}

void MarkAsCleared(DungeonBlockData& block)
{
    if (block.IsCleared)
        throw NotSupportedException(
            "Trying to set cleared a block that was already cleared, block id: " + block.BlockId);
    block.IsCleared = true;
}

void MarkAsUnlocked(DungeonBlockData& block)
{
    if (!block.IsLocked)
        throw NotSupportedException(
            "Trying to set unlocked a block that was already unlocked, block id: " + block.BlockId);
    block.IsLocked = false;
}

// Opens the first block and locks everything else. Only tests reset a dungeon, and they enter the first node directly.
void ResetDungeon(DungeonMapData& map)
{
    for (const Block& block : map.Blocks)
        ResetBlock(*block);
    map.Blocks.front()->IsLocked = false;
}

void SetOutcome(DungeonMoveData& move, bool hasWon)
{
    move.State = hasWon ? DungeonNodeState::Won : DungeonNodeState::Lost;
    move.AreRewardsPending = hasWon;
}

std::vector<DungeonNodeVisualOverrideData> RecalculateDungeonGraph(DungeonMapData& map, const DungeonMoveData& move)
{
    CheckMove(map, move);
    const Block block = GetBlockDataById(map, move.BlockIdTo);
    const Node from = GetNodeDataByNodeId(*block, move.NodeIdFrom);
    const Node to = GetNodeDataByNodeId(*block, move.NodeIdTo);
    // The screen first shows the previous states, and then animates the change.
    std::vector<DungeonNodeVisualOverrideData> previousStates;
    previousStates.push_back(
        {.NodeId = to->Id, .BlockId = block->BlockId, .DungeonNodeState = DungeonNodeState::Potential});
    to->NodeState = move.State;
    for (const auto& transition : to->TransitionOuts)
        transition->TransitionState = DungeonTransitionState::Current;
    if (!to->IsFirst) // No path leads to the first node of a block.
        TakePath(*block, *from, *to);

    // The last node of a block leads to the next block.
    const Block blockOfNext = to->TransitionOuts.empty() ? GetNextBlock(map, block->BlockId) : block;
    for (const Node& next : FindNextNodesAtMapLevel(map, *block, *to))
    {
        if (next->NodeState == DungeonNodeState::Potential) // Another path has already opened this node.
            continue;

        next->NodeState = DungeonNodeState::Potential;
        previousStates.push_back(
            {.NodeId = next->Id, .BlockId = blockOfNext->BlockId, .DungeonNodeState = DungeonNodeState::Locked});
    }
    return previousStates;
}

}
