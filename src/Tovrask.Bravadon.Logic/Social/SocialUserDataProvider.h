#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"
#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Logic
{

class ISocialBackendHandler;
class ISocialMessageHandler;

// The player's own data on the social server.
class SocialUserDataProvider : public TaskOwner
{
public:
    SocialUserDataProvider(
        ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler, const SocialIdentity& identity);

    // Both events are raised in this order, after each fetch that has found the player.
    Event<> OnUserDataInitialized;
    Event<Ref<Networking::SocialUserData>> OnSyncUserData;

    std::string GetUserSocialId() const { return identity.SocialId(); }
    const Ref<BackendConfigs::SocialDataBackendConfig>& GetConfig() const { return identity.Config; }
    bool IsLoaded() const { return cachedData != nullptr; }
    // Returns null before the first answer, or if the server has no data of the player.
    const Ref<Networking::SocialUserData>& GetData() const { return cachedData; }

    // These functions repeat the request until the server has answered.
    void FetchAsync() { fetch.Start(); }
    Task<> Fetch() { return fetch.RepeatUntilDone(); }
    Task<> TryFetch() { return fetch.RepeatOnce(); } // waits only for the first attempt

    bool AreFriendsRequestsEnabled() const { return cachedData && !cachedData->Settings->DisableFriendRequests; }
    void SetAllowFriendRequests(bool allowRequests);

private:
    Task<bool> AskForData();

    ISocialBackendHandler& apiHandler;
    ISocialMessageHandler& messageHandler;
    const SocialIdentity& identity;
    Ref<Networking::SocialUserData> cachedData;
    RetryingFetch fetch{[this] { return AskForData(); }};
    Subscription refreshes;
};

}
