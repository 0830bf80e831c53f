#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandPoint.h"

namespace Tovrask::Bravadon::Views
{

enum class TutorialHandAnimationType
{
    Drag,
    Click,
};

// The hand that shows where to tap, or what to drag where.
class TutorialHandUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    bool Visible() const { return IsActive(); }
    void SetVisible(bool isVisible); // Hiding the hand stops its animation and resets its rotation.
    void SetPoints(const TutorialHandPoint& newStart, const TutorialHandPoint& newEnd);
    void Rotate(float degrees) { hand->setRotation(-degrees); } // counterclockwise
    void PlayAnimation(TutorialHandAnimationType type);

    // The points where the player's finger should touch the screen, and where it should let go.
    QPointF StartPosition() const { return startTransform->position(); }
    QPointF EndPosition() const { return endTransform->position(); }

protected:
    void OnEnabled() override;
    void OnDisabled() override { frames.End(); }

private:
    void Follow();

    HOST_PART(Director, dragHintTimeline)
    HOST_PART(Director, clickHintTimeline)
    PART(QQuickItem, startTransform)
    PART(QQuickItem, endTransform)
    PART(QQuickItem, hand)
    TutorialHandPoint start;
    TutorialHandPoint end;
    Base::Subscription frames;
};

}
