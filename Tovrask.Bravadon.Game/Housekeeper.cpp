#include "Tovrask.Bravadon.Game/Housekeeper.h"

#include "Host/Platform.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <QtQml/QQmlEngine>

#include <malloc.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr double LeastRest = 0.35;       // seconds. Until then the new screen still moves in.
constexpr double LeastInterval = 15;     // seconds. Less than a screen a second opens, and Qt waits for about thirty.
constexpr double LeastTrimInterval = 60; // seconds

}

Housekeeper::Housekeeper(Host::Platform& platform, ScreenStack::ScreenMachine& screenMachine, QQmlEngine& engine)
    : input(platform.input),
      screenMachine(screenMachine),
      engine(engine),
      frames(platform.frames.During(Host::FrameStage::Render).Subscribe(this, &Housekeeper::Step))
{
}

void Housekeeper::Step(const Host::Frame& frame)
{
    const bool isChanging = !screenMachine.PendingTransitions().empty();
    hasNewScreen |= isChanging;
    secondsSinceLast += frame.unscaledDuration;
    secondsSinceTrim += frame.unscaledDuration;
    secondsOfRest = isChanging || input.IsTouched() ? 0 : secondsOfRest + frame.unscaledDuration;
    if (!hasNewScreen || secondsOfRest < LeastRest)
        return;

    if (secondsSinceTrim >= LeastTrimInterval) // Both take about ten milliseconds, so each has a frame of its own.
    {
        secondsSinceTrim = 0;
        malloc_trim(0); // Over an evening, gaps between what is still in use would add up.
    }
    else if (secondsSinceLast >= LeastInterval)
    {
        hasNewScreen = false;
        secondsSinceLast = 0;
        engine.collectGarbage();
    }
}

}
