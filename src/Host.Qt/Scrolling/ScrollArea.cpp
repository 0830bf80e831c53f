#include "Host.Qt/Scrolling/ScrollArea.h"

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Scrolling/Inertia.h"
#include "Host/Platform.h"

#include <cmath>

namespace Host
{

namespace
{

constexpr double SpeedKeptInASecond = 0.1;
constexpr double LeastSpeed = 10;        // units a second
constexpr double LeastSpeedToSee = 100;  // units a second; a slower area seems to rest, so taps go to its content
constexpr double SpringRate = 14;        // per second; how fast the content returns from beyond an end
constexpr double SpringEnd = 0.5;        // units; the spring stops when the content is this close to its end
constexpr double PullBeyondEnd = 0.4;    // beyond the ends, the share of the finger's movement that counts
constexpr double UnitsForWheelStep = 90; // scrolled for one step of the wheel
constexpr double WheelStepSeconds = 0.2; // how long a step of the wheel scrolls
constexpr double VelocityRate = 20;      // per second; how fast the velocity adapts to the speed of the finger
constexpr double SecondsToLayOut = 0.5;  // time to lay out the content of a resized window

// An easing curve that goes a tenth beyond the end, and then back.
double EaseOutBack(double share)
{
    constexpr double Overshoot = 1.70158;
    const double left = share - 1;
    return 1 + left * left * ((Overshoot + 1) * left + Overshoot);
}

}

ScrollArea::ScrollArea(QQuickItem* parent) : SceneObject(parent)
{
    setClip(true);
    auto* area = new PointerArea(this); // takes touches between and beside the content
    area->SetAnchors({0, 0}, {1, 1});
    area->setZ(-1);
}

double ScrollArea::ContentSize() const
{
    const QQuickItem& shown = Base::Need(content);
    return IsVertical() ? shown.height() : shown.width();
}

void ScrollArea::PlaceAlong(QQuickItem& item, double place) const
{
    if (IsVertical())
        item.setY(place);
    else
        item.setX(place);
}

double ScrollArea::LastPosition() const { return std::max(0., ContentSize() - ViewSize()); }

void ScrollArea::SetPosition(double changed)
{
    PrepareMove();
    MoveTo(std::clamp(changed, 0., LastPosition()));
    RememberShare();
}

void ScrollArea::GlideTo(double target, double seconds, std::function<void()> onArrived)
{
    if (seconds <= 0 && !onArrived) // onArrived is never called here, only in a later frame.
        return SetPosition(target);

    PrepareMove();
    glide = Glide{.start = position,
        .target = std::clamp(target, 0., LastPosition()),
        .seconds = seconds,
        .onArrived = std::move(onArrived)};
}

// Ends the current movement. Also handles a resize at once, because the next frame would otherwise shift the new
// position.
void ScrollArea::PrepareMove()
{
    StopScrolling();
    if (sizeBefore > 0) // Before the first frame, the area may still get its first size. That is no resize.
        FollowSize();
}

void ScrollArea::StopScrolling()
{
    velocity = 0;
    glide.reset();
}

void ScrollArea::EndInertia()
{
    if (!held) // Otherwise, the velocity is the speed of the finger.
        velocity = 0;
    if (position < 0 || position > LastPosition())
        SetPosition(position); // moves the content back to its start or end
}

bool ScrollArea::HandlePress()
{
    const bool wasMoving = !held && std::abs(velocity) > LeastSpeedToSee;
    if (!held)
        velocity = 0;
    return wasMoving; // If true, the press was only meant to stop the area.
}

void ScrollArea::HandleBeginDrag(const PointerDrag& drag)
{
    if (held)
        return; // Only the first finger scrolls the area.

    StopScrolling();
    held = drag;
    positionBefore = position;
    OnScrollBegan.Raise();
}

void ScrollArea::HandleDrag(const PointerDrag& drag)
{
    if (!IsHeldBy(drag))
        return;

    const double way = Along(drag.point) - Along(held->point);
    held->point = drag.point;
    const bool isBeyondEnd = position < 0 || position > LastPosition();
    MoveTo(position + way * (isBeyondEnd ? PullBeyondEnd : 1));
}

void ScrollArea::HandleEndDrag(const PointerDrag& drag)
{
    if (!IsHeldBy(drag))
        return;

    held.reset();
    if (!Inertia::IsOn)
        velocity = 0;
    OnScrollEnded.Raise();
}

void ScrollArea::OnEnabled()
{
    SceneObject::OnEnabled();
    frames = Platform::Current().frames.During(FrameStage::Updaters).Subscribe(this, &ScrollArea::Step);
}

void ScrollArea::OnDisabled()
{
    SceneObject::OnDisabled();
    frames.End();
    // If the area was hidden, the drag has already ended and raised OnScrollEnded. Only a destroyed area can still be
    // held.
    held.reset();
    StopScrolling();
}

void ScrollArea::wheelEvent(QWheelEvent* event)
{
    // Fingers on a touchpad never move quite straight, so in a horizontal area, the larger movement decides the
    // direction.
    const QPoint turned = event->angleDelta();
    const bool isSideways = !IsVertical() && std::abs(turned.x()) > std::abs(turned.y());
    // true if the wheel scrolls the page that contains this area
    const bool isForPage = !IsVertical() && !isSideways && FindAbove<ScrollArea>();
    if (isForPage || LastPosition() == 0)
        return event->ignore();

    const double steps = (isSideways ? turned.x() : turned.y()) / double(QWheelEvent::DefaultDeltasPerStep);
    const double from = glide ? glide->target : position; // so that several quick steps add up
    Base::Guard(
        [&]
        {
            OnScrollBegan.Raise();
            GlideTo(from - steps * UnitsForWheelStep, WheelStepSeconds);
            OnScrollEnded.Raise(); // A wheel does not report its last step, so each step is a scroll of its own.
        });
}

void ScrollArea::Step(const Frame& frame)
{
    const double seconds = frame.unscaledDuration;
    if (seconds <= 0)
        return;

    FollowSize();
    if (held)
    {
        const double speed = (position - positionBefore) / seconds;
        positionBefore = position;
        velocity = std::lerp(velocity, speed, std::min(1., seconds * VelocityRate));
    }
    else if (glide)
        StepGlide(seconds);
    else
        StepAlone(seconds);
    RememberShare();
}

// Keeps the scroll position when the window is resized. For example, a player at the end of a list still sees the end.
// If only the area is resized, for example because a neighbour appears, nothing moves.
void ScrollArea::FollowSize()
{
    const double before = std::exchange(sizeBefore, ViewSize());
    const bool isFirstSize = before == 0;
    if (before == ViewSize() || isFirstSize)
        return;

    const double now = Platform::Current().frames.Current().realTime;
    if (now - Stage::Current().ResizedTime() > SecondsToLayOut)
        return; // Only the area was resized, not the window.

    if (keepsMiddle)
        KeepMiddle(before);
    else
        KeepShare();
    positionBefore = position; // so that this movement does not count for the speed of the finger
}

void ScrollArea::KeepMiddle(double oldSize)
{
    const double last = LastPosition();
    const double shift = (oldSize - ViewSize()) / 2;
    if (glide)
    {
        glide->start += shift;
        glide->target = std::clamp(glide->target + shift, 0., last);
    }
    MoveTo(std::clamp(position + shift, 0., last));
}

void ScrollArea::KeepShare()
{
    const double last = LastPosition();
    if (glide && lastBefore > 0)
    {
        glide->start *= last / lastBefore;
        glide->target *= last / lastBefore;
    }
    MoveTo(share * last);
}

void ScrollArea::RememberShare()
{
    lastBefore = LastPosition();
    if (lastBefore > 0)
        share = std::clamp(position / lastBefore, 0., 1.);
}

void ScrollArea::StepGlide(double seconds)
{
    glide->passed += seconds;
    if (glide->passed < glide->seconds)
        return MoveTo(std::lerp(glide->start, glide->target, EaseOutBack(glide->passed / glide->seconds)));

    const Glide arrived = std::move(*glide);
    glide.reset(); // Comes before onArrived, which may start another glide.
    MoveTo(arrived.target);
    if (arrived.onArrived)
        arrived.onArrived();
}

void ScrollArea::StepAlone(double seconds)
{
    const double nearest = std::clamp(position, 0., LastPosition());
    if (position != nearest)
    {
        velocity = 0;
        const double left = (position - nearest) * std::exp(-seconds * SpringRate);
        MoveTo(std::abs(left) < SpringEnd ? nearest : nearest + left);
    }
    else if (std::abs(velocity) > LeastSpeed)
    {
        velocity *= std::pow(SpeedKeptInASecond, seconds);
        MoveTo(position + velocity * seconds);
    }
    else
        MoveTo(position); // Places the content again, because its size may have changed.
}

void ScrollArea::MoveTo(double changed)
{
    const double spare = isCentered ? std::max(0., ViewSize() - ContentSize()) / 2 : 0;
    PlaceAlong(*content, std::round(spare - changed));
    const double before = position;
    position = changed;
    if (position != before)
        OnMoved.Raise();
}

double ScrollArea::Along(Vector2 point) const
{
    return (IsVertical() ? point.y : -point.x) / Stage::Current().PixelsPerUnit();
}

}
