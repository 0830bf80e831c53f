#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonMapController.h"

#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"

#include <ranges>

namespace Tovrask::Bravadon::Controllers
{

using AssetBundles::ViewTemplate;
using namespace Data;

std::vector<ViewOrder> DungeonMapController::GetViewsToMake() const
{
    std::vector<ViewOrder> orders;
    for (const Ref<DungeonBlockData>& block : map->Blocks)
    {
        for (const Ref<DungeonNodeData>& node : block->Nodes)
            orders.push_back({.View = GetIslandPrefab(*node)});
        for (const Ref<DungeonDecorationData>& decoration : block->Decorations)
            orders.push_back({.View = GetDecorationPrefab(decoration->Id)});
    }
    return orders;
}

void DungeonMapController::Init(Views::DungeonMapUiView& view)
{
    uiView = &view;
    view.Initialize(static_cast<int>(map->Blocks.size()));
    for (const Ref<DungeonBlockData>& block : map->Blocks)
        SetupBlock(block);

    ScrollToCurrentBlock();
}

void DungeonMapController::RefreshDungeonMap(const Overrides& overrides)
{
    for (const Block& block : blocks)
    {
        block.view->SetUiData(*block.data, GetPathStateToPreviousBlock(*block.data), decorations);
        for (const Ref<DungeonNodeData>& node : block.data->Nodes)
            block.nodes.at(node->Id)->SetUiData(*node, decorations);
    }
    // These islands first show their state before the last move, so that an animation can show the change. If an island
    // has several overrides, the first override counts. So the loop runs backwards.
    for (const DungeonNodeVisualOverrideData& previous : overrides | std::views::reverse)
        FindBlock(previous.BlockId).nodes.at(previous.NodeId)->SetState(previous.DungeonNodeState);
}

void DungeonMapController::ScrollToCurrentBlock()
{
    uiView->ScrollToBlock(static_cast<int>(&FindBlock(Logic::GetCurrentBlockData(*map)->BlockId) - blocks.data()));
}

Views::SequenceBuilderData DungeonMapController::GetMoveSequence(const DungeonMoveData& move) const
{
    const Block& block = FindBlock(move.BlockIdTo);
    const Ref<DungeonNodeData> target = Logic::GetNodeDataByNodeId(*block.data, move.NodeIdTo);
    // A defeat on the dungeon's last island changes nothing on the map, because the player can fight there again.
    if (!Logic::IsNodeCleared(*target))
        return {};

    Views::SequenceBuilderData sequence{.BattleResultNodeUiView = block.nodes.at(target->Id), .NodeState = move.State};
    for (const Ref<DungeonNodeData>& next : Logic::GetNextNodes(*block.data, *target))
        sequence.UnlockNodeUiViews.push_back(block.nodes.at(next->Id));

    // The last island of a block unlocks the next block and its first island.
    const Ref<DungeonBlockData> nextBlock = Logic::GetNextBlock(*map, move.BlockIdTo);
    if (target->TransitionOuts.empty() && nextBlock)
    {
        const Block& unlocked = FindBlock(nextBlock->BlockId);
        sequence.UnlockBlockUiView = unlocked.view;
        sequence.UnlockNodeUiViews.push_back(unlocked.nodes.at(Logic::FindFirstNode(*nextBlock)->Id));
    }
    return sequence;
}

void DungeonMapController::PlayNewDungeonSequence()
{
    const Block& first = blocks.front();
    Views::NewDungeonSequenceBuilderData sequence{
        .FirstNodeUiView = first.nodes.at(Logic::FindFirstNode(*first.data)->Id)};
    // The player first sees all islands without clouds. The animation then covers them.
    for (const Block& block : blocks)
    {
        block.view->DisableSideClouds();
        if (&block != &first) // The animation locks all other blocks.
            sequence.BlockUiViews.push_back(block.view);

        for (const auto& [id, node] : block.nodes)
        {
            node->DisableClouds();
            sequence.NodeUiViews.push_back(node);
        }
    }
    const Block& last = blocks.back();
    uiView->PlayNewDungeonAnimationSequence(sequence, *last.nodes.at(Logic::FindLastNode(*last.data)->Id));
}

void DungeonMapController::SetupBlock(const Ref<DungeonBlockData>& data)
{
    const size_t index = blocks.size();
    Views::DungeonBlockCellUiView& view = uiView->InstantiateBlockCell(static_cast<int>(index));
    Block& block = blocks.emplace_back(Block{.data = data, .view = &view, .nodes = {}});
    for (const Ref<DungeonNodeData>& node : data->Nodes)
    {
        Views::DungeonNodeUiView& island =
            view.InstantiateNodeUiView(assets.Load<ViewTemplate>(GetIslandPrefab(*node)), *node);
        block.nodes[node->Id] = &island;
        // Captures the index, because a reference to the block becomes invalid when `blocks` grows.
        taps.push_back(island.OnNodeTapped().Subscribe([this, index, node] { HandleNodeTapped(blocks[index], node); }));
    }
    for (const Ref<DungeonDecorationData>& decoration : data->Decorations)
        view.InstantiateDecorationUiView(
            assets.Load<ViewTemplate>(GetDecorationPrefab(decoration->Id)), *decoration->Position);

    if (const Ref<DungeonBlockData> below = Logic::GetPreviousBlock(*map, data->BlockId))
        view.InstantiateLinkToPreviousBlock(*Logic::FindFirstNode(*data), *Logic::FindLastNode(*below), decorations);
}

const AssetReference& DungeonMapController::GetIslandPrefab(const DungeonNodeData& node) const
{
    return Need(islands.GetEntry(node.IslandId)).viewConfig;
}

// An unknown id returns a random decoration.
const AssetReference& DungeonMapController::GetDecorationPrefab(const std::string& id) const
{
    const auto found = std::ranges::find(decorations.decorationViewConfigs, id, &Config::DecorationViewConfig::id);
    const bool isKnown = found != decorations.decorationViewConfigs.end();
    return (isKnown ? *found : decorations.GetRandomDecoration()).decorationPrefab;
}

DungeonTransitionState DungeonMapController::GetPathStateToPreviousBlock(const DungeonBlockData& block) const
{
    const Ref<DungeonBlockData> below = Logic::GetPreviousBlock(*map, block.BlockId);
    if (below && !Logic::IsNodeCleared(*Logic::FindLastNode(*below)))
        return DungeonTransitionState::Future;

    return Logic::IsNodeCleared(*Logic::FindFirstNode(block))
               ? DungeonTransitionState::Passed
               : DungeonTransitionState::Current;
}

const DungeonMapController::Block& DungeonMapController::FindBlock(const std::string& id) const
{
    for (const Block& block : blocks)
        if (block.data->BlockId == id)
            return block;

    throw NotSupportedException("No block found with id " + id);
}

void DungeonMapController::HandleNodeTapped(const Block& block, const Ref<DungeonNodeData>& node)
{
    if (Logic::IsNodeCleared(*node))
        return block.nodes.at(node->Id)->PlayTooltipDirector();
    if (node->NodeState == DungeonNodeState::Blocked || block.data->IsCleared || block.data->IsLocked)
        return;

    block.view->PlayNodeTappedAudio();
    OnDungeonNodeTapped.Raise(block.data, node);
}

}
