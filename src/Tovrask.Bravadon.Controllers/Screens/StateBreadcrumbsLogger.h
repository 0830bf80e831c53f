#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen whose id does not say enough in a crash report.
class IStateDisplayName
{
public:
    virtual ~IStateDisplayName() = default;

    virtual std::string DisplayName() const = 0;
};

std::string NameOfState(const ScreenStack::IStateBase& state); // that name, else its id

// Lets crash reports tell on which screens the player was.
class StateBreadcrumbsLogger : public ScreenStack::IStateStackDelegate
{
public:
    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;
};

}
