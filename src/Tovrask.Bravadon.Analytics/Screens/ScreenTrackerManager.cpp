#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerManager.h"

#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Analytics
{

ScreenTrackerManager::ScreenTrackerManager(AnalyticsContext& analytics)
    : AnalyticsTracker(analytics),
      tutorialFlowTracker(analytics),
      avatarUnlockTracker(analytics),
      stackChanges(analytics.ScreenMachine.StackDelegates.Subscribe(this))
{
    analytics.TutorialFlow = &tutorialFlowTracker;
    // The start-up screen was created before this object, so its tracker cannot wait for OnCreated.
    ScreenStack::IStateBase* const startup = analytics.ScreenMachine.CurrentState();
    if (AnyScreenTracker* const tracker = StartTrackingState(startup))
        tracker->ObserveCreatedState(*startup);
}

void ScreenTrackerManager::OnCurrentStateWillChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState)
{
    StartTrackingState(newState);
    Analytics().Try(std::source_location::current(), [this] { avatarUnlockTracker.ScreenWasChanged(); });
}

void ScreenTrackerManager::OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase*)
{
    std::erase_if(trackingStates, [&](const TrackedState& tracked) { return !stateStack.Contains(tracked.state); });
}

AnyScreenTracker* ScreenTrackerManager::StartTrackingState(ScreenStack::IStateBase* newState)
{
    // A screen that comes to the front again already has its tracker.
    if (!newState || IsTrackingState(newState))
        return nullptr;

    std::unique_ptr<AnyScreenTracker> tracker;
    Analytics().Try(std::source_location::current(), [&] { tracker = table.TryMake(Analytics(), *newState); });
    if (!tracker)
        return nullptr; // Not every screen is tracked.

    trackingStates.push_back({newState, std::move(tracker)});
    return trackingStates.back().tracker.get();
}

bool ScreenTrackerManager::IsTrackingState(const ScreenStack::IStateBase* state) const
{
    return std::ranges::any_of(trackingStates, [=](const TrackedState& tracked) { return tracked.state == state; });
}

}
