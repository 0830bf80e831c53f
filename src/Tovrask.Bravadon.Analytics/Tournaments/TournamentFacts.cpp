#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentFacts.h"

#include "Tovrask.Bravadon.Analytics/Events/EventAnalyticHelper.h"
#include "Tovrask.Bravadon.Analytics/Friends/FriendEvents.h"
#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"
#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentHandler.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Analytics
{

TournamentKind GetTournamentKind(const Controllers::Context& context)
{
    const Data::TournamentData& tournament = GetCurrentTournament(context);
    if (tournament.Parameters->IsSocial)
        return TournamentKind::Social;

    const auto config = context.Application.Tournament.ConfigurationProvider.GetConfig(tournament);
    if (config->CatalogEntry.IsOfGuilds())
        return TournamentKind::Guild;
    return Logic::IsEventTournament(tournament) ? TournamentKind::Event : TournamentKind::Classic;
}

const Data::TournamentData& GetCurrentTournament(const Controllers::Context& context)
{
    return Need(context.User.CurrentPlayer()->CurrentTournament()); // kept alive by the player's data
}

std::optional<std::string> GetCurrentBattleText(const Controllers::Context& context)
{
    const Ref<Data::TournamentData> tournament = context.User.CurrentPlayer()->CurrentTournament();
    return tournament ? std::optional(std::to_string(tournament->NumberOfCurrentBattle)) : std::nullopt;
}

std::optional<std::string> GetSubjectId(const Controllers::Context& context, TournamentKind kind)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    switch (kind)
    {
    case TournamentKind::Event:
        return GetEventAnalyticsId(context, Need(Logic::GetEventInProgress(player.Events)));
    case TournamentKind::Guild:
        return std::nullopt; // The backend expects no id here.
    case TournamentKind::Social:
        return Need(
            context.Application.Catalogs.FriendlyChallengeCatalog->GetEntry(GetChallenge(context).FriendlyChallengeId))
            .analyticsId;
    case TournamentKind::Classic:
        return player.Army->Hero ? std::optional(player.Army->Hero->Id) : std::nullopt;
    }
    return std::nullopt;
}

int GetTournamentsPlayed(const Controllers::Context& context, TournamentKind kind, const std::string& tournamentTypeId)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    // Against friends, the backend expects the number of tournaments of this type. Otherwise, it expects the number of
    // all tournaments.
    if (kind == TournamentKind::Social)
        return GetTournamentsPlayed(player, tournamentTypeId);

    return player.NumberOfTournamentsPlayed();
}

int GetCurrentModeTournamentsPlayed(const Controllers::Context& context)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    return GetTournamentsPlayed(player, player.TournamentTypeId());
}

List<std::string> GetGuildConditions(const Data::TournamentData& tournament)
{
    auto conditions = List<std::string>::New();
    for (const Ref<Data::TournamentModifierData>& modifier : tournament.Parameters->Modifiers)
    {
        // All guild tournaments limit the army's size. The backend does not expect this limit among the conditions.
        if (!dynamic_cast<const Data::ArmySizeLimitOverrideData*>(modifier.Get()))
            conditions.Add(modifier->ToString());
    }
    return conditions;
}

std::string GetGuildId(const Controllers::Context& context)
{
    const Logic::SocialContext* const social = context.Application.Social;
    const auto membership = social ? social->Guilds.GetCachedMembershipInfo() : nullptr;
    return membership ? membership->GuildId() : "";
}

const Networking::SocialTournamentParams& GetChallenge(const Controllers::Context& context)
{
    const Logic::SocialChallengeHandler& challenges = Need(context.Application.Social).Challenges;
    return Need(challenges.GetActiveTournament()->GetChallengeData()->TournamentParams);
}

Ref<Schema::SocialTournamentSettingsData> GetChallengeSettings(const Controllers::Context& context)
{
    const Networking::SocialTournamentParams& challenge = GetChallenge(context);
    const auto settings = New<Schema::SocialTournamentSettingsData>();
    settings->Rounds = challenge.NumberOfRounds;
    settings->Champions = challenge.NumberOfChampions;
    return settings;
}

Ref<Schema::PlayerDescriptionEventData> GetPlayerDescription(const Networking::SocialUserData* user)
{
    if (!user)
        return nullptr;

    const auto description = New<Schema::PlayerDescriptionEventData>();
    CopyUser(*user, *description);
    return description;
}

List<std::string> GetCharacterIds(const List<Ref<Data::ArmyCharacterData>>& characters)
{
    auto ids = List<std::string>::New();
    for (const Ref<Data::ArmyCharacterData>& character : characters)
        ids.Add(character->Id);
    return ids;
}

const BackendConfigs::RankedSeasonBackendConfig* TryGetRankedSeason(const Controllers::Context& context)
{
    return Logic::RankedBackend(context.Application).Season();
}

Ref<Schema::RankStatsData> GetRankStats(const Controllers::Context& context)
{
    const auto stats = New<Schema::RankStatsData>();
    if (const Ref<Data::RankData> rank = context.User.CurrentPlayer()->ClassicRank())
        stats->Ranking = rank->RankId;
    if (const auto* season = TryGetRankedSeason(context))
        stats->Season = season->SeasonId;
    return stats;
}

Ref<Schema::RankStatsData> GetRankStatsWithDates(const Controllers::Context& context)
{
    const Ref<Schema::RankStatsData> stats = GetRankStats(context);
    if (const auto* season = TryGetRankedSeason(context))
    {
        stats->SeasonStart = Logic::GetStartDate(*season);
        stats->SeasonLength = Logic::GetTotalSeasonDurationInDays(*season);
    }
    return stats;
}

}
