#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

struct RiggedPlacedChampion : Record
{
    std::string ChampionId;
    int Level = 0;
    int PositionX = 0;
    int PositionY = 0;
    RECORD_TYPE
};

// An opponent's army in the first tournament against other players.
struct RiggedPvpBackendBattle : Record
{
    int RoundNumber = 0;
    List<Ref<RiggedPlacedChampion>> ChampionsList;
    std::string HeroId;
    int HeroLevel = 0;
    RECORD_TYPE
};

struct ChampionPlacedBackendData : Record
{
    std::string ChampionId;
    Vector2 Position;
    RECORD_TYPE
};

// The boosts are fractions, but CriticalHitChanceBoost is in percentage points. MaxManaBoost and CriticalHitChanceBoost
// are truncated to whole numbers.
struct ChampionStatsBackendAdjustment : Record
{
    float HealthBoost = 0;
    float AttackSpeedBoost = 0;
    float AttackBoost = 0;
    float DefenseBoost = 0;
    float MaxManaBoost = 0;
    float CriticalHitChanceBoost = 0;
    RECORD_TYPE
};

struct ChampionStageBackendData : Record
{
    Ref<ChampionPlacedBackendData> ChampionPlaced;
    int Level = 0;
    Ref<ChampionStatsBackendAdjustment> StatsAdjustments;
    RECORD_TYPE
};

struct PlayerChampionStatsAdjustmentBackendData : Record
{
    std::string ChampionId;
    Ref<ChampionStatsBackendAdjustment> StatsAdjustment;
    RECORD_TYPE
};

struct StageRewardBackendData : Record
{
    Ref<BackendReward> Reward;
    int Amount = 0;
    RECORD_TYPE
};

// Replaces parts of the prologue's stage that has the same id.
struct BattleStageBackendConfig : Record
{
    std::string StageId;
    List<Ref<ChampionStageBackendData>> ChampionsList;
    List<Ref<ChampionPlacedBackendData>> HintFormation;
    List<Ref<StageRewardBackendData>> RewardsList;
    Ref<ChampionStatsBackendAdjustment> PlayerStatsAdjustments;
    Ref<ChampionStatsBackendAdjustment> OpponentsStatsAdjustments;
    List<Ref<PlayerChampionStatsAdjustmentBackendData>> PlayerChampionsStatsAdjustments;
    RECORD_TYPE
};

struct PrologueBackendConfig : Record
{
    List<Ref<BattleStageBackendConfig>> StagesList;
    List<Ref<RiggedPvpBackendBattle>> FirstPvpBattles;
    RECORD_TYPE
};

}
