#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"

namespace Tovrask::Bravadon::Views
{

void FlyingRankPanelUiView::SetDestination(const QQuickItem& smallBadge)
{
    destination = mapFromItem(&smallBadge, smallBadge.boundingRect().center());
    Q_EMIT destinationChanged();
}

void RankedSeasonStartStateUiView::ShowStartSeason(const std::string& seasonName)
{
    seasonText->SetText(seasonName);
    content->SetActive(true);
}

void SeasonRewardsStateUiView::Init(
    const std::vector<Data::TooltipRewardViewData>& chests, const std::string& positionText)
{
    rewards->Init(chests);
    topPositionText->SetText(positionText);
    topPositionHolder->SetActive(!positionText.empty());
}

}
