#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// Left and Right name the side that comes into view. So when a finger moves to the left, the direction is Right.
enum class SwipeDirection
{
    Up,
    Down,
    Left,
    Right,
};

// Detects swipes that turn pages. It takes over a touch from the items inside when the finger starts to move. So
// buttons inside can still be tapped.
class SwipeGestureRecognizerComponent : public Host::SceneObject, public Host::IDragHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float swipeThreshold MEMBER swipeThreshold) // a share of the screen's width or height

public:
    explicit SwipeGestureRecognizerComponent(QQuickItem* parent = nullptr);

    Event<SwipeDirection> FireSwipeEvent;
    Event<> FireClickedEvent; // a press outside of the buttons that was not a swipe

    bool SwipingLocked() const { return swipingLocked; }
    void LockSwiping(bool setLocked) { swipingLocked = setLocked; }

    void HandleBeginDrag(const Host::PointerDrag&) override {}
    void HandleDrag(const Host::PointerDrag&) override {}
    void HandleEndDrag(const Host::PointerDrag& drag) override;

private:
    float swipeThreshold = 0.05f;
    bool swipingLocked = false;
    Host::Vector2 lastPressOutsideButtons;
};

}
