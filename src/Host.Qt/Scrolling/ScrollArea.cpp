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
    auto* background = new PointerArea(this); // takes the touches between and beside the content
    background->SetAnchors({0, 0}, {1, 1});
    background->setZ(-1);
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

void ScrollArea::SetPosition(double newPosition)
{
    PrepareMove();
    MoveTo(std::clamp(newPosition, 0., LastPosition()));
    RememberRelativePosition(); // AdjustToSize restores this position after a resize.
}

void ScrollArea::GlideTo(double target, double seconds, std::function<void()> onArrived)
{
    const bool needsNoFrame = seconds <= 0 && !onArrived; // `onArrived` is never called at once, only in a later frame.
    if (needsNoFrame)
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
    const bool hadFrame = sizeInLastFrame > 0;
    if (hadFrame) // Before the first frame, the area may still get its first size, which is no resize.
        AdjustToSize();
}

void ScrollArea::StopScrolling()
{
    velocity = 0;
    glide.reset();
}

void ScrollArea::EndInertia()
{
    if (!activeDrag) // During a drag, the velocity is the speed of the finger.
        velocity = 0;
    if (IsBeyondEnd())
        SetPosition(position); // moves the content back to its start or end
}

bool ScrollArea::HandlePress()
{
    if (activeDrag)
        return false; // A second finger does not stop the drag of the first finger.

    const bool wasMoving = std::abs(velocity) > LeastSpeedToSee;
    velocity = 0;
    return wasMoving; // If true, the press was only meant to stop the area.
}

void ScrollArea::HandleBeginDrag(const PointerDrag& drag)
{
    if (activeDrag)
        return; // Only the first finger scrolls the area.

    StopScrolling();
    activeDrag = drag;
    positionInLastFrame = position;
    OnScrollBegan.Raise();
}

void ScrollArea::HandleDrag(const PointerDrag& drag)
{
    if (!IsScrolledBy(drag))
        return;

    // The content follows the finger. So if the finger moves towards the start, the scroll position grows.
    const double distance = Along(drag.point) - Along(activeDrag->point);
    activeDrag->point = drag.point;
    MoveTo(position + distance * (IsBeyondEnd() ? PullBeyondEnd : 1));
}

void ScrollArea::HandleEndDrag(const PointerDrag& drag)
{
    if (!IsScrolledBy(drag))
        return;

    activeDrag.reset();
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
    // If the area was hidden, the drag has already ended and raised OnScrollEnded. Only an area that is being destroyed
    // can still have a drag.
    activeDrag.reset();
    StopScrolling();
}

void ScrollArea::wheelEvent(QWheelEvent* event)
{
    // Fingers on a touchpad never move quite straight, so in a horizontal area, the larger movement decides the
    // direction.
    const QPoint turned = event->angleDelta();
    const bool isSideways = !IsVertical() && std::abs(turned.x()) > std::abs(turned.y());
    // A horizontal area leaves vertical movements to the page that contains this area.
    const bool isForPage = !IsVertical() && !isSideways && FindAbove<ScrollArea>();
    if (isForPage || LastPosition() == 0)
        return event->ignore(); // Qt then passes the event to the item behind this area.

    const double steps = (isSideways ? turned.x() : turned.y()) / double(QWheelEvent::DefaultDeltasPerStep);
    const double start = glide ? glide->target : position; // Quick steps of the wheel add up.
    Base::Guard(
        [&]
        {
            OnScrollBegan.Raise();
            GlideTo(start - steps * UnitsForWheelStep, WheelStepSeconds);
            OnScrollEnded.Raise(); // A wheel does not report its last step, so each step is a scroll of its own.
        });
}

void ScrollArea::Step(const Frame& frame)
{
    const double seconds = frame.unscaledDuration;
    if (seconds <= 0)
        return;

    AdjustToSize();
    if (activeDrag)
        MeasureVelocity(seconds); // HandleDrag moves the content.
    else if (glide)
        StepGlide(seconds);
    else
        StepInertia(seconds);
    RememberRelativePosition();
}

// Keeps the scroll position when the window is resized. For example, a player at the end of a list still sees the end.
// If only the area is resized, for example because a neighbour appears, nothing moves.
void ScrollArea::AdjustToSize()
{
    const double oldSize = sizeInLastFrame;
    sizeInLastFrame = ViewSize();
    const bool isFirstSize = oldSize == 0;
    if (isFirstSize || oldSize == ViewSize())
        return;

    const double secondsSinceResize = Platform::Current().frames.Current().realTime - Stage::Current().ResizedTime();
    if (secondsSinceResize > SecondsToLayOut)
        return; // Only the area was resized, not the window.

    if (keepsMiddle)
        KeepMiddle(oldSize);
    else
        KeepRelativePosition();
    positionInLastFrame = position; // so that this movement does not count for the speed of the finger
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

void ScrollArea::KeepRelativePosition()
{
    const double last = LastPosition();
    if (glide && endInLastFrame > 0)
    {
        const double growth = last / endInLastFrame;
        glide->start *= growth;
        glide->target *= growth;
    }
    MoveTo(relativePosition * last);
}

void ScrollArea::RememberRelativePosition()
{
    endInLastFrame = LastPosition();
    if (endInLastFrame > 0) // Content that fits into the area has no relative position, so the earlier one stays.
        relativePosition = std::clamp(position / endInLastFrame, 0., 1.);
}

// Measures the speed of the finger. The content continues at this speed after the finger is lifted.
void ScrollArea::MeasureVelocity(double seconds)
{
    const double speed = (position - positionInLastFrame) / seconds;
    positionInLastFrame = position;
    velocity = std::lerp(velocity, speed, std::min(1., seconds * VelocityRate)); // smoothed over several frames
}

void ScrollArea::StepGlide(double seconds)
{
    glide->passed += seconds;
    if (glide->passed < glide->seconds)
    {
        const double share = EaseOutBack(glide->passed / glide->seconds);
        return MoveTo(std::lerp(glide->start, glide->target, share));
    }

    const Glide arrived = std::move(*glide);
    glide.reset(); // Comes before onArrived, which may start another glide.
    MoveTo(arrived.target);
    if (arrived.onArrived)
        arrived.onArrived();
}

// Moves the content after a finger is lifted. Content beyond an end springs back, other content becomes slower.
void ScrollArea::StepInertia(double seconds)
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

void ScrollArea::MoveTo(double newPosition)
{
    const double spaceBefore = isCentered ? std::max(0., ViewSize() - ContentSize()) / 2 : 0;
    PlaceAlong(*content, std::round(spaceBefore - newPosition));
    const bool hasMoved = newPosition != position;
    position = newPosition;
    if (hasMoved)
        OnMoved.Raise();
}

double ScrollArea::Along(Vector2 point) const
{
    return (IsVertical() ? point.y : -point.x) / Stage::Current().PixelsPerUnit();
}

}
