#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

ENUM(BackendRewardType,
    VALUE(Currency, "currency"),
    VALUE(Chest, "chest"),
    VALUE(Hero, "hero"),
    VALUE(Champion, "champion"),
    VALUE(Unlockable, "unlockable"))

ENUM(BackendRewardFilter,
    VALUE(Exact, "exact"),
    VALUE(Random, "random"),
    VALUE(RandomUnlocked, "random_unlocked"),
    VALUE(RandomByRarity, "random_rarity"),
    VALUE(RandomUnlockedByRarity, "random_unlocked_rarity"),
    VALUE(RandomUnlockedByOrigin, "random_unlocked_origin"))

RECORD(BackendReward, Record,
    FIELD(Type, "t"),
    FIELD(Filter, "f"),
    FIELD(Id, "id"))

RECORD(RewardAmountConfig, BackendReward,
    FIELD(MinAmount, "nA"),
    FIELD(MaxAmount, "xA"))

RECORD(BackendRewardConfig, Record,
    FIELD(RewardType, "t"),
    FIELD(Id, "v"),
    FIELD(Amount, "a"),
    FIELD(Consumable, "c"))

RECORD(CurrencyBackendConfig, Record,
    FIELD(Id, "id"),
    FIELD(Amount, "a"))

}
