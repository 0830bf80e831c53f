#pragma once

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedViewDataLoader.h"

namespace Tovrask::Bravadon::Controllers
{

// The pictures of rewards, each with the least amount that can be won.
std::vector<Data::TooltipRewardViewData> LoadGuaranteedRewards(
    const RankedViewDataLoader& loader, const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards);

// The rows of a RewardsTooltipViewData. Amounts are the least that can be won.
using RewardsTooltipRows = std::vector<Data::TierRewardTooltipViewData>;

// Returns a row for each range of positions on the top rank's leaderboard, then a row for each group of ranks.
RewardsTooltipRows GetStandingAndRankRows(
    const RankedViewDataLoader& loader, const BackendConfigs::RankedSeasonRewardsConfig& rewards);

// Returns a row for each place that gets a reward. Guilds are rewarded in this way.
RewardsTooltipRows GetStandingRows(
    const RankedViewDataLoader& loader, const List<Ref<BackendConfigs::TierPositionRewardConfig>>& tiers);

}
