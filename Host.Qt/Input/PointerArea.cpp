#include "Host.Qt/Input/PointerArea.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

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

void PointerArea::OnEnabled()
{
    SceneObject::OnEnabled();
    enabledTime = Platform::Current().frames.Current().realTime;
    isAimed = false;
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

// The mouse may be clicked here while a finger holds it.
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

// The wheel scrolls what a finger would from the same place, and so nothing below a dialog.
void PointerArea::wheelEvent(QWheelEvent* event) { event->setAccepted(!FindAbove<IDragHandler>()); }

void PointerArea::mouseUngrabEvent()
{
    if (IsHeldByMouse())
        Cancel();
}

bool PointerArea::IsMeantForList() const
{
    bool isMeant = false;
    for (auto* handler = FindAbove<IDragHandler>(); handler;)
    {
        isMeant |= handler->HandlePress();
        handler = dynamic_cast<ISceneObject&>(*handler).FindAbove<IDragHandler>();
    }
    return isMeant;
}

bool PointerArea::IsMeant()
{
    const Platform& platform = Platform::Current();
    const double now = platform.frames.Current().realTime;
    const Input::Press& press = platform.input.LastPress();
    const double sight = now - std::max(enabledTime, Stage::Current().ResizedTime());
    const bool isInRow = isAimed && press.number == lastPress + 1;
    lastPress = press.number;
    isAimed = isInRow || std::min(press.pause, sight) >= LeastPause;
    if (!isAimed || sight < LeastSight)
    {
        Base::Guard([this] { OnRefused.Raise(); });
        return false;
    }
    if (now - takenTime < LeastPace)
        return false;

    takenTime = now;
    return true;
}

void PointerArea::Press(int id, Vector2 point)
{
    const bool counts = !IsMeantForList() && (!isCostly || IsMeant());
    SetFinger(Finger{id, {point, point, id}, counts});
    if (counts)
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
    if (taken.counts)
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
    // One other may be the second thumb, or the heel of the hand that taps.
    const int others = Platform::Current().input.LastPress().number - lastPress;
    const bool isHand = isCostly && others > 1;
    if (finger->isTakenOver || isHand)
        return Cancel();

    const bool counts = finger->counts;
    const bool isClick = !finger->isDragging;
    SetFinger(std::nullopt);
    if (!counts)
        return;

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
    else if (lost.counts)
        Base::Guard([&] { OnCanceled.Raise(); });
}

void PointerArea::SetFinger(std::optional<Finger> changed)
{
    finger = changed;
    Q_EMIT isPressedChanged();
}

}
