#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsRaidsDataMocker.h"

#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using BackendConfigs::GuildsRaidsBackendConfig;

GuildsRaidsDataMocker::GuildsRaidsDataMocker(const GuildsDataMocker& guilds, const GuildFortressDataMocker& fortresses)
    : guilds(guilds), fortresses(fortresses)
{
}

Ref<GuildsRaidsBackendConfig> GuildsRaidsDataMocker::CreateRaidsMockedConfig()
{
    const auto config = New<GuildsRaidsBackendConfig>();
    config->RaidWeekIndex = 1;
    config->StartDate = DateTime::UtcNow().AddMinutes(2);
    config->EndDate = DateTime::UtcNow().AddDays(3);
    config->ScoutPrice = 300;
    config->ArmySize = 10;
    config->NemesisPercentageBonus = 50;
    return config;
}

Ref<GuildRaidScoutResponse> GuildsRaidsDataMocker::Scout(
    std::vector<std::string> guildIds, const FortressOf& fortressOf)
{
    FixedPoint::Random random = NewRandom();
    const auto response = New<GuildRaidScoutResponse>();
    for (const std::string& guildId : TakeRandomElements(std::move(guildIds), 2, random))
    {
        const Ref<GuildFortressInfo> fortress = fortressOf(guildId);
        const auto candidate = New<GuildRaidCandidate>();
        candidate->TargetFortress->GuildInfoBase = fortress->GuildInfoBase;
        candidate->TargetFortress->StashInfo = fortress->StashInfo;
        candidate->TargetFortress->CurrentLevel = fortress->CurrentLevel;
        candidate->TargetFortress->DefensesInfoList = fortress->DefensesInfoList;
        candidate->IsNemesis = response->RaidCandidates.empty() && random.NextDouble() > 0.5;
        response->RaidCandidates.Add(candidate);
    }
    return response;
}

Ref<GuildRaidDaysEndedResponse> GuildsRaidsDataMocker::CreateRaidEndInfo(Ref<GuildFortressStashInfo> stash)
{
    const auto response = New<GuildRaidDaysEndedResponse>();
    response->StashInfo = std::move(stash);
    response->SoftCurrencyBonus = 2500;
    response->PremiumCurrencyBonus = 300;
    return response;
}

Ref<GuildRaidScoutResponse> GuildsRaidsDataMocker::GetMockedScoutData() const
{
    std::vector<std::string> others;
    for (const GuildsDataMocker::Guild& guild : guilds.MockedGuilds)
    {
        if (guild != guilds.PlayerGuild())
            others.push_back(guild->BaseInfo->GuildId);
    }
    return Scout(others, [this](const std::string& guildId) { return fortresses.GetMockedFortressInfo(guildId); });
}

Ref<GuildRaidDaysEndedResponse> GuildsRaidsDataMocker::GetRaidEndInfo() const
{
    if (!guilds.IsUserInGuild())
        return nullptr;
    return CreateRaidEndInfo(fortresses.GetMockedFortressStashInfo(guilds.GetCurrentUserGuildId()));
}

Ref<GuildRaidsClaimStashData> GuildsRaidsDataMocker::TryClaimStash()
{
    if (!guilds.IsUserInGuild())
        return nullptr;
    const bool isFirstClaim = stashesClaimed.insert(config->RaidWeekIndex).second;
    if (!isFirstClaim)
        return nullptr;

    const auto claim = New<GuildRaidsClaimStashData>();
    claim->StashInfo = fortresses.GetMockedFortressStashInfo(guilds.GetCurrentUserGuildId());
    return claim;
}

GuildQuestsDataMocker::GuildQuestsDataMocker(const GuildsDataMocker& guilds, const GuildFortressDataMocker& fortresses)
    : guilds(guilds), fortresses(fortresses)
{
}

bool GuildQuestsDataMocker::TryClaimQuest(const GuildQuestClaim& claim)
{
    const Ref<GuildFortressStashInfo> stash = fortresses.GetMockedFortressStashInfo(guilds.GetCurrentUserGuildId());
    if (!stash)
        return false;
    const bool isFirstClaim = claimedQuests.insert(claim.QuestId).second;
    if (!isFirstClaim)
        return false;

    stash->PremiumCurrencyAmount += claim.PremiumCurrencyAmount;
    stash->SoftCurrencyAmount += claim.SoftCurrencyAmount;
    return true;
}

}
