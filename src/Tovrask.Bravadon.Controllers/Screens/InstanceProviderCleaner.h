#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Frees the views of battles after a tournament, and the views of the home screen when the board opens.
class InstanceProviderCleaner : public ScreenStack::IStateStackDelegate
{
public:
    explicit InstanceProviderCleaner(Controllers::Context& context) : context(context) {}

    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState) override;

private:
    Controllers::Context& context;
};

}
