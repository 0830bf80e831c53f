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

// A dungeon is a row of blocks. In each, paths lead from its first node to its last one, and every step closes the
// ways that were not taken.
namespace Tovrask::Bravadon::Logic
{

using DungeonNodes = std::vector<Ref<Data::DungeonNodeData>>;

bool IsNodeCleared(const Data::DungeonNodeData& node); // Won, or lost for good.
bool IsNodePlayable(const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);

// Unknown ids throw, and blocks that have no or several first or last nodes.
Ref<Data::DungeonNodeData> GetNodeDataByNodeId(const Data::DungeonBlockData& block, std::string_view nodeId);
Ref<Data::DungeonNodeData> FindFirstNode(const Data::DungeonBlockData& block);
Ref<Data::DungeonNodeData> FindNodeWithoutEntry(const Data::DungeonBlockData& block); // While none is marked as first.
Ref<Data::DungeonNodeData> FindLastNode(const Data::DungeonBlockData& block);
Ref<Data::DungeonNodeData> GetCurrentNodeData(const Data::DungeonBlockData& block); // The last cleared, else the first.
DungeonNodes GetNextNodes(const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);

Ref<Data::DungeonBlockData> GetBlockDataById(const Data::DungeonMapData& map, std::string_view blockId);
Ref<Data::DungeonBlockData> GetNextBlock(const Data::DungeonMapData& map, std::string_view blockId); // Null: the last.
Ref<Data::DungeonBlockData> GetPreviousBlock(const Data::DungeonMapData& map, std::string_view blockId);
Ref<Data::DungeonBlockData> GetCurrentBlockData(const Data::DungeonMapData& map);
DungeonNodes GetPassedNodeList(const Data::DungeonMapData& map);
DungeonNodes FindNextNodesAtMapLevel( // Also those of the next block.
    const Data::DungeonMapData& map, const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);
std::vector<std::string> GetUniqueIslandIds(const Data::DungeonMapData& map);
bool IsMiniBoss( // The last node of a stage, which may have several blocks.
    const Data::DungeonMapData& map, const Data::DungeonBlockData& block, const Data::DungeonNodeData& node);
Data::BattleResults GetDungeonTournamentResults(const Data::DungeonMapData& map);
bool ShouldEnd(const Data::DungeonEventData* dungeon, const BackendConfigs::DungeonCycleConfig* cycle);

bool HasToUnlockNextBlock(const Data::DungeonBlockData& block);
void MarkAsCleared(Data::DungeonBlockData& block); // Throws the second time, as the next one.
void MarkAsUnlocked(Data::DungeonBlockData& block);
void ResetDungeon(Data::DungeonMapData& map);

void SetOutcome(Data::DungeonMoveData& move, bool hasWon);

// After a battle, won or lost: opens the next nodes. Answers how the fought one and those looked before.
std::vector<Data::DungeonNodeVisualOverrideData> RecalculateDungeonGraph(
    Data::DungeonMapData& map, const Data::DungeonMoveData& move);

}
