#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct GuildSeasonWeekRewardsConfig;
struct TierPositionRewardConfig;
}

namespace Tovrask::Bravadon::Logic
{

// Returns the rewards for a guild's place. A guild without a place (-1) or behind the last tier gets those of the last
// tier.
const BackendConfigs::TierPositionRewardConfig& GetRewardTierForPlace(
    const List<Ref<BackendConfigs::TierPositionRewardConfig>>& tiers, int place);

// Returns the last entry of `weeks` that begins in or before the given week. If all entries begin later, returns the
// first one. For the rewards of seasons, `seasonWeekNumber` is the number of the season.
const BackendConfigs::GuildSeasonWeekRewardsConfig& GetRewardsForSeasonWeekIndex(
    const List<Ref<BackendConfigs::GuildSeasonWeekRewardsConfig>>& weeks, int seasonWeekNumber);

}
