#pragma once

#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Networking/GuildFortress/FortressSchema.h"

namespace Tovrask::Bravadon::Logic
{

struct BlacksmithArtifactData;
class ISocialBackendHandler;
class ISocialMessageHandler;

// Fetches and caches the artifacts that the guild crafts together. If a cached value is null, the caller must fetch it
// again.
class GuildsBlacksmithHandler : public TaskOwner
{
public:
    template<class T>
    using Answer = Task<ApiCallResult<Ref<T>>>;

    GuildsBlacksmithHandler(ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler);

    Event<> ArmoryInfoUpdated; // also raised by Forget
    Ref<BackendConfigs::GuildBlacksmithBackendConfig> BlacksmithCachedConfig;
    Ref<Networking::GuildArmoryInfo> ArmoryCachedInfo;

    Answer<BackendConfigs::GuildBlacksmithBackendConfig> GetBlacksmithConfig();
    Answer<Networking::GuildArmoryInfo> GetArmoryInfo();
    Answer<Networking::GuildArtifactContributionResponse> SendArtifactContribution(
        std::string artifactId, int contributionAmount);
    // Returns an entry for every artifact that can be crafted now or from a later week on.
    static std::vector<BlacksmithArtifactData> GetGuildArtifactData(
        const Networking::GuildArmoryInfo& armory, const BackendConfigs::GuildBlacksmithBackendConfig& config);
    void Forget() { ReplaceCachedInfo(nullptr); }

private:
    void ReplaceCachedInfo(Ref<Networking::GuildArmoryInfo> armory);

    ISocialBackendHandler& apiHandler;
    // Number of updates so far. If this number changes during a request, the answer is not cached, because the answer
    // may be outdated.
    int updates = 0;
    Subscription refreshes;
};

}
