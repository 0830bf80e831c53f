#include "Tovrask.Bravadon.Views/Synergies/SynergyTierUnitUiView.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

void SynergyTierUnitUiView::Init(QColor newColor, bool isFirstOfTier)
{
    color = newColor;
    beginsTier = isFirstOfTier;
    Q_EMIT lookChanged();
}

void SynergyTierUnitUiView::SetPotentialActiveStatus(bool isPotential)
{
    if (!isPotential)
        return potentialActiveTimeline->StopAndReset();
    if (!potentialActiveTimeline->IsPlaying())
        potentialActiveTimeline->PlayFromStart();
}

void SynergyTierUnitUiView::PlayActivatedTimeline(Host::Vector2 fromScreenPosition)
{
    const QQuickItem& parent = Need(activatedFromTransformPosition->parentItem());
    activatedFromTransformPosition->setPosition(Host::Stage::Current().Screen().PointIn(parent, fromScreenPosition));
    activatedTimeline->PlayFromStart(/*rebuilds=*/true); // If the animation is still running, its effects end first.
}

}
