#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Plinthor/PerformanceTracker/PerformanceTracker.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"
#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Analytics
{

// Tells the SDK's tracker what happens on the screen. It is made while the start-up screen is there.
class BravadonPerformanceTracker : public AnalyticsTracker,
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
    bool isStarting = true; // The next screen is the first one after the start.
    Subscription stackChanges;
    Subscription transitions;
};

}
