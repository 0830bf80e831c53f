#pragma once

#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Networking/GuildFortress/FortressSchema.h"

namespace Tovrask::Bravadon::Logic
{

struct BlacksmithArtifactData;
class ISocialBackendHandler;
class ISocialMessageHandler;

// The artifacts that the guild crafts together. Nothing is fetched unasked: whoever finds a cache empty asks again.
class GuildsBlacksmithHandler : public TaskOwner
{
public:
    template<class T>
    using Answer = Task<ApiCallResult<Ref<T>>>;

    GuildsBlacksmithHandler(ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler);

    Event<> ArmoryInfoUpdated; // or forgotten
    Ref<BackendConfigs::GuildBlacksmithBackendConfig> BlacksmithCachedConfig;
    Ref<Networking::GuildArmoryInfo> ArmoryCachedInfo;

    Answer<BackendConfigs::GuildBlacksmithBackendConfig> GetBlacksmithConfig();
    Answer<Networking::GuildArmoryInfo> GetArmoryInfo();
    Answer<Networking::GuildArtifactContributionResponse> SendArtifactContribution(
        std::string artifactId, int contributionAmount);
    // One for each artifact that can be crafted, in any week.
    static std::vector<BlacksmithArtifactData> GetGuildArtifactData(
        const Networking::GuildArmoryInfo& armory, const BackendConfigs::GuildBlacksmithBackendConfig& config);
    void Forget() { Update(nullptr); }

private:
    void Update(Ref<Networking::GuildArmoryInfo> armory);

    ISocialBackendHandler& apiHandler;
    int updates = 0; // An answer that was asked for before the last one may be another guild's.
    Subscription refreshes;
};

}
