#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Plinthor/PerformanceTracker/PerformanceTracker.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"
#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Analytics
{

// Reports screen changes to the SDK's performance tracker. Created while the start-up screen is shown.
class BravadonPerformanceTracker
    : public AnalyticsTracker,
      public ScreenStack::IStateStackDelegate,
      public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit BravadonPerformanceTracker(AnalyticsContext& analytics);

    void OnCurrentStateWillChange(
        const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;
    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;
    void OnTransitionInStarted(const ScreenStack::ScreenMachineTransition& transition) override;

private:
    std::string CurrentQuality() const; // "low", "medium" or "high"

    Plinthor::PerformanceTracker::PerformanceTracker performanceTracker;
    bool isStarting = true; // true until a screen follows the start-up screen
    Subscription stackChanges;
    Subscription transitions;
};

}
