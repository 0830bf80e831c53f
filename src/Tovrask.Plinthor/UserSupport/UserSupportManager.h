#pragma once

#include "Base/Event.h"

#include <optional>
#include <string>

namespace Tovrask::Nimbrel
{
class UserSupportPlugin;
}

namespace Tovrask::Plinthor
{

class UserSupportManager
{
public:
    explicit UserSupportManager(Nimbrel::UserSupportPlugin& plugin);

    Event<bool> OnSupportMessagePending;

    bool IsAvailable() const;
    bool IsMessagePending(); // true if an answer is waiting for the player
    void ShowCenter();
    void ShowPendingMessage();
    static void SendEventClick(std::string currentScreenId);

private:
    void PendingMessageChanged(bool isPending);

    Nimbrel::UserSupportPlugin& plugin;
    std::optional<bool> isMessagePending; // empty if the device must be asked
    Subscription pendingChanged;
};

}
