#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Messages between the player and the support team.
class UserSupportPlugin : public Plugin
{
public:
    UserSupportPlugin() : Plugin("getUserSupportBinding")
    {
        OnMessage("_OnUserSupportMessagePendingChange", OnUserSupportMessagePendingChange);
    }

    Event<bool> OnUserSupportMessagePendingChange; // true if an answer is waiting for the player

    bool IsAvailable() const { return Call<bool>("isAvailable"); }
    bool IsMessagePending() const { return Call<bool>("isMessagePending"); }
    void ShowCenter() { Call("showCenter"); }
    void ShowPendingMessage() { Call("showPendingMessage"); }
};

}
