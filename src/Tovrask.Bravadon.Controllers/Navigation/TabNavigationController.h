#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Logic
{
class SocialContext;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

class BaseNavigationController;

// Gives each screen that has a tab the bar of its family.
class TabNavigationController : public ScreenStack::IStateStackDelegate
{
public:
    TabNavigationController(
        Context& context, ScreenStack::ScreenMachine& screenMachine, const AssetBundles::ViewTemplate& barTemplate);
    ~TabNavigationController() override;

    void UpdateNotifications(); // of all bars that are there

    // Before the change: the screen that leaves would take the bar along.
    void OnCurrentStateWillChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState) override;

private:
    void FollowSocial(Logic::SocialContext& social);

    std::map<TabFamily, std::unique_ptr<BaseNavigationController>> families;
    Subscription screenChanges;
    Subscriptions socialNews;
};

}
