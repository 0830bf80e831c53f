#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardAmount.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

bool IsSeasonActive(const RankedSeasonBackendConfig* season)
{
    const DateTime now = DateTime::UtcNow();
    return season && GetStartDate(*season) < now && now < GetEndDate(*season);
}

DateTime GetStartDate(const RankedSeasonBackendConfig& season)
{
    return DateTime::FromUnixMilliseconds(season.StartDateAsLong);
}

DateTime GetEndDate(const RankedSeasonBackendConfig& season)
{
    return DateTime::FromUnixMilliseconds(season.EndDateAsLong);
}

TimeSpan GetSeasonDurationLeft(const RankedSeasonBackendConfig* season)
{
    if (!season)
        throw NullReferenceException("Check if there is an active season before getting season duration left.");

    return GetEndDate(*season) - DateTime::UtcNow();
}

double GetTotalSeasonDurationInDays(const RankedSeasonBackendConfig& season)
{
    return (GetEndDate(season) - GetStartDate(season)).TotalDays();
}

void SetStartDate(RankedSeasonBackendConfig& season, DateTime date)
{
    season.StartDateAsLong = date.UnixMilliseconds();
}

void SetEndDate(RankedSeasonBackendConfig& season, DateTime date) { season.EndDateAsLong = date.UnixMilliseconds(); }

Ref<RankBackendConfig> GetLastRankConfig(const BackendInitializationConfig* config)
{
    if (!config || config->RankConfigurations.empty())
        return nullptr;

    const auto trophies = [](const Ref<RankBackendConfig>& rank) { return rank->MinTrophies; };
    return *std::ranges::max_element(config->RankConfigurations, {}, trophies);
}

List<Ref<RewardAmountConfig>> GetRewardsForRank(
    const RankedSeasonRewardsConfig& config, std::string_view rankGroupId, int globalPosition)
{
    const auto ofPosition = GetPositionRewardConfig(config, globalPosition);
    return ofPosition ? ofPosition->Rewards : GetRankedReward(config, rankGroupId);
}

List<Ref<RewardAmountConfig>> GetRankedReward(const RankedSeasonRewardsConfig& config, std::string_view rankGroupId)
{
    const auto* reward = Config::Lookup::FirstOrNull(
        config.RankRewards, [=](const TierRankRewardConfig& tier) { return tier.RankGroupId == rankGroupId; });
    if (!reward)
        throw InvalidOperationException("No reward for the rank group '" + std::string(rankGroupId) + "'.");

    return reward->Rewards;
}

Ref<TierPositionRewardConfig> GetPositionRewardConfig(const RankedSeasonRewardsConfig& config, int globalPosition)
{
    if (globalPosition > 0)
        for (const auto& tier : config.PositionRewards) // The best positions come first.
            if (tier->LastEligiblePosition >= globalPosition)
                return tier;
    return nullptr;
}

std::vector<Data::RankedLeaderboardRewardUnit> DrawRewardUnits(const List<Ref<RewardAmountConfig>>& rewards)
{
    std::vector<Data::RankedLeaderboardRewardUnit> units;
    for (const auto& reward : rewards)
    {
        const int drawnAmount = GetAmount(*reward); // random, unless the amount is fixed
        units.push_back({.RewardId = reward->Id, .Amount = drawnAmount});
    }
    return units;
}

}
