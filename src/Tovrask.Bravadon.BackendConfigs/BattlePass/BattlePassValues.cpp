#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(BattlePassTierReward, Record,
    FIELD(Reward, "r"),
    FIELD(Amount, "a"))

RECORD(BattlePassTier, Record,
    FIELD(FreeReward, "f"),
    FIELD(PremiumReward, "p"))

RECORD(BattlePassValues, Record,
    FIELD(Id, "ba"),
    FIELD(StartTime, "s"),
    FIELD(EndTime, "e"),
    FIELD(AmountPerRank, "a"),
    FIELD(PremiumUnlockTierPrice, "p"),
    FIELD(PremiumQuestPointsMultiplier, "q"),
    FIELD(ValueBattlePassText, "v"),
    FIELD(TierRewards, "t"),
    FIELD(IsFirstTierFree, "i"))

}
