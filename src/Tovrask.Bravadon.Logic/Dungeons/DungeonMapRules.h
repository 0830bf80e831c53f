#pragma once

#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct DungeonCycleConfig;
}

namespace Tovrask::Bravadon::Data
{
struct BattleResults;
struct DungeonEventData;
struct DungeonMoveData;
}

// A dungeon is a row of blocks. In each block, paths lead from the first node to the last one. Every step closes the
// paths that were not taken.
namespace Tovrask::Bravadon::Logic
{

using DungeonNodes = std::vector<Ref<Data::DungeonNodeData>>;

bool IsNodeCleared(const Data::DungeonNodeData& node); // Also true for a lost node.
bool IsNodePlayable(const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);

// These functions throw if the block has no such node, or several first or last nodes.
Ref<Data::DungeonNodeData> GetNodeDataByNodeId(const Data::DungeonBlockData& block, std::string_view nodeId);
Ref<Data::DungeonNodeData> FindFirstNode(const Data::DungeonBlockData& block);
// Finds the node that becomes the first node when a dungeon is created.
Ref<Data::DungeonNodeData> FindNodeWithoutEntry(const Data::DungeonBlockData& block);
Ref<Data::DungeonNodeData> FindLastNode(const Data::DungeonBlockData& block);
Ref<Data::DungeonNodeData> GetCurrentNodeData(const Data::DungeonBlockData& block); // Last cleared node, or the first.
DungeonNodes GetNextNodes(const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);

Ref<Data::DungeonBlockData> GetBlockDataById(const Data::DungeonMapData& map, std::string_view blockId);
Ref<Data::DungeonBlockData> GetNextBlock(const Data::DungeonMapData& map, std::string_view blockId); // null at the end
Ref<Data::DungeonBlockData> GetPreviousBlock(const Data::DungeonMapData& map, std::string_view blockId);
Ref<Data::DungeonBlockData> GetCurrentBlockData(const Data::DungeonMapData& map);
DungeonNodes GetPassedNodeList(const Data::DungeonMapData& map);
DungeonNodes FindNextNodesAtMapLevel( // After the last node of a block, returns the first node of the next block.
    const Data::DungeonMapData& map, const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);
std::vector<std::string> GetUniqueIslandIds(const Data::DungeonMapData& map);
bool IsMiniBoss(
    const Data::DungeonMapData& map, const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);
Data::BattleResults GetDungeonTournamentResults(const Data::DungeonMapData& map);
bool ShouldEnd(const Data::DungeonEventData* dungeon, const BackendConfigs::DungeonCycleConfig* cycle);

bool HasToUnlockNextBlock(const Data::DungeonBlockData& block);
// MarkAsCleared throws if the block is already cleared. MarkAsUnlocked throws if the block is already unlocked.
void MarkAsCleared(Data::DungeonBlockData& block);
void MarkAsUnlocked(Data::DungeonBlockData& block);
void ResetDungeon(Data::DungeonMapData& map); // Unlocks the first block, but none of its nodes.

void SetOutcome(Data::DungeonMoveData& move, bool hasWon);

// Call this after a battle, won or lost. Opens the next nodes. Returns the previous states of these nodes and of the
// fought node.
std::vector<Data::DungeonNodeVisualOverrideData> RecalculateDungeonGraph(
    Data::DungeonMapData& map, const Data::DungeonMoveData& move);

}
