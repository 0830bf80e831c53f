/*
 * The owner opens the light with PlayIn, moves it with PlayAtPosition or SetPosition, and closes
 * it with Disable. The target is stored as a TutorialHandPoint and resolved again in each frame,
 * so the owner need not report that an item has moved.
 */
#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandPoint.h"

namespace Tovrask::Bravadon::Views
{

// Darkens the screen except for one spot, which follows its target.
class SpotlightComponent : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    void SetSpotlightSize(QSizeF size);
    void SetPosition(const TutorialHandPoint& newTarget);

    void PlayAtPosition(const TutorialHandPoint& newTarget); // The spot narrows to the target. Then the darkness fades.
    // Sets the sorting layer and the size as well, which PlayAtPosition leaves as they are.
    void PlayIn(const TutorialHandPoint& newTarget, QSizeF size, int layer);
    void Disable();
    Host::Director& IntroDirector() const { return *introDirector; }
    Host::Director& OutroDirector() const { return *outroDirector; }
    // Asks the scene instead of keeping a flag. Disable relies on this to ignore a call while
    // nothing is lit.
    bool IsLit() const { return holeTransform->IsActiveInHierarchy(); }

protected:
    void OnEnabled() override;
    // Ends the subscription that OnEnabled began, so a disabled light is no longer moved in each
    // frame.
    void OnDisabled() override { frames.End(); }

private:
    void Follow();

    HOST_PART(Director, transitionDirector)
    HOST_PART(Director, introDirector)
    HOST_PART(Director, outroDirector)
    HOST_PART(SceneObject, holeTransform)
    TutorialHandPoint target;
    Base::Subscription frames;
};

}
