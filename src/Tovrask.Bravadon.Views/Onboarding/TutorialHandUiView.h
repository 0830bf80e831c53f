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
    void SetVisible(bool isVisible); // Hiding stops it and turns it upright.
    void SetPoints(const TutorialHandPoint& newStart, const TutorialHandPoint& newEnd);
    void Rotate(float degrees) { hand->setRotation(-degrees); } // against the clock
    void PlayAnimation(TutorialHandAnimationType type);

    // Where a finger that obeys it comes down, and where it lets go.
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
