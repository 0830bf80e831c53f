#include "Tovrask.Bravadon.SessionRecorder/SessionPlayerComponent.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Scrolling/Inertia.h"
#include "Host/Platform.h"

#include <QtQuick/QQuickWindow>

#include <cmath>

namespace Tovrask::Bravadon::SessionRecorder
{

using Host::Vector2;

namespace
{

constexpr double LongestWaitForListeners = 10; // seconds
constexpr float LongestWayOfClick = 0.2f;      // in pixels

Vector2 ToScreen(const TouchData& touch)
{
    const Host::Rectangle area = *Host::SimulatedSafeArea::GetSafeAreaWithOffsets();
    return {area.x + touch.NormalizedPositionX * area.width, area.y + touch.NormalizedPositionY * area.height};
}

}

SessionPlayerComponent::~SessionPlayerComponent()
{
    if (isPlaying)
        EndReplay();
}

// An object plays only one session, so the times and the index of the next gesture are still 0.
void SessionPlayerComponent::Play(Ref<RecordedSession> recordedSession, float speed)
{
    currentSession = std::move(recordedSession);
    replaySpeed = speed;
    device.emplace(currentSession->ScreenWidth, currentSession->ScreenHeight);
    device->WidthOffset = currentSession->ScreenOffsetWidth;
    device->HeightOffset = currentSession->ScreenOffsetHeight;
    Host::SimulatedSafeArea::SetCurrent(&*device);
    Host::Inertia::IsOn = false; // as during the recording
    Host::Stage::Current().Window().installEventFilter(this);
    frameSubscription = Host::Platform::Current()
                            .frames.During(Host::FrameStage::Render)
                            .Subscribe(this, &SessionPlayerComponent::Step);
    isPlaying = true;
    for (const auto& listener : listeners)
        listener->StartListening("replay");
}

void SessionPlayerComponent::Stop()
{
    if (!isPlaying)
        return;

    EndReplay();
    OnStop.Raise();
}

// Does not raise OnStop, because the destructor also calls this function.
void SessionPlayerComponent::EndReplay()
{
    isPlaying = false;
    frameSubscription.End();
    Host::Stage::Current().Window().removeEventFilter(this);
    input.LetGo();
    for (const auto& listener : listeners)
        listener->StopListening();
    Host::SimulatedSafeArea::SetCurrent(nullptr);
    Host::Inertia::IsOn = true;
    Host::TimeScale& scale = Host::Platform::Current().frames.Scale();
    if (scale.BaseValue() == replaySpeed) // Otherwise, a battle has set its own speed, which stays.
        scale.SetBaseValue(1);
}

bool SessionPlayerComponent::eventFilter(QObject*, QEvent* event)
{
    const QEvent::Type type = event->type();
    const bool isInput = type == QEvent::MouseButtonPress || type == QEvent::TouchBegin || type == QEvent::KeyPress ||
                         type == QEvent::Wheel;
    if (isInput && !input.IsSending())
        hasRealInput = true;
    return false; // The window still handles the event.
}

// Recorded times are real times. So the replay advances at its own speed, even if a battle changes the game's speed.
void SessionPlayerComponent::Step(const Host::Frame& frame)
{
    if (hasRealInput || IsDone())
        return Stop();

    Host::TimeScale& scale = Host::Platform::Current().frames.Scale();
    if (replaySpeed != 1)
        scale.SetBaseValue(replaySpeed); // in each frame, because a battle may set another speed

    // While the game is paused, only real time passes.
    const double passed = frame.unscaledDuration * (scale.Effective() > 0 ? replaySpeed : 1);
    elapsedTime += passed;
    const bool wasDragging = input.IsDragging();
    input.Step(passed);
    if (wasDragging)
        return; // The simulated finger has moved in this frame, so the next gesture starts in a later frame.

    if (nextGestureIndex == currentSession->Gestures.size())
        timeAfterLastGesture += passed;
    else
        StartNextGestureIfDue();
}

void SessionPlayerComponent::StartNextGestureIfDue()
{
    constexpr double HalfMillisecond = 0.0005; // Recorded times are rounded to milliseconds.
    const GestureData& next = *currentSession->Gestures[nextGestureIndex];
    if (next.Start->Time.TotalSeconds() <= elapsedTime + HalfMillisecond)
    {
        ++nextGestureIndex;
        SimulateGesture(next);
    }
}

void SessionPlayerComponent::SimulateGesture(const GestureData& gesture)
{
    const Vector2 start = ToScreen(*gesture.Start);
    const Vector2 end = ToScreen(*gesture.End);
    const Vector2 way = end - start;
    if (std::hypot(way.x, way.y) <= LongestWayOfClick)
        input.Click(start);
    else
        input.Drag(start, end, (gesture.End->Time - gesture.Start->Time).TotalSeconds());
}

// The recording also contains the events that the last gesture caused. So the replay waits until the listeners have
// received them, but only for some seconds.
bool SessionPlayerComponent::IsDone() const
{
    return nextGestureIndex == currentSession->Gestures.size() && !input.IsDragging() &&
           (timeAfterLastGesture > LongestWaitForListeners ||
               std::ranges::all_of(listeners, [](const auto& listener) { return listener->HasHeardAll(); }));
}

}
