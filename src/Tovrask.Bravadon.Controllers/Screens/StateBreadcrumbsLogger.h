#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Controllers
{

// Implemented by screens whose id is not clear enough in a crash report.
class IStateDisplayName
{
public:
    virtual ~IStateDisplayName() = default;

    virtual std::string DisplayName() const = 0;
};

std::string NameOfState(const ScreenStack::IStateBase& state); // Returns the display name, or the id if there is none.

// Adds the player's last screens to crash reports.
class StateBreadcrumbsLogger : public ScreenStack::IStateStackDelegate
{
public:
    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;
};

}
