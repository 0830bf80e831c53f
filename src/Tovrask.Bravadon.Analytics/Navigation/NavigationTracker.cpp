#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

const char* GetButtonText(Data::NavigationButtonType button)
{
    switch (button)
    {
    case Data::NavigationButtonType::Quest:
        return "quests";
    case Data::NavigationButtonType::Shop:
        return "store";
    case Data::NavigationButtonType::Battle:
        return "battle";
    case Data::NavigationButtonType::Guild:
        return "social";
    case Data::NavigationButtonType::Leagues:
        return "leagues";
    }
    throw ArgumentException("Analytics has no name for this button.", "button");
}

class NavigationTracker : public AnalyticsTracker
{
public:
    explicit NavigationTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Observe(Need(Context().NavigationController).UiView().OnButtonClicked,
            [this](Data::NavigationButtonType button)
            {
                PostIfActive("navigation-info", "button-click",
                    {.p1 = Need(Analytics().ScreenMachine.CurrentState()).Id(), .p2 = GetButtonText(button)});
            });
    }
};

}

std::unique_ptr<AnalyticsTracker> NewNavigationTracker(AnalyticsContext& analytics)
{
    return std::make_unique<NavigationTracker>(analytics);
}

}
