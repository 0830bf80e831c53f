/*
 * Passes support requests on to the plugin and caches whether an answer is pending. The cache is
 * filled by the first query or by the plugin's change event, and opening a support screen empties
 * it.
 */
#include "Tovrask.Plinthor/UserSupport/UserSupportManager.h"

#include "Tovrask.Nimbrel/UserSupportPlugin.h"
#include "Tovrask.Plinthor/Analytics/SdkEvents.h"

namespace Tovrask::Plinthor
{

UserSupportManager::UserSupportManager(Nimbrel::UserSupportPlugin& plugin)
    : plugin(plugin),
      pendingChanged(
          plugin.OnUserSupportMessagePendingChange.Subscribe(this, &UserSupportManager::PendingMessageChanged))
{
}

bool UserSupportManager::IsAvailable() const { return plugin.IsAvailable(); }

bool UserSupportManager::IsMessagePending()
{
    if (!isMessagePending) // There is no cached answer.
        isMessagePending = plugin.IsMessagePending();
    return *isMessagePending;
}

void UserSupportManager::ShowCenter()
{
    // The player can read messages there, so the next query must ask the plugin again.
    isMessagePending.reset();
    plugin.ShowCenter();
}

void UserSupportManager::ShowPendingMessage()
{
    isMessagePending.reset();
    plugin.ShowPendingMessage();
}

void UserSupportManager::SendEventClick(std::string currentScreenId)
{
    AppFeaturesSupportClick{.CurrentScreenId = std::move(currentScreenId)}.Post();
}

void UserSupportManager::PendingMessageChanged(bool isPending)
{
    // Stored before raising, so that a handler calling IsMessagePending gets the new value.
    isMessagePending = isPending;
    OnSupportMessagePending.Raise(isPending);
}

}
