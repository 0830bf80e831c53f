#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// Left and right name the side that comes into sight: a finger that moves to the left asks for the right one.
enum class SwipeDirection
{
    Up,
    Down,
    Left,
    Right,
};

// Turns pages. It takes over a finger that moves on from whatever lies in it, so buttons there can still be tapped.
class SwipeGestureRecognizerComponent : public Host::SceneObject, public Host::IDragHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float swipeThreshold MEMBER swipeThreshold) // a share of the screen's width or height

public:
    explicit SwipeGestureRecognizerComponent(QQuickItem* parent = nullptr);

    Event<SwipeDirection> FireSwipeEvent;
    Event<> FireClickedEvent; // A press beside the buttons that was no swipe.

    bool SwipingLocked() const { return swipingLocked; }
    void LockSwiping(bool setLocked) { swipingLocked = setLocked; }

    void HandleBeginDrag(const Host::PointerDrag&) override {}
    void HandleDrag(const Host::PointerDrag&) override {}
    void HandleEndDrag(const Host::PointerDrag& drag) override;

private:
    float swipeThreshold = 0.05f;
    bool swipingLocked = false;
    Host::Vector2 pressedAt; // beside the buttons
};

}
