#include "Tovrask.Bravadon.Views/Controls/SwipeGestureRecognizerComponent.h"

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

SwipeGestureRecognizerComponent::SwipeGestureRecognizerComponent(QQuickItem* parent) : SceneObject(parent)
{
    auto* area = new Host::PointerArea(this);
    area->SetAnchors({0, 0}, {1, 1});
    area->OnPressed.Add([this](Host::Vector2 point) { lastPressOutsideButtons = point; });
    area->OnClicked.Add(
        [this](Host::Vector2 point) { HandleEndDrag({.pressedAt = lastPressOutsideButtons, .point = point}); });
}

void SwipeGestureRecognizerComponent::HandleEndDrag(const Host::PointerDrag& drag)
{
    if (swipingLocked)
        return;

    const Host::Vector2 way = drag.point - drag.pressedAt;
    const Host::Vector2 screen = Host::Stage::Current().Screen().Size();
    const bool isSwipe = std::abs(way.x) > swipeThreshold * screen.x || std::abs(way.y) > swipeThreshold * screen.y;
    if (!isSwipe)
    {
        const bool beganOutsideButtons = drag.pressedAt == lastPressOutsideButtons;
        if (beganOutsideButtons)
            FireClickedEvent.Raise();
    }
    else if (std::abs(way.x) > std::abs(way.y))
    {
        // Left and Right name the side that comes into view. The finger moves to the opposite side.
        FireSwipeEvent.Raise(way.x > 0 ? SwipeDirection::Left : SwipeDirection::Right);
    }
    else
    {
        FireSwipeEvent.Raise(way.y > 0 ? SwipeDirection::Up : SwipeDirection::Down);
    }
}

}
