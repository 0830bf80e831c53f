#include "Tovrask.Bravadon.Analytics/Screens/ScreenTracker.h"

#include "Tovrask.Bravadon.Controllers/Challenges/SocialArmyDraftStateController.h"

namespace Tovrask::Bravadon::Analytics
{

AnyScreenTracker::AnyScreenTracker(AnalyticsContext& analytics, ScreenStack::IStateBase& state)
    : AnalyticsTracker(analytics)
{
    // OnCreated is not raised if OnCreate has failed. Such a screen is never reported, because some of its parts may be
    // missing.
    Observe(state.OnCreated,
        [this, &state]
        {
            Follow(state);
            AfterCreated();
        });
}

void AnyScreenTracker::Follow(ScreenStack::IStateBase& createdState)
{
    Observe(createdState.OnBroughtToFront, [this] { AfterBroughtToFront(); });
    Observe(createdState.OnSentToBack, [this] { AfterSentToBack(); });
    Observe(createdState.OnDestroyed, [this] { AfterDestroy(); });
}

// Nearly all ids are the class name without "Controller".
std::string GetClassName(const ScreenStack::IStateBase& state)
{
    const std::string& id = state.Id();
    // This screen has the same id as its base class, ArmyDraftStateController.
    if (dynamic_cast<const Controllers::SocialArmyDraftStateController*>(&state))
        return "SocialArmyDraftStateController";
    if (id == "CraftingState")
        return "GuildCraftingStateController";
    if (id.ends_with("Controller"))
        return id;
    return id + (id.ends_with("State") ? "Controller" : "StateController");
}

}
