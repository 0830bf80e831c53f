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
    // A resize may move the area, so the player must see the area again before a press counts.
    resizeSubscription = Stage::Current().OnResized.Subscribe(this, &TapGuard::StartWaiting);
    StartWaiting();
}

void TapGuard::End()
{
    resizeSubscription.End();
    frameSubscription.End();
}

// Refuses three kinds of presses:
// - a press before the player has seen the area;
// - a quick press after a press elsewhere, because the player may still be tapping there;
// - the second of two quick presses on the area, because it may be an accident. If a third press follows soon, the
//   second one was no accident. Then the third press counts as two.
bool TapGuard::TryAcceptPress()
{
    const Input::Press& press = Platform::Current().input.LastPress();
    const bool isQuick = press.pause < LeastPace;
    const bool wasLastPressHere = press.number == lastPress + 1;
    lastPress = press.number;
    const bool isTooEarly = SecondsToWait() > 0;
    const bool isMeantElsewhere = isQuick && !wasLastPressHere;
    if (isTooEarly || isMeantElsewhere)
    {
        pressesInRow = 0;
        countedTaps = 0;
        return false;
    }

    const bool continuesRow = wasLastPressHere && press.pause < LongestPause;
    pressesInRow = continuesRow ? pressesInRow + 1 : 1;
    const bool mayBeAccident = pressesInRow == 2 && isQuick;
    if (mayBeAccident)
    {
        countedTaps = 0;
        return false;
    }
    const bool wasSecondRefused = pressesInRow == 3 && countedTaps == 0;
    countedTaps = wasSecondRefused ? 2 : 1;
    return true;
}

// Several touches after the press come from a flat hand. A single one may be the second thumb or the palm, so it is
// ignored.
bool TapGuard::IsFlatHand() const { return Platform::Current().input.LastPress().number - lastPress > 1; }

void TapGuard::StartWaiting()
{
    frameSubscription =
        Platform::Current().frames.During(FrameStage::Input).Subscribe(this, &TapGuard::UpdateReadiness);
}

// The frame in which the area appears may be long, and players see the area only after that frame. So the waiting time
// starts in the next frame.
void TapGuard::UpdateReadiness()
{
    if (seenSince == Never)
        seenSince = Now();

    // The player may still be tapping when the lock ends. So the area then waits for at least LeastPace, even if it was
    // visible for longer than `Sight`.
    if (Platform::Current().input.IsTouchLocked())
        seenSince = std::max(seenSince, Now() - Sight + LeastPace);

    SetReadiness(std::clamp(1 - SecondsToWait() / SecondsToLightUp, 0.0, 1.0));
    if (readiness == 1)
        frameSubscription.End(); // The area stays ready until it appears again or the stage is resized.
}

void TapGuard::SetReadiness(double newReadiness)
{
    if (readiness == newReadiness)
        return;

    readiness = newReadiness;
    OnReadinessChanged.Raise();
}

double TapGuard::SecondsToWait() const { return Sight - (Now() - std::max(seenSince, Stage::Current().ResizedTime())); }

}
