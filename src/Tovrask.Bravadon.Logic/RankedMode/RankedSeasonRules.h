#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedLeaderboardEntry.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct RankBackendConfig;
struct RankedSeasonBackendConfig;
struct RankedSeasonRewardsConfig;
struct RewardAmountConfig;
struct TierPositionRewardConfig;
}

// Ranked mode runs in seasons. Outside of them, the season's configuration is missing, or it belongs to a season that
// is not running.
namespace Tovrask::Bravadon::Logic
{

bool IsSeasonActive(const BackendConfigs::RankedSeasonBackendConfig* season);
DateTime GetStartDate(const BackendConfigs::RankedSeasonBackendConfig& season); // in UTC, like the end date
DateTime GetEndDate(const BackendConfigs::RankedSeasonBackendConfig& season);
TimeSpan GetSeasonDurationLeft(const BackendConfigs::RankedSeasonBackendConfig* season); // Negative after the end.
double GetTotalSeasonDurationInDays(const BackendConfigs::RankedSeasonBackendConfig& season);
void SetStartDate(BackendConfigs::RankedSeasonBackendConfig& season, DateTime date);
void SetEndDate(BackendConfigs::RankedSeasonBackendConfig& season, DateTime date);

// Returns the highest rank, or null if there are no ranks yet.
Ref<BackendConfigs::RankBackendConfig> GetLastRankConfig(const BackendConfigs::BackendInitializationConfig* config);

// Returns the rewards for the position. Players without a rewarded position get the rewards for their rank. Positions
// count from 1.
List<Ref<BackendConfigs::RewardAmountConfig>> GetRewardsForRank(
    const BackendConfigs::RankedSeasonRewardsConfig& config, std::string_view rankGroupId, int globalPosition);
List<Ref<BackendConfigs::RewardAmountConfig>> GetRankedReward(
    const BackendConfigs::RankedSeasonRewardsConfig& config, std::string_view rankGroupId);
// Returns null if there is no reward for this position.
Ref<BackendConfigs::TierPositionRewardConfig> GetPositionRewardConfig(
    const BackendConfigs::RankedSeasonRewardsConfig& config, int globalPosition);
std::vector<Data::RankedLeaderboardRewardUnit> DrawRewardUnits(
    const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards);

}
