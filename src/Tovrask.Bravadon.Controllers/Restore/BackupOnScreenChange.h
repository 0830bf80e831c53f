#pragma once

#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

// Sends the player's data to the backend after a screen change: every half hour, and sooner if that was requested.
class BackupOnScreenChange : public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit BackupOnScreenChange(Logic::UserStateHandler& handler) : handler(handler) {}

    void OnTransitionInCompleted(const ScreenStack::ScreenMachineTransition&) override
    {
        // The first frame of a screen already takes long, so the data is sent in the next frame.
        backup = MainLoop::After(/*time=*/{},
            [this]
            {
                handler.TrySendUserData();       // at most every half hour
                handler.SendScheduledUserData(); // only if sending was requested before
            });
    }

private:
    Logic::UserStateHandler& handler;
    Base::Timer backup;
};

}
