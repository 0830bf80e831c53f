#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Logic
{

class ISocialMessageHandler;
class UserContext;

// Fetches and caches the data of the guild's fortress. If a cached value is null, the caller must fetch it again.
class GuildsFortressHandler : public TaskOwner
{
public:
    template<class T>
    using Answer = Task<ApiCallResult<Ref<T>>>;

    GuildsFortressHandler(
        const UserContext& user, ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler);

    Event<> FortressInfoUpdated; // also raised by Forget
    Ref<BackendConfigs::GuildsFortressBackendConfig> FortressCachedConfig;
    Ref<Networking::GuildFortressInfo> FortressCachedInfo;

    Answer<BackendConfigs::GuildsFortressBackendConfig> GetFortressConfig();
    Answer<Networking::GuildFortressInfo> GetFortressInfo(std::string guildId);
    Answer<Networking::GuildFortressStashInfo> GetFortressStash(const std::string& guildId);
    Answer<Networking::GuildFortressDefense> GetFortressDefense(
        const std::string& guildId, const std::string& socialId);
    Task<ApiCallResult<>> SetFortressDefense(Ref<Data::ArmyData> defenseArmy);
    Answer<Networking::GuildFortressDonationResponse> SendFortressDonation(int runesAmount);
    Answer<Networking::GuildQuestClaimRequestResult> ClaimQuest(GuildQuestClaim claim);
    void Forget() { ReplaceCachedInfo(nullptr); }

private:
    void ReplaceCachedInfo(Ref<Networking::GuildFortressInfo> fortress);

    const UserContext& user;
    ISocialBackendHandler& apiHandler;
    // Number of updates so far. If this number changes during a request, the answer is not cached, because the answer
    // may be outdated.
    int updates = 0;
    Subscription refreshes;
};

}
