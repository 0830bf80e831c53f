#pragma once

#include "Base/Event.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Controllers
{

// Reports when the device's user id is no longer the one that it was: the backend would take the player for another.
class UserUidMonitor : public ScreenStack::IStateStackDelegate
{
public:
    explicit UserUidMonitor(std::function<std::string()> getCurrentUid);

    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*) override
    {
        CheckForUidChange();
    }

private:
    void CheckForUidChange();

    const std::function<std::string()> getCurrentUid;
    Plinthor::Preferences preferences;
    Subscription resumed;
};

}
