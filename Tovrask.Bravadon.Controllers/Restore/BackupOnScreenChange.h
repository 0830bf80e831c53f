#pragma once

#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

// When a screen has gone, the backend gets the player: every half hour, and sooner when a rule has asked for it.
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
