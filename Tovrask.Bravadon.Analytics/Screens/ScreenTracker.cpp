#include "Tovrask.Bravadon.Analytics/Screens/ScreenTracker.h"

namespace Tovrask::Bravadon::Analytics
{

AnyScreenTracker::AnyScreenTracker(AnalyticsContext& analytics, ScreenStack::IStateBase& state)
    : AnalyticsTracker(analytics)
{
    Observe(state.OnCreated, [this] { AfterCreated(); });
    Observe(state.OnBroughtToFront, [this] { AfterBroughtToFront(); });
    Observe(state.OnSentToBack, [this] { AfterSentToBack(); });
    Observe(state.OnDestroyed, [this] { AfterDestroy(); });
}

std::string GetClassName(const ScreenStack::IStateBase& state) { return state.Id() + "Controller"; }

}
