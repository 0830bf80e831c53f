/*
 * Keeps the hole in the darkness centered on a target, and plays the timelines that open, move and
 * close it. Each change of the target or the size ends in Follow, which also runs in the camera
 * stage of each frame while the component is enabled.
 */
#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void SpotlightComponent::SetSpotlightSize(QSizeF size)
{
    holeTransform->setSize(size);
    // The hole is placed by its corner, so a new size needs a new position to keep the same
    // center.
    Follow();
}

void SpotlightComponent::SetPosition(const TutorialHandPoint& newTarget)
{
    target = newTarget;
    Follow();
}

void SpotlightComponent::PlayAtPosition(const TutorialHandPoint& newTarget)
{
    SetPosition(newTarget);
    transitionDirector->PlayFromStart();
}

void SpotlightComponent::PlayIn(const TutorialHandPoint& newTarget, QSizeF size, int layer)
{
    // An outro from an earlier Disable may still be running and would work against the intro.
    outroDirector->Stop();
    SetSortingOrder(layer);
    // The size must be set before the position, because Follow centers the hole by its current
    // size.
    holeTransform->setSize(size);
    SetPosition(newTarget);
    introDirector->PlayFromStart();
}

void SpotlightComponent::Disable()
{
    if (!IsLit())
        return;

    introDirector->Stop();
    outroDirector->Play();
}

void SpotlightComponent::OnEnabled()
{
    frames =
        Host::Platform::Current().frames.During(Host::FrameStage::Camera).Subscribe(this, &SpotlightComponent::Follow);
}

// If the target is gone, the light stays at its last position.
void SpotlightComponent::Follow()
{
    const std::optional<QPointF> place = target.Position();
    if (!place)
        return;

    // The target is given in stage coordinates, but an item's position is relative to its parent.
    const QPointF center = holeTransform->parentItem()->mapFromItem(&Host::Stage::Current().Root(), *place);
    // Half the size leads from the center to the corner: a hole of 100 x 60 around (300, 200) is
    // placed at (250, 170).
    holeTransform->setPosition(center - holeTransform->boundingRect().center());
}

}
