#include "Host.Qt/Input/PointerArea.h"

#include "Host.Qt/Scene/Stage.h"

#include <cmath>

namespace Host
{

namespace
{

constexpr int Mouse = -1;

Vector2 ScreenPoint(QPointF inWindow) { return Stage::Current().Screen().FromWindow(inWindow); }

}

PointerArea::PointerArea(QQuickItem* parent) : SceneObject(parent)
{
    setAcceptTouchEvents(true);
    setAcceptedMouseButtons(Qt::LeftButton);

    // If the area is hidden during another finger's event, Qt cancels the touch without an event.
    connect(this, &QQuickItem::visibleChanged, this,
        [this]
        {
            if (!isVisible())
                Cancel();
        });
}

void PointerArea::OnEnabled()
{
    SceneObject::OnEnabled();
    if (guard)
        guard->Begin();
}

void PointerArea::OnDisabled()
{
    if (guard)
        guard->End();
    SceneObject::OnDisabled();
}

// A press on a costly area counts only after the area was visible for `sightSeconds`. If the area is already costly,
// this time does not change.
void PointerArea::SetCostly(bool isCostly, double sightSeconds)
{
    if (isCostly == IsCostly())
        return;

    if (isCostly)
    {
        guard = std::make_unique<TapGuard>(sightSeconds);
        guard->OnReadinessChanged.Add([this] { Q_EMIT readinessChanged(); });
        if (HasBegun() && IsActiveInHierarchy())
            guard->Begin();
    }
    else
    {
        guard = nullptr;
    }
    Q_EMIT readinessChanged();
}

void PointerArea::touchEvent(QTouchEvent* event)
{
    if (event->type() == QEvent::TouchCancel)
        return Cancel();

    bool isOurs = false;
    for (const QEventPoint& point : event->points())
    {
        const bool isNewPress = !finger && point.state() == QEventPoint::Pressed;
        const bool isSameFinger = finger && finger->id == point.id();
        if (!isNewPress && !isSameFinger)
            continue; // The area follows only one finger.

        isOurs = true;
        const Vector2 place = ScreenPoint(point.scenePosition());
        if (isNewPress)
            Press(point.id(), place);
        else if (point.state() == QEventPoint::Released)
            LetGo(place);
        else
            Move(place);
    }
    event->setAccepted(isOurs);
}

void PointerArea::mousePressEvent(QMouseEvent* event)
{
    if (!finger)
        Press(Mouse, ScreenPoint(event->scenePosition()));
}

// While a finger holds the area, mouse events there are ignored.
bool PointerArea::IsHeldByMouse() const { return finger && finger->id == Mouse; }

void PointerArea::touchUngrabEvent()
{
    if (!IsHeldByMouse())
        Cancel();
}

void PointerArea::mouseMoveEvent(QMouseEvent* event)
{
    if (IsHeldByMouse())
        Move(ScreenPoint(event->scenePosition()));
}

void PointerArea::mouseReleaseEvent(QMouseEvent* event)
{
    if (IsHeldByMouse())
        LetGo(ScreenPoint(event->scenePosition()));
}

// If a finger could scroll a list here, the event goes on to that list. Otherwise it ends here, so that the wheel
// scrolls nothing behind a dialog.
void PointerArea::wheelEvent(QWheelEvent* event) { event->setAccepted(!FindAbove<IDragHandler>()); }

void PointerArea::mouseUngrabEvent()
{
    if (IsHeldByMouse())
        Cancel();
}

// Returns true if the press has stopped a gliding list. Then the press was only meant for the list.
bool PointerArea::StopLists() const
{
    bool hasStopped = false;
    auto* handler = FindAbove<IDragHandler>();
    while (handler)
    {
        hasStopped |= handler->HandlePress();
        handler = dynamic_cast<ISceneObject&>(*handler).FindAbove<IDragHandler>();
    }
    return hasStopped;
}

// Returns false if the guard refuses the press.
bool PointerArea::TryPassGuard()
{
    if (!guard || guard->TryAcceptPress())
        return true;

    Base::Guard([this] { OnRefused.Raise(); });
    return false;
}

void PointerArea::Press(int id, Vector2 point)
{
    const bool hasStoppedList = StopLists(); // Such a press was only meant for the list.
    const bool isAccepted = !hasStoppedList && TryPassGuard();
    // The finger is followed even if the press is not accepted, because the finger may still drag a list.
    const PointerDrag drag{.pressedAt = point, .point = point, .finger = id};
    SetFinger(Finger{.id = id, .drag = drag, .isAccepted = isAccepted});
    if (isAccepted)
        Base::Guard([&] { OnPressed.Raise(point); });
}

void PointerArea::Move(Vector2 point)
{
    if (!finger)
        return;

    finger->drag.point = point;
    if (finger->isTakenOver)
    {
        const Finger taken = *finger; // a copy, because the handler may end the press
        return taken.Call(&IDragHandler::HandleDrag);
    }
    if (finger->isDragging)
        return; // There is no handler for this drag.

    // A press with a short movement is still a tap. A longer movement is a drag.
    auto* handler = FindAbove<IDragHandler>();
    const Vector2 way = point - finger->drag.pressedAt;
    const float longestSlip = handler ? LongestSlipBelowDragHandler : LongestSlip;
    finger->isDragging = std::hypot(way.x, way.y) > longestSlip * Stage::Current().PixelsPerUnit();
    if (finger->isDragging && handler)
        HandOver(*handler);
}

void PointerArea::HandOver(IDragHandler& handler)
{
    finger->isTakenOver = true;
    finger->dragHandler = dynamic_cast<ISceneObject*>(&handler);
    const Finger taken = *finger; // a copy, because each of the following calls may end the press
    Q_EMIT isPressedChanged();
    if (taken.isAccepted)
        Base::Guard([&] { OnCanceled.Raise(); });
    if (!finger)
        return;

    taken.Call(&IDragHandler::HandleBeginDrag);
    if (finger)
        taken.Call(&IDragHandler::HandleDrag); // The finger has already moved since the press.
}

void PointerArea::Finger::Call(void (IDragHandler::*handle)(const PointerDrag&)) const
{
    if (auto* handler = dynamic_cast<IDragHandler*>(dragHandler.Get()))
        Base::Guard([&] { (handler->*handle)(drag); });
}

void PointerArea::LetGo(Vector2 point)
{
    Move(point); // The last movement may turn the press into a drag, or end it.
    if (!finger)
        return;
    const bool isFlatHand = guard && guard->IsFlatHand();
    if (finger->isTakenOver || isFlatHand)
        return Cancel();

    const bool isAccepted = finger->isAccepted;
    const bool isClick = !finger->isDragging;
    SetFinger(std::nullopt);
    if (!isAccepted)
        return;

    Base::Guard([&] { OnReleased.Raise(point); });
    if (isClick && IsActiveInHierarchy()) // A handler of OnReleased may have switched the area off.
        Base::Guard([&] { OnClicked.Raise(point); });
}

void PointerArea::Cancel()
{
    if (!finger)
        return;

    const Finger lost = *finger;
    SetFinger(std::nullopt);
    if (lost.isTakenOver)
        lost.Call(&IDragHandler::HandleEndDrag);
    else if (lost.isAccepted)
        Base::Guard([&] { OnCanceled.Raise(); });
}

void PointerArea::SetFinger(std::optional<Finger> newFinger)
{
    finger = newFinger;
    Q_EMIT isPressedChanged();
}

}
