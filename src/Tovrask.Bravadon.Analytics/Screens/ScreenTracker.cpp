#include "Tovrask.Bravadon.Analytics/Screens/ScreenTracker.h"

#include "Tovrask.Bravadon.Controllers/Challenges/SocialArmyDraftStateController.h"

namespace Tovrask::Bravadon::Analytics
{

AnyScreenTracker::AnyScreenTracker(AnalyticsContext& analytics, ScreenStack::IStateBase& state)
    : AnalyticsTracker(analytics)
{
    // If OnCreate fails, OnCreated is not raised. The other events are then not observed, because some parts of the
    // screen may be missing.
    Observe(state.OnCreated,
        [this, &state]
        {
            ObserveCreatedState(state);
            AfterCreated();
        });
}

void AnyScreenTracker::ObserveCreatedState(ScreenStack::IStateBase& state)
{
    Observe(state.OnBroughtToFront, [this] { AfterBroughtToFront(); });
    Observe(state.OnSentToBack, [this] { AfterSentToBack(); });
    Observe(state.OnDestroyed, [this] { AfterDestroy(); });
}

// The id of a screen is the name of its class, often without "Controller" or "StateController" at the end. Only two
// screens have other ids.
std::string GetClassName(const ScreenStack::IStateBase& state)
{
    const std::string& id = state.Id();
    const bool hasIdOfBaseClass = dynamic_cast<const Controllers::SocialArmyDraftStateController*>(&state);
    if (hasIdOfBaseClass)
        return "SocialArmyDraftStateController";
    if (id == "CraftingState")
        return "GuildCraftingStateController";

    if (id.ends_with("Controller"))
        return id;
    if (id.ends_with("State"))
        return id + "Controller";
    return id + "StateController";
}

}
