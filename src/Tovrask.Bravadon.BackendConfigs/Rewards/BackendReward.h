#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

enum class BackendRewardType
{
    Currency,
    Chest,
    Hero,
    Champion,
    Unlockable,
};
ENUM_TYPE(BackendRewardType)

enum class BackendRewardFilter
{
    Exact,
    Random,
    RandomUnlocked,
    RandomByRarity,
    RandomUnlockedByRarity,
    RandomUnlockedByOrigin,
};
ENUM_TYPE(BackendRewardFilter)

// A certain reward, or the rule for drawing a random one.
struct BackendReward : Record
{
    BackendRewardType Type{};
    BackendRewardFilter Filter{};
    std::string Id; // What the filter asks for: a backend id, a rarity, an origin, or nothing.
    RECORD_TYPE
};

struct RewardAmountConfig : BackendReward
{
    int MinAmount = 0;
    int MaxAmount = 0; // inclusive; if below 1, the amount is always MinAmount
    RECORD_TYPE
};

// A reward with its kind as a text.
struct BackendRewardConfig : Record
{
    std::string RewardType;
    std::string Id;
    int Amount = 0;
    bool Consumable = false;
    RECORD_TYPE
};

// A price.
struct CurrencyBackendConfig : Record
{
    std::string Id;
    int Amount = 0;
    RECORD_TYPE
};

}
