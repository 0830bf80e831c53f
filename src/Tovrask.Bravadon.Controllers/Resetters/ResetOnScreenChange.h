#pragma once

#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

// Runs all due resets at the start of each screen change, so that the next screen does not show outdated contents.
class ResetOnScreenChange : public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit ResetOnScreenChange(Logic::Resetter& resetter) : resetter(resetter) {}

    void OnTransitionOutStarted(const ScreenStack::ScreenMachineTransition&) override { resetter.TryReset(); }

private:
    Logic::Resetter& resetter;
};

}
