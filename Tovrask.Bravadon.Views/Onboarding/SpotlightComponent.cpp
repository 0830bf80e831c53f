#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

void SpotlightComponent::SetSpotlightSize(QSizeF size)
{
    const QPointF center = CenterOnStage(*holeTransform);
    holeTransform->setSize(size);
    SetPosition(center);
}

void SpotlightComponent::SetPosition(QPointF worldPosition)
{
    const QPointF center = holeTransform->parentItem()->mapFromItem(&Host::Stage::Current().Root(), worldPosition);
    holeTransform->setPosition(center - holeTransform->boundingRect().center());
}

void SpotlightComponent::SetPosition(const QQuickItem& target, QPointF offset)
{
    SetPosition(CenterOnStage(target) + offset);
}

void SpotlightComponent::PlayAtPosition(const QQuickItem& target)
{
    SetPosition(target);
    transitionDirector->PlayFromStart();
}

void SpotlightComponent::PlayIn(QPointF worldPosition, QSizeF size, int layer)
{
    outroDirector->Stop();
    SetSortingOrder(layer);
    holeTransform->setSize(size);
    SetPosition(worldPosition);
    introDirector->PlayFromStart();
}

void SpotlightComponent::Disable()
{
    if (!IsLit())
        return;

    introDirector->Stop();
    outroDirector->Play();
}

QPointF CenterOnStage(const QQuickItem& item)
{
    return item.mapToItem(&Host::Stage::Current().Root(), item.boundingRect().center());
}

}
