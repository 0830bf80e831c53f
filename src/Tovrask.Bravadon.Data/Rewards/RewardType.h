#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

enum class RewardType
{
    Artifact,
    Champion,
    Hero,
    Currency,
};
ENUM_TYPE(RewardType)

enum class RewardSource
{
    Debug,
    LeagueMap,
    RewardTrack,
    BattleChest,
    DailyDeal,
    Shop,
    TutorialHero,
    RoundReward,
    BattlePass,
    News,
    PromoCode,
    PreRegistration,
    Iap,
    Event,
    TokenShop,
    SeasonEnd,
    GuildWeekEnd,
    GuildSeasonEnd,
};
ENUM_TYPE(RewardSource)

enum class Rarity
{
    Common,
    Rare,
    Legendary,
    Mythic,
};
ENUM_TYPE(Rarity)

// The groups of rewards in a reward track. Claimed rewards are presented in this order.
enum class RewardSortingGroup
{
    Currency,
    Cards,
    Chest,
};

}
