#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Talks between the player and the people who help.
class UserSupportPlugin : public Plugin
{
public:
    UserSupportPlugin() : Plugin("getUserSupportBinding")
    {
        OnMessage("_OnUserSupportMessagePendingChange", OnUserSupportMessagePendingChange);
    }

    Event<bool> OnUserSupportMessagePendingChange; // An answer waits.

    bool IsAvailable() const { return Call<bool>("isAvailable"); }
    bool IsMessagePending() const { return Call<bool>("isMessagePending"); }
    void ShowCenter() { Call("showCenter"); }
    void ShowPendingMessage() { Call("showPendingMessage"); }
};

}
