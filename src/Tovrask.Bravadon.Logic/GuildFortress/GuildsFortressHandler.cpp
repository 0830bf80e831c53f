#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

GuildsFortressHandler::GuildsFortressHandler(
    const UserContext& user, ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler)
    : user(user),
      apiHandler(apiHandler),
      refreshes(messageHandler.On(MessageTypes::RefreshGuildFortress).Subscribe([this] { Forget(); }))
{
}

GuildsFortressHandler::Answer<BackendConfigs::GuildsFortressBackendConfig> GuildsFortressHandler::GetFortressConfig()
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.GetFortressConfig());
    const bool isFortressClosed = result.Response && result.Response->FortressUpgrades.empty();
    if (isFortressClosed)
        co_return {ApiCallResultType::Error}; // not cached, because the fortress may open while the game is running
    if (result.Response)
        FortressCachedConfig = result.Response;
    co_return result;
}

GuildsFortressHandler::Answer<GuildFortressInfo> GuildsFortressHandler::GetFortressInfo(std::string guildId)
{
    const int updatesBefore = updates;
    const auto result = co_await HandleApiCallExceptions(apiHandler.GetFortressInfo(guildId));
    const bool isOutdated = updates != updatesBefore;
    if (result.Response && !isOutdated)
        FortressCachedInfo = result.Response;
    co_return result;
}

GuildsFortressHandler::Answer<GuildFortressStashInfo> GuildsFortressHandler::GetFortressStash(
    const std::string& guildId)
{
    return HandleApiCallExceptions(apiHandler.GetFortressStash(guildId));
}

GuildsFortressHandler::Answer<GuildFortressDefense> GuildsFortressHandler::GetFortressDefense(
    const std::string& guildId, const std::string& socialId)
{
    return HandleApiCallExceptions(apiHandler.GetFortressDefense(guildId, socialId));
}

Task<ApiCallResult<>> GuildsFortressHandler::SetFortressDefense(Ref<Data::ArmyData> defenseArmy)
{
    const Ref<Data::ArmyData> sent = Clone(defenseArmy);
    sent->ClearHeroArtifacts(); // The hero's own artifacts take none of the defence's slots, so they are not sent.
    const auto result =
        co_await HandleApiCallExceptions(apiHandler.SetFortressDefense(ToSchema<ArmySchema>(sent.Get())));
    // The saved army may contain the hero's own artifacts. They are removed before the army is edited or sent.
    if (result.IsSuccess())
        SaveFortressDefenseCache(*user.CurrentPlayer(), defenseArmy);
    co_return result;
}

GuildsFortressHandler::Answer<GuildFortressDonationResponse> GuildsFortressHandler::SendFortressDonation(
    int runesAmount)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.SendFortressDonation(runesAmount));
    // Without an answer, the cached fortress is cleared, because the server may still have added the runes.
    ReplaceCachedInfo(result.Response ? result.Response->FortressInfo : nullptr);
    co_return result;
}

GuildsFortressHandler::Answer<GuildQuestClaimRequestResult> GuildsFortressHandler::ClaimQuest(GuildQuestClaim claim)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.ClaimGuildQuest(claim));
    // The quest has given the fortress runes, so the cached fortress is outdated. If the answer does not contain the
    // new fortress, the cache is cleared.
    if (result.Response && result.Response->IsSuccess())
        ReplaceCachedInfo(result.Response->Data ? result.Response->Data->FortressInfo : nullptr);
    co_return result;
}

void GuildsFortressHandler::ReplaceCachedInfo(Ref<GuildFortressInfo> fortress)
{
    ++updates;
    FortressCachedInfo = std::move(fortress);
    FortressInfoUpdated.Raise();
}

}
