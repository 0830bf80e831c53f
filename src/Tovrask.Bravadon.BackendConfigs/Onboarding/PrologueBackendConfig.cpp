#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(RiggedPlacedChampion, Record,
    FIELD(ChampionId, "cId"),
    FIELD(Level, "l"),
    FIELD(PositionX, "pX"),
    FIELD(PositionY, "pY"))

RECORD(RiggedPvpBackendBattle, Record,
    FIELD(RoundNumber, "rN"),
    FIELD(ChampionsList, "cL"),
    FIELD(HeroId, "hId"),
    FIELD(HeroLevel, "hL"))

RECORD(ChampionPlacedBackendData, Record,
    FIELD(ChampionId, "cId"),
    FIELD(Position, "p"))

RECORD(ChampionStatsBackendAdjustment, Record,
    SIGNED(HealthBoost, "hB"),
    SIGNED(AttackSpeedBoost, "aSB"),
    SIGNED(AttackBoost, "aB"),
    SIGNED(DefenseBoost, "dB"),
    SIGNED(MaxManaBoost, "mMB"),
    SIGNED(CriticalHitChanceBoost, "cHCB"))

RECORD(ChampionStageBackendData, Record,
    FIELD(ChampionPlaced, "cP"),
    FIELD(Level, "l"),
    FIELD(StatsAdjustments, "sA"))

RECORD(PlayerChampionStatsAdjustmentBackendData, Record,
    FIELD(ChampionId, "cId"),
    FIELD(StatsAdjustment, "sA"))

RECORD(StageRewardBackendData, Record,
    FIELD(Reward, "r"),
    FIELD(Amount, "a"))

RECORD(BattleStageBackendConfig, Record,
    FIELD(StageId, "sId"),
    FIELD(ChampionsList, "cL"),
    FIELD(HintFormation, "hF"),
    FIELD(RewardsList, "rL"),
    FIELD(PlayerStatsAdjustments, "pSA"),
    FIELD(OpponentsStatsAdjustments, "oSA"),
    FIELD(PlayerChampionsStatsAdjustments, "pCSA"))

RECORD(PrologueBackendConfig, Record,
    FIELD(StagesList, "sL"),
    FIELD(FirstPvpBattles, "fPB"))

}
