#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct EventTournamentParametersConfig;
struct OpponentsGenerationConfig;

struct VectorIntConfig : Record
{
    int X = 0;
    int Y = 0;
    int Z = 0;
    RECORD_TYPE
};

struct DungeonDecorationConfig : Record
{
    std::string Id;
    Ref<VectorIntConfig> Position;
    RECORD_TYPE
};

struct DungeonTransitionBackendConfig : Record
{
    std::string NodeIdTo;
    List<Ref<VectorIntConfig>> PathPoints;
    RECORD_TYPE
};

struct BattleRewardConfig : Record
{
    std::string Reward;
    float Common = 0;
    float Rare = 0;
    float Legendary = 0;
    float Mythic = 0;
    RECORD_TYPE
};

struct DungeonNodeRewardsConfig : Record
{
    float HealthRewardAmount = 0;
    bool HasArtifactReward = false;
    int CurrencyAmount = 0;
    std::string CurrencyId;
    Ref<BattleRewardConfig> ArtifactReward;
    RECORD_TYPE
};

struct DungeonNodeConfig : Record
{
    Ref<VectorIntConfig> Position;
    std::string NodeId;
    std::string IslandId;
    bool AreSpecialOpponents = false; // If true, OpponentsGenerationConfigs describe the opponents.
    int ArmySizeLimit = 0;
    float NodeDamage = 0; // Share of the hero's maximum health that a lost battle costs.
    float PowerLevelAdjustment = 0;
    Ref<EventTournamentParametersConfig> EventTournamentParameters;
    List<Ref<OpponentsGenerationConfig>> OpponentsGenerationConfigs;
    Ref<DungeonNodeRewardsConfig> NodeRewards;
    List<Ref<DungeonTransitionBackendConfig>> TransitionOuts;
    Ref<BattleRewardConfig> DefaultArtifactReward;
    int OpponentArtifactsAmount = 0;
    RECORD_TYPE
};

// A part of the map. Its nodes form a graph with one entry and one end.
struct DungeonBlockConfig : Record
{
    std::string BlockId;
    std::string StageId;
    List<Ref<DungeonNodeConfig>> Nodes;
    int RevivePriceAmount = 0;
    List<Ref<DungeonDecorationConfig>> Decorations;
    RECORD_TYPE
};

struct DungeonMapConfig : Record
{
    List<Ref<DungeonBlockConfig>> Blocks;
    RECORD_TYPE
};

}
