#pragma once

#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

// No screen begins with what should have been reset.
class ResetOnScreenChange : public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit ResetOnScreenChange(Logic::Resetter& resetter) : resetter(resetter) {}

    void OnTransitionOutStarted(const ScreenStack::ScreenMachineTransition&) override { resetter.TryReset(); }

private:
    Logic::Resetter& resetter;
};

}
