#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"

#include <variant>

namespace Tovrask::Bravadon::Data
{

// clang-format off
struct IapRewardAnalyticsCustomData { std::string IapId; };
struct EventRewardAnalyticsCustomData { std::string EventId; };
struct RoundRewardAnalyticsCustomData { int BattleNumber; };
struct LeagueMapRewardAnalyticsCustomData { int64_t RewardPrestigePoints; };
struct BattlePassRewardAnalyticsCustomData { bool HasPremium; };
struct RewardTrackRewardAnalyticsCustomData { int RewardTier; };
struct ShopRewardAnalyticsCustomData { std::string OfferId; };
struct GuildRewardAnalyticsCustomData { std::string GuildId; };
// clang-format on

using RewardAnalyticsCustomData =
    std::variant<std::monostate, IapRewardAnalyticsCustomData, EventRewardAnalyticsCustomData,
        RoundRewardAnalyticsCustomData, LeagueMapRewardAnalyticsCustomData, BattlePassRewardAnalyticsCustomData,
        RewardTrackRewardAnalyticsCustomData, ShopRewardAnalyticsCustomData, GuildRewardAnalyticsCustomData>;

// The origin of a reward. It is passed along with the reward.
struct RewardAnalyticsData
{
    RewardSource Source;
    RewardAnalyticsCustomData CustomData;
};

}
