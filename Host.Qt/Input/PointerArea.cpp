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

    // Qt takes the finger away without a word when that happens in the event of another finger.
    connect(this, &QQuickItem::visibleChanged, this,
        [this]
        {
            if (!isVisible())
                Cancel();
        });
}

void PointerArea::touchEvent(QTouchEvent* event)
{
    if (event->type() == QEvent::TouchCancel)
        return Cancel();

    bool isOurs = false;
    for (const QEventPoint& point : event->points())
    {
        const Vector2 place = ScreenPoint(point.scenePosition());
        if (!finger && point.state() == QEventPoint::Pressed)
            Press(point.id(), place);
        else if (!finger || finger->id != point.id())
            continue;
        else if (point.state() == QEventPoint::Released)
            LetGo(place);
        else
            Move(place);
        isOurs = true;
    }
    event->setAccepted(isOurs);
}

void PointerArea::mousePressEvent(QMouseEvent* event)
{
    if (!finger)
        Press(Mouse, ScreenPoint(event->scenePosition()));
}

void PointerArea::mouseMoveEvent(QMouseEvent* event) { Move(ScreenPoint(event->scenePosition())); }

void PointerArea::mouseReleaseEvent(QMouseEvent* event) { LetGo(ScreenPoint(event->scenePosition())); }

void PointerArea::Press(int id, Vector2 point)
{
    SetFinger(Finger{id, {point, point, id}});
    Base::Guard([&] { OnPressed.Raise(point); });
}

void PointerArea::Move(Vector2 point)
{
    if (!finger)
        return;

    finger->way.point = point;
    if (finger->isTakenOver)
        return Finger(*finger).Tell(&IDragHandler::HandleDrag);
    if (finger->isDragging)
        return;

    auto* handler = FindAbove<IDragHandler>();
    const Vector2 way = point - finger->way.pressedAt;
    const float longest = handler ? LongestSlipBelowDragHandler : LongestSlip;
    finger->isDragging = std::hypot(way.x, way.y) > longest * Stage::Current().PixelsPerUnit();
    if (finger->isDragging && handler)
        HandOver(*handler);
}

void PointerArea::HandOver(IDragHandler& handler)
{
    finger->isTakenOver = true;
    finger->dragHandler = dynamic_cast<ISceneObject*>(&handler);
    const Finger taken = *finger;
    Q_EMIT isPressedChanged();
    Base::Guard([&] { OnCanceled.Raise(); });
    taken.Tell(&IDragHandler::HandleBeginDrag);
    if (finger)
        taken.Tell(&IDragHandler::HandleDrag);
}

void PointerArea::Finger::Tell(void (IDragHandler::*handle)(const PointerDrag&)) const
{
    if (auto* handler = dynamic_cast<IDragHandler*>(dragHandler.Get()))
        Base::Guard([&] { (handler->*handle)(way); });
}

void PointerArea::LetGo(Vector2 point)
{
    Move(point);
    if (!finger)
        return;
    if (finger->isTakenOver)
        return Cancel();

    const bool isClick = !finger->isDragging;
    SetFinger(std::nullopt);
    Base::Guard([&] { OnReleased.Raise(point); });
    if (isClick && IsActiveInHierarchy())
        Base::Guard([&] { OnClicked.Raise(point); });
}

void PointerArea::Cancel()
{
    if (!finger)
        return;

    const Finger lost = *finger;
    SetFinger(std::nullopt);
    if (lost.isTakenOver)
        lost.Tell(&IDragHandler::HandleEndDrag);
    else
        Base::Guard([&] { OnCanceled.Raise(); });
}

void PointerArea::SetFinger(std::optional<Finger> changed)
{
    finger = changed;
    Q_EMIT isPressedChanged();
}

}
