#pragma once

#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

// When another screen has come, the backend gets the player: every half hour, and sooner when it was asked for.
class BackupOnScreenChange : public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit BackupOnScreenChange(Logic::UserStateHandler& handler) : handler(handler) {}

    void OnTransitionInCompleted(const ScreenStack::ScreenMachineTransition&) override
    {
        backup = MainLoop::After({}, // The screen's first picture has work of its own.
            [this]
            {
                handler.TrySendUserData();
                handler.SendScheduledUserData();
            });
    }

private:
    Logic::UserStateHandler& handler;
    Base::Timer backup;
};

}
