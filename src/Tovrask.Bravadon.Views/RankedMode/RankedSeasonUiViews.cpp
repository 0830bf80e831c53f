#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void FlyingRankPanelUiView::SetDestination(const QQuickItem& smallBadge)
{
    target = &smallBadge;
    // Animations may move the small badge. So Follow runs in the camera's stage, after all animations of the frame.
    followSubscription = Host::Platform::Current()
                             .frames.During(Host::FrameStage::Camera)
                             .Subscribe(this, &FlyingRankPanelUiView::Follow);
    Follow();
}

void FlyingRankPanelUiView::Follow()
{
    if (!target)
        return;

    // The centre is used, because it stays in place while the small badge is scaled.
    const QPointF goal = parentItem()->mapFromItem(target, target->boundingRect().center()) - position();
    const bool hasMoved = destination != goal;
    destination = goal;
    if (hasMoved)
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
