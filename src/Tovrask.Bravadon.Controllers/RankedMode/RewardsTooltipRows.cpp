#include "Tovrask.Bravadon.Controllers/RankedMode/RewardsTooltipRows.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"

namespace Tovrask::Bravadon::Controllers
{

std::vector<Data::TooltipRewardViewData> LoadGuaranteedRewards(
    const RankedViewDataLoader& loader, const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards)
{
    std::vector<Data::RankedLeaderboardRewardUnit> units;
    for (const auto& reward : rewards)
        units.push_back({reward->Id, reward->MinAmount});
    return loader.LoadRewards(units);
}

RewardsTooltipRows GetStandingAndRankRows(
    const RankedViewDataLoader& loader, const BackendConfigs::RankedSeasonRewardsConfig& rewards)
{
    const Config::RanksCatalog& ranks = *loader.catalogs.RanksCatalog;
    RewardsTooltipRows rows;
    for (const auto& tier : rewards.PositionRewards)
        rows.push_back({
            .TierSprite = loader.LoadRank(ranks.GetHighestRank()).iconRankWithOutline,
            .TopPlayersText = Logic::GetTopPlayersText(tier->LastEligiblePosition),
            .Rewards = LoadGuaranteedRewards(loader, tier->Rewards),
        });
    for (const auto& group : rewards.RankRewards)
        Logic::GuardOnce(
            [&]
            {
                const Config::RankViewConfig& rank = loader.LoadRank(ranks.GetHighestRankFromGroup(group->RankGroupId));
                rows.push_back(
                    {.TierSprite = rank.iconRankWithOutline, .Rewards = LoadGuaranteedRewards(loader, group->Rewards)});
            });
    return rows;
}

RewardsTooltipRows GetStandingRows(
    const RankedViewDataLoader& loader, const List<Ref<BackendConfigs::TierPositionRewardConfig>>& tiers)
{
    RewardsTooltipRows rows;
    int standing = 1;
    for (const auto& tier : tiers)
        for (; standing <= tier->LastEligiblePosition; standing++)
        {
            const auto* medal = loader.catalogs.StandingNumberCatalog->GetStandingNumberEntry(standing);
            rows.push_back(
                {medal ? medal->sprite : AssetReference(), "", LoadGuaranteedRewards(loader, tier->Rewards), standing});
        }
    return rows;
}

}
