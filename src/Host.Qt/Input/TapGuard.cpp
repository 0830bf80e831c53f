#include "Host.Qt/Input/TapGuard.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

namespace Host
{

namespace
{

constexpr double Never = std::numeric_limits<double>::infinity();
constexpr double SecondsToLightUp = 0.15;

double Now() { return Platform::Current().frames.Current().realTime; }

}

void TapGuard::Begin()
{
    seenSince = Never;
    SetReadiness(0);
    resized = Stage::Current().OnResized.Subscribe(this, &TapGuard::Watch);
    Watch();
}

void TapGuard::End()
{
    resized.End();
    frames.End();
}

bool TapGuard::TakePress()
{
    const Input::Press& press = Platform::Current().input.LastPress();
    const bool isQuick = press.pause < LeastPace;
    const bool isNext = press.number == lastPress + 1; // nothing else was pressed since the last press here
    lastPress = press.number;
    if (SecondsToWait() > 0 || (isQuick && !isNext))
    {
        row = taps = 0;
        return false;
    }

    row = isNext && press.pause < LongestPause ? row + 1 : 1;
    if (row == 2 && isQuick)
    {
        taps = 0; // The second tap may be an accident.
        return false;
    }
    taps = row == 3 && taps == 0 ? 2 : 1; // If a third tap follows, the second one was no accident.
    return true;
}

// Several touches after the press come from a flat hand. A single one may be the second thumb or the palm, so it is
// ignored.
bool TapGuard::IsFlatHand() const { return Platform::Current().input.LastPress().number - lastPress > 1; }

void TapGuard::Watch()
{
    frames = Platform::Current().frames.During(FrameStage::Input).Subscribe(this, &TapGuard::Follow);
}

// The frame in which the area appears may be long, and players see the area only after that frame. So the waiting time
// starts in the next frame.
void TapGuard::Follow()
{
    seenSince = std::min(seenSince, Now());
    // The player may still be tapping when the lock ends. So the area then waits for at least LeastPace,
    // whatever its own `Sight` is.
    if (Platform::Current().input.IsTouchLocked())
        seenSince = std::max(seenSince, Now() - Sight + LeastPace);
    SetReadiness(std::clamp(1 - SecondsToWait() / SecondsToLightUp, 0.0, 1.0));
    if (readiness == 1)
        frames.End();
}

void TapGuard::SetReadiness(double changed)
{
    if (std::exchange(readiness, changed) != changed)
        OnReadinessChanged.Raise();
}

double TapGuard::SecondsToWait() const { return Sight - (Now() - std::max(seenSince, Stage::Current().ResizedTime())); }

}
