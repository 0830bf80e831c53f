#pragma once

#include "Tovrask.Bravadon.Analytics/Avatars/AvatarUnlockTracker.h"
#include "Tovrask.Bravadon.Analytics/Onboarding/TutorialFlowTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Analytics
{

// Creates the tracker of each screen just before the screen is created, and deletes the tracker when the screen has
// left the stack.
class ScreenTrackerManager : public AnalyticsTracker, public ScreenStack::IStateStackDelegate
{
public:
    explicit ScreenTrackerManager(AnalyticsContext& analytics);

    void OnCurrentStateWillChange(
        const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;
    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;

private:
    struct TrackedState
    {
        const ScreenStack::IStateBase* state;
        std::unique_ptr<AnyScreenTracker> tracker;
    };

    // Returns the new tracker, or null if no tracker was created.
    AnyScreenTracker* StartTrackingState(ScreenStack::IStateBase* newState);
    bool IsTrackingState(const ScreenStack::IStateBase* state) const;

    TutorialFlowTracker tutorialFlowTracker;
    AvatarUnlockTracker avatarUnlockTracker;
    const ScreenTrackerTable table;
    std::vector<TrackedState> trackingStates;
    Subscription stackChanges;
};

}
