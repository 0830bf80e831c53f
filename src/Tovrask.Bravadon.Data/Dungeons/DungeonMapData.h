#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct BattleRewardData;
struct TournamentOpponentData;
struct TournamentParametersData;

struct VectorIntData : Record
{
    int X = 0;
    int Y = 0;
    int Z = 0;
    RECORD_TYPE
};

struct DungeonDecorationData : Record
{
    std::string Id;
    Ref<VectorIntData> Position;
    RECORD_TYPE
};

enum class DungeonTransitionState
{
    Passed,
    Current,
    Future,
    Blocked,
};
ENUM_TYPE(DungeonTransitionState)

// A path to a next node.
struct DungeonTransitionOutData : Record
{
    std::string IdTo;
    DungeonTransitionState TransitionState = DungeonTransitionState::Future;
    List<Ref<VectorIntData>> PathPoints;
    RECORD_TYPE
};

struct DungeonNodeRewardsData : Record
{
    float HealthRewardAmount = 0;
    bool HasArtifactReward = false;
    int CurrencyAmount = 0;
    std::string CurrencyId;
    Ref<BattleRewardData> ArtifactReward;
    RECORD_TYPE
};

enum class DungeonNodeState
{
    Won,
    Lost,
    Potential,
    Locked,
    Blocked,
};
ENUM_TYPE(DungeonNodeState)

// One battle of the dungeon.
struct DungeonNodeData : Record
{
    List<Ref<DungeonTransitionOutData>> TransitionOuts;
    std::string Id;
    std::string IslandId;
    bool IsFirst = false; // The first node of its block.
    Ref<VectorIntData> Position;
    DungeonNodeState NodeState = DungeonNodeState::Won;
    int ArmySizeLimit = 0;
    Ref<TournamentParametersData> TournamentParameters;
    List<Ref<TournamentOpponentData>> Opponents;
    bool AreSpecialOpponents = false;
    Ref<DungeonNodeRewardsData> DungeonNodeRewards;
    float NodeDamage = 0.2f; // Share of the hero's maximum health that a lost battle costs.
    int OpponentsArtifactsAmount = 0;
    RECORD_TYPE

    // Returns a copy for the map view. Some values, such as the rewards, are not copied. The copy refers to the same
    // opponents and paths as this node.
    Ref<DungeonNodeData> CopyForMap() const;
};

struct DungeonBlockData : Record
{
    std::string BlockId;
    bool IsLocked = true;
    bool IsCleared = false;
    int RevivePriceAmount = 0;
    List<Ref<DungeonNodeData>> Nodes;
    List<Ref<DungeonDecorationData>> Decorations;
    std::string StageId;
    RECORD_TYPE
};

struct DungeonMapData : Record
{
    static constexpr float BlockHeight = 1300; // In units of the map.

    List<Ref<DungeonBlockData>> Blocks;
    RECORD_TYPE
};

// A node's state before the last move.
struct DungeonNodeVisualOverrideData
{
    std::string NodeId;
    std::string BlockId;
    Data::DungeonNodeState DungeonNodeState{};
};

}
