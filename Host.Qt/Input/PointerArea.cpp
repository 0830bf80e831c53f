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
    SetFinger(Finger{id, point});
    Base::Guard([&] { OnPressed.Raise(point); });
}

void PointerArea::Move(Vector2 point)
{
    if (!finger)
        return;

    const Vector2 way = point - finger->start;
    finger->isDragging |= std::hypot(way.x, way.y) > LongestSlip * Stage::Current().PixelsPerUnit();
}

void PointerArea::LetGo(Vector2 point)
{
    Move(point);
    if (!finger)
        return;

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

    SetFinger(std::nullopt);
    Base::Guard([&] { OnCanceled.Raise(); });
}

void PointerArea::SetFinger(std::optional<Finger> changed)
{
    finger = changed;
    Q_EMIT isPressedChanged();
}

}
