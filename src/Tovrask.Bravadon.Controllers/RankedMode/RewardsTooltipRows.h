#pragma once

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedViewDataLoader.h"

namespace Tovrask::Bravadon::Controllers
{

// The pictures of rewards, each with the least amount that can be won.
std::vector<Data::TooltipRewardViewData> LoadLeast(
    const RankedViewDataLoader& loader, const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards);

// The rows of a RewardsTooltipViewData. Amounts are the least that can be won.
using RewardsTooltipRows = std::vector<Data::TierRewardTooltipViewData>;

// The tiers of places on the top rank, then the groups of ranks.
RewardsTooltipRows GetStandingAndRankRows(
    const RankedViewDataLoader& loader, const BackendConfigs::RankedSeasonRewardsConfig& rewards);

// One for each place that earns something, as guilds are paid.
RewardsTooltipRows GetStandingRows(
    const RankedViewDataLoader& loader, const List<Ref<BackendConfigs::TierPositionRewardConfig>>& tiers);

}
