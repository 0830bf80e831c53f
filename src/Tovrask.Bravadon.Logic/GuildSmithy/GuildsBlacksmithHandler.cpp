#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"

#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildArtifactGrid.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

GuildsBlacksmithHandler::GuildsBlacksmithHandler(
    ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler)
    : apiHandler(apiHandler),
      refreshes(messageHandler.On(MessageTypes::RefreshBlacksmithArmory).Subscribe([this] { Forget(); }))
{
}

GuildsBlacksmithHandler::Answer<BackendConfigs::GuildBlacksmithBackendConfig>
GuildsBlacksmithHandler::GetBlacksmithConfig()
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.GetBlacksmithConfig());
    if (result.Response)
        BlacksmithCachedConfig = result.Response;
    co_return result;
}

GuildsBlacksmithHandler::Answer<GuildArmoryInfo> GuildsBlacksmithHandler::GetArmoryInfo()
{
    const int updatesBefore = updates;
    const auto result = co_await HandleApiCallExceptions(apiHandler.GetArmoryInfo());
    const bool isOutdated = updates != updatesBefore;
    if (result.Response && !isOutdated)
        ArmoryCachedInfo = result.Response;
    co_return result;
}

GuildsBlacksmithHandler::Answer<GuildArtifactContributionResponse> GuildsBlacksmithHandler::SendArtifactContribution(
    std::string artifactId, int contributionAmount)
{
    const auto result =
        co_await HandleApiCallExceptions(apiHandler.SendArtifactContribution(artifactId, contributionAmount));
    // Without an answer, the cached armory is cleared, because the server may still have added the runes.
    ReplaceCachedInfo(result.Response);
    co_return result;
}

std::vector<BlacksmithArtifactData> GuildsBlacksmithHandler::GetGuildArtifactData(
    const GuildArmoryInfo& armory, const BackendConfigs::GuildBlacksmithBackendConfig& config)
{
    std::vector<BlacksmithArtifactData> artifacts;
    for (const auto& crafting : config.WeeklyArtifactCraftList)
    {
        const auto progress = std::ranges::find_if(
            armory.GuildArtifacts, [&](const auto& info) { return info->ArtifactId == crafting->ArtifactId; });
        artifacts.push_back({progress == armory.GuildArtifacts.end() ? nullptr : *progress, crafting});
    }
    return artifacts;
}

void GuildsBlacksmithHandler::ReplaceCachedInfo(Ref<GuildArmoryInfo> armory)
{
    ++updates;
    ArmoryCachedInfo = std::move(armory);
    ArmoryInfoUpdated.Raise();
}

}
