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

// Adds a tab bar to each screen that has a tab. Each TabFamily has its own bar.
class TabNavigationController : public ScreenStack::IStateStackDelegate
{
public:
    TabNavigationController(
        Context& context, ScreenStack::ScreenMachine& screenMachine, const AssetBundles::ViewTemplate& barTemplate);
    ~TabNavigationController() override;

    void UpdateNotifications(); // updates all existing bars

    // Moves the bar before the screens change. Otherwise, it would be destroyed with the old screen.
    void OnCurrentStateWillChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState) override;

private:
    void FollowSocial(Logic::SocialContext& social);

    std::map<TabFamily, std::unique_ptr<BaseNavigationController>> families;
    Subscription screenChanges;
    Subscriptions socialSubscriptions;
};

}
