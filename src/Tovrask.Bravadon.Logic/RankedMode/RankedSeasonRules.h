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

// Ranked play runs in seasons; outside of them the configuration is missing, or that of an ended one.
namespace Tovrask::Bravadon::Logic
{

bool IsSeasonActive(const BackendConfigs::RankedSeasonBackendConfig* season);
DateTime GetStartDate(const BackendConfigs::RankedSeasonBackendConfig& season); // Utc, as the end.
DateTime GetEndDate(const BackendConfigs::RankedSeasonBackendConfig& season);
TimeSpan GetSeasonDurationLeft(const BackendConfigs::RankedSeasonBackendConfig* season); // Negative after the end.
double GetTotalSeasonDurationInDays(const BackendConfigs::RankedSeasonBackendConfig& season);
void SetStartDate(BackendConfigs::RankedSeasonBackendConfig& season, DateTime date);
void SetEndDate(BackendConfigs::RankedSeasonBackendConfig& season, DateTime date);

// The top of the ladder; null before there is one.
Ref<BackendConfigs::RankBackendConfig> GetLastRankConfig(const BackendConfigs::BackendInitializationConfig* config);

// Up to the last tier of positions those of the position, for others those of the rank. Positions count from 1.
List<Ref<BackendConfigs::RewardAmountConfig>> GetRewardsForRank(
    const BackendConfigs::RankedSeasonRewardsConfig& config, std::string_view rankGroupId, int globalPosition);
List<Ref<BackendConfigs::RewardAmountConfig>> GetRankedReward(
    const BackendConfigs::RankedSeasonRewardsConfig& config, std::string_view rankGroupId);
Ref<BackendConfigs::TierPositionRewardConfig> GetPositionRewardConfig(
    const BackendConfigs::RankedSeasonRewardsConfig& config, int globalPosition); // Null behind the last tier.
std::vector<Data::RankedLeaderboardRewardUnit> DrawRewardUnits(
    const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards);

}
