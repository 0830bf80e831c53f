#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"
#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Logic
{

class ISocialBackendHandler;
class ISocialMessageHandler;

// The player as the social server knows them.
class SocialUserDataProvider : public TaskOwner
{
public:
    SocialUserDataProvider(
        ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler, const SocialIdentity& identity);

    // Both after every fetch that has found the player, in this order.
    Event<> OnUserDataInitialized;
    Event<Ref<Networking::SocialUserData>> OnSyncUserData;

    std::string GetUserSocialId() const { return identity.SocialId(); }
    const Ref<BackendConfigs::SocialDataBackendConfig>& GetConfig() const { return identity.Config; }
    bool IsLoaded() const { return cachedData != nullptr; }
    const Ref<Networking::SocialUserData>& GetData() const
    {
        return cachedData;
    } // Null while the server does not know them.

    // Each asks until it has an answer.
    void FetchAsync() { fetch.Join(); }
    Task<> Fetch() { return fetch.RepeatUntilDone(); }
    Task<> TryFetch() { return fetch.RepeatOnce(); } // But this waits for the first attempt only.

    bool AreFriendsRequestsEnabled() const { return cachedData && !cachedData->Settings->DisableFriendRequests; }
    void SetAllowFriendRequests(bool allowRequests);

private:
    Task<bool> Ask();

    ISocialBackendHandler& apiHandler;
    ISocialMessageHandler& messageHandler;
    const SocialIdentity& identity;
    Ref<Networking::SocialUserData> cachedData;
    RetryingFetch fetch{[this] { return Ask(); }};
    Subscription refreshes;
};

}
