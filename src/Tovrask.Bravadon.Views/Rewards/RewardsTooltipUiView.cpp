#include "Tovrask.Bravadon.Views/Rewards/RewardsTooltipUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr int PlacesWithMedals = 3;

}

void RewardsTooltipRowUiView::Init(const Data::TierRewardTooltipViewData& tier, bool isLast)
{
    const bool showsNumber = tier.Standing > PlacesWithMedals;
    ShowSprite(*tierImage, showsNumber ? AssetReference() : tier.TierSprite);
    standingText->SetText(showsNumber ? std::to_string(tier.Standing) : "");
    topPlayersText->SetText(tier.TopPlayersText);
    rewards->Init(tier.Rewards);
    separator->setVisible(!isLast);
}

void RewardsTooltipUiView::Init(const TooltipViewData& data)
{
    const auto& tiers = As<const RewardsTooltipViewData>(&data)->RankRewards;
    double height = 0;
    for (const Data::TierRewardTooltipViewData& tier : tiers)
    {
        const bool isLast = &tier == &tiers.back();
        auto& row = Host::LoadView<RewardsTooltipRowUiView>(*rowPrefab, *rowsHolder);
        row.Init(tier, isLast);
        row.setY(height);
        height += row.height();
    }
    rowsHolder->setHeight(height);
    TooltipUiView::Init(data); // Places the bubble depending on its size, so this comes last.
}

}
