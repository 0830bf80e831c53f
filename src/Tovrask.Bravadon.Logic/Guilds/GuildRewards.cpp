#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

const TierPositionRewardConfig& GetRewardTierForPlace(const List<Ref<TierPositionRewardConfig>>& tiers, int place)
{
    const bool hasPlace = place != -1;
    for (const auto& tier : tiers)
    {
        if (hasPlace && tier->LastEligiblePosition >= place)
            return *tier;
    }
    return *tiers.back(); // All other guilds also get the rewards of the last tier.
}

const GuildSeasonWeekRewardsConfig& GetRewardsForSeasonWeekIndex(
    const List<Ref<GuildSeasonWeekRewardsConfig>>& weeks, int seasonWeekNumber)
{
    const GuildSeasonWeekRewardsConfig* found = &*weeks.front();
    for (const auto& week : weeks)
        if (week->StartIndex <= seasonWeekNumber)
            found = &*week;
    return *found;
}

}
