#include "Tovrask.Bravadon.Game/Housekeeper.h"

#include "Host.Qt/Timelines/Director.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <QtQml/QQmlEngine>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr double LeastRest = 0.35; // seconds; before that, the new screen is still sliding in
constexpr double LongRest = 1.5;   // seconds; players who drag or tap do not pause for so long
// After this many new screens, a rest of LeastRest is enough. After about thirty screens, Qt itself would collect
// garbage, mostly while a screen opens.
constexpr int MostScreens = 12;
constexpr double LeastCollectionInterval = 15; // seconds
constexpr double LeastTrimInterval = 60;       // seconds

bool Moves(const Host::Director* timeline)
{
    return timeline->IsPlaying() && timeline->endMode != Host::Director::Loop &&
           timeline->Time() < timeline->Duration();
}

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
    UpdateCounters(frame.unscaledDuration);
    if (!IsDue())
        return;
    if (!IsDelayAcceptable())
    {
        secondsOfRest -= LeastRest; // Checks again after LeastRest seconds.
        return;
    }

    // Each of these calls takes about ten milliseconds, so they run in different frames.
    if (secondsSinceTrim >= LeastTrimInterval)
        ReturnFreeMemory();
    else
        CollectGarbage();
}

// Without this call, gaps between used blocks of memory would add up over an evening.
void Housekeeper::ReturnFreeMemory()
{
    secondsSinceTrim = 0;
#ifdef __GLIBC__
    malloc_trim(/*pad=*/0);
#endif
}

void Housekeeper::CollectGarbage()
{
    newScreens = 0;
    secondsSinceCollection = 0;
    engine.collectGarbage();
}

void Housekeeper::UpdateCounters(double frameSeconds)
{
    secondsSinceCollection += frameSeconds;
    secondsSinceTrim += frameSeconds;
    secondsOfRest += frameSeconds;

    const ScreenStack::IStateBase* const screen = screenMachine.CurrentState();
    if (screen && screen != lastScreen)
    {
        lastScreen = screen;
        ++newScreens;
        secondsOfRest = 0;
    }
    if (!screenMachine.PendingTransitions().empty() || input.IsTouched())
        secondsOfRest = 0;
}

bool Housekeeper::IsDue() const
{
    if (newScreens >= MostScreens) // Qt itself would soon collect garbage, so this class cannot wait for a long rest.
        return secondsOfRest >= LeastRest;

    const bool hasIntervalPassed =
        secondsSinceTrim >= LeastTrimInterval || secondsSinceCollection >= LeastCollectionInterval;
    return newScreens > 0 && secondsOfRest >= LongRest && hasIntervalPassed;
}

bool Housekeeper::IsDelayAcceptable() const
{
    if (dynamic_cast<const Controllers::BattleStateController*>(screenMachine.RootState()))
        return false; // In a battle, something always moves.
    if (newScreens >= MostScreens)
        return true; // Qt itself would soon collect garbage while a screen opens. A delay now is less visible.

    auto* view = dynamic_cast<Host::SceneObject*>(Need(screenMachine.CurrentState()).BaseUiView());
    return !view || std::ranges::none_of(view->FindAll<Host::Director>(), Moves);
}

}
