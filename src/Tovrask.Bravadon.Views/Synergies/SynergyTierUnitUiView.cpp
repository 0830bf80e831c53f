#include "Tovrask.Bravadon.Views/Synergies/SynergyTierUnitUiView.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

void SynergyTierUnitUiView::Init(QColor newColor, bool needsGapBefore)
{
    color = newColor;
    hasGapBefore = needsGapBefore;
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
    activatedTimeline->PlayFromStart(/*rebuilds=*/true); // Rebuilding also ends the effects of an earlier animation.
}

}
