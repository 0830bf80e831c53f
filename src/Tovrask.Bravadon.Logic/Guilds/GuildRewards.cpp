#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

const TierPositionRewardConfig& GetRewardTierForPlace(const List<Ref<TierPositionRewardConfig>>& tiers, int place)
{
    if (place != -1) // -1 means that the guild has no place.
        for (const auto& tier : tiers)
            if (tier->LastEligiblePosition >= place)
                return *tier;
    return *tiers.back();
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
