#include "Tovrask.Bravadon.Analytics/BravadonPerformanceTracker.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

constexpr int ScreenLayerIndex = 0; // The SDK asks for the layer of a screen, but the game has only this one.

}

BravadonPerformanceTracker::BravadonPerformanceTracker(AnalyticsContext& analytics)
    : AnalyticsTracker(analytics),
      performanceTracker(Context().ManagerFactory.AppTiming, Context().ManagerFactory.BigQueryManager,
          Context().ManagerFactory.Preferences, [this] { return CurrentQuality(); }),
      stackChanges(analytics.ScreenMachine.StackDelegates.Subscribe(this)),
      transitions(analytics.ScreenMachine.TransitionDelegates.Subscribe(this))
{
}

void BravadonPerformanceTracker::OnCurrentStateWillChange(
    const ScreenStack::StateStack&, ScreenStack::IStateBase* newState)
{
    if (!newState)
        return;

    Analytics().Try(std::source_location::current(),
        [&]
        {
            const std::string& screen = newState->Id();
            if (std::exchange(isStarting, false))
            {
                performanceTracker.TrackAppFinishedLoad(screen);
                performanceTracker.TrackPerformanceTest(CurrentQuality());
            }
            performanceTracker.ScreenWillChange(screen, ScreenLayerIndex);
        });
}

void BravadonPerformanceTracker::OnCurrentStateDidChange(
    const ScreenStack::StateStack&, ScreenStack::IStateBase* newState)
{
    if (newState)
        Analytics().Try(std::source_location::current(),
            [&] { performanceTracker.ScreenDidChange(newState->Id(), ScreenLayerIndex); });
}

void BravadonPerformanceTracker::OnTransitionInStarted(const ScreenStack::ScreenMachineTransition& transition)
{
    const auto loadTime = transition.LoadTime();
    if (!loadTime)
        return; // The next screen was already loaded.

    // An error of the performance tracker must not stop the transition.
    Analytics().Try(std::source_location::current(),
        [&] { performanceTracker.TrackScreenTransition(Need(transition.ToState()).Id(), *loadTime); });
}

std::string BravadonPerformanceTracker::CurrentQuality() const
{
    return GetSerializedValue(Player().Settings->Quality->QualitySettingsType);
}

}
