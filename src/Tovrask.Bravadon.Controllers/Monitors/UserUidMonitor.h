#pragma once

#include "Base/Event.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Controllers
{

// Reports an error if the device's user id has changed. With another id, the backend would treat the player as somebody
// else.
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
