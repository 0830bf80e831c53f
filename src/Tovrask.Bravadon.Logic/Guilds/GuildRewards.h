#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct GuildSeasonWeekRewardsConfig;
struct TierPositionRewardConfig;
}

namespace Tovrask::Bravadon::Logic
{

// What a guild earns at a place. Without one (-1) or behind the last tier it is the last one's.
const BackendConfigs::TierPositionRewardConfig& GetRewardTierForPlace(
    const List<Ref<BackendConfigs::TierPositionRewardConfig>>& tiers, int place);

// The newest that has begun by this week or, for the rewards of seasons, by this season; else the first.
const BackendConfigs::GuildSeasonWeekRewardsConfig& GetRewardsForSeasonWeekIndex(
    const List<Ref<BackendConfigs::GuildSeasonWeekRewardsConfig>>& weeks, int seasonWeekNumber);

}
