#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(RewardRarityConfig, Record,
    FIELD(RarityId, "rId"),
    FIELD(Weight, "w"))

RECORD(ChestRewardRarityConfig, RewardRarityConfig,
    FIELD(Guaranteed, "g"))

RECORD(ChestRewardsRarityConfig, Record,
    FIELD(ChestId, "cId"),
    FIELD(RarityConfigs, "rCs"))

RECORD(ChestRewardAmountConfig, Record,
    FIELD(Reward, "r"),
    FIELD(Rarity, "ra"),
    FIELD(MinAmount, "m"),
    FIELD(MaxAmount, "ma"))

RECORD(ChestRewardsAmountConfig, Record,
    FIELD(ChestId, "c"),
    FIELD(RewardAmountConfigs, "i"))

RECORD(LootRewardsRarityConfig, Record,
    FIELD(RewardId, "rId"),
    FIELD(RarityConfigs, "rCs"))

}
