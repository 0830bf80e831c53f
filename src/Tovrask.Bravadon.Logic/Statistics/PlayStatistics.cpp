#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Config::TournamentCatalogEntry;

namespace
{

GeneralStatisticsData& StatisticsOfEvent(PlayerUserData& player, const EventBaseData& event)
{
    return GetOrCreate(GetOrCreate(player.Statistics->EventStatistics[event.EventCreativeId]).GeneralStatistics);
}

GeneralStatisticsData* TryGetSeasonStatistics(const PlayerUserData& player)
{
    const std::string& season = player.RankedMode->CurrentRankedSeasonId;
    const auto history = season.empty() ? nullptr : GetClassicRankedSeasonHistory(player, season);
    return history ? &GetOrCreate(history->GeneralRankedStatistics) : nullptr;
}

std::vector<GeneralStatisticsData*> StatisticsOf(PlayerUserData& player, const TournamentData& tournament)
{
    std::vector all = {
        &GetOrCreate(player.Statistics->GlobalStatistics),
        &GetOrCreate(GetGameModeStatisticsData(player, tournament.Parameters->TournamentTypeId).GeneralStatistics),
    };
    const Ref<EventBaseData> event = GetEventInProgress(player.Events);
    if (event && IsEventTournament(tournament))
        all.push_back(&StatisticsOfEvent(player, *event));
    return all;
}

std::vector<GeneralStatisticsData*> StatisticsOf(
    PlayerUserData& player, const TournamentCatalogEntry& type, const TournamentData& tournament)
{
    auto all = StatisticsOf(player, tournament);
    GeneralStatisticsData* season = type.IsRanked() ? TryGetSeasonStatistics(player) : nullptr;
    if (season)
        all.push_back(season);
    return all;
}

// Returns null for the last place, because the last place is never a good placement. In a duel, the second place is the
// last place.
std::optional<int> GetPlacementUnlessLast(int placement, const TournamentData& tournament)
{
    const bool isLast = placement > 1 && std::cmp_greater(placement, tournament.Opponents.size());
    return isLast ? std::nullopt : std::optional(placement);
}

// The keys are the numbers of the tournaments, so the lowest keys are the oldest.
void RemoveExtraTournamentStatistics(Map<int, Ref<TournamentStatisticsData>>& history)
{
    while (std::cmp_greater(history.size(), MatchmakingSettings::TournamentStatisticsMaxHistory))
        history.Remove((*std::ranges::min_element(history, {}, [](const auto& entry) { return entry.key; })).key);
}

}

GameModeStatisticsData& GetGameModeStatisticsData(PlayerUserData& player, const std::string& tournamentTypeId)
{
    return GetOrCreate(player.Statistics->GameModeStatistics[tournamentTypeId]);
}

void CountStartedTournament(
    PlayerUserData& player, const TournamentCatalogEntry& type, const TournamentData& tournament)
{
    for (GeneralStatisticsData* statistics : StatisticsOf(player, type, tournament))
        statistics->TournamentsPlayed++;
    if (!type.IsOfGuilds())
        return;

    player.Social->Guilds->TournamentsPlayedThisSeason++;
    player.Social->Guilds->TournamentsPlayedThisWeeklySplit++;
}

void CountForfeitedTournament(PlayerUserData& player, const TournamentData& tournament)
{
    for (GeneralStatisticsData* statistics : StatisticsOf(player, tournament))
        statistics->TournamentsPlayed--;
}

void CountBattle(PlayerUserData& player, const TournamentCatalogEntry& type, const TournamentData& tournament)
{
    const BattleDamageDetailsData& details = *tournament.LastBattleDamageDetails;
    const bool wasWon = details.BattleResult == BattleResult::Won;
    const auto championsKilled =
        std::ranges::count_if(details.EnemyTeamStats, [](const auto& champion) { return champion->IsDead; });
    for (GeneralStatisticsData* statistics : StatisticsOf(player, type, tournament))
    {
        statistics->BattlesPlayed++;
        statistics->BattlesWon += wasWon;
        statistics->ChampionsKilled += static_cast<int>(championsKilled);
        statistics->HeroesKilled += wasWon && details.WasLoserEliminated;
    }
}

void CountWonGuildTournament(PlayerUserData& player)
{
    player.Social->Guilds->TournamentsWonThisSeason++;
    player.Social->Guilds->TournamentsWonThisWeeklySplit++;
}

void CountPlayedEvent(PlayerUserData& player, const EventBaseData& event)
{
    if (event.State != EventState::InProgress) // An event that is continued does not count again.
        GetOrCreate(player.Statistics->EventStatistics[event.EventCreativeId]).EventsPlayed++;
}

void CountWonEvent(PlayerUserData& player, const EventBaseData& event)
{
    GetOrCreate(player.Statistics->EventStatistics[event.EventCreativeId]).EventsWon++;
}

void AddCurrentTournamentStatistics(PlayerUserData& player)
{
    const TournamentData& tournament = *player.CurrentTournament();
    const int placement = GetTournamentEndPlayerPlacement(tournament);
    // The game asks for a rating only after a good placement. The last place is never a good placement.
    player.LastTournamentPlacement = GetPlacementUnlessLast(placement, tournament);

    const BattleResults results = GetBattleResults(tournament);
    const auto statistics = New<TournamentStatisticsData>();
    statistics->TournamentPlacement = placement;
    statistics->NumberOfWins = results.NumberOfWins;
    statistics->NumberOfDraws = results.NumberOfDraws;
    statistics->NumberOfLosses = results.NumberOfLosses;

    const std::string type = player.TournamentTypeId();
    auto& history =
        GetOrCreate(GetOrCreate(player.Matchmaking).MatchmakingTournamentStatistics[type]).TournamentStatistics;
    const int tournamentNumber =
        GetOrCreate(GetGameModeStatisticsData(player, type).GeneralStatistics).TournamentsPlayed;
    history[tournamentNumber] = statistics;
    RemoveExtraTournamentStatistics(history);
}

void SetLastIapBoughtTournamentNumber(PlayerUserData& player)
{
    GetOrCreate(player.Matchmaking).LastIapBoughtTournamentNumber = player.NumberOfTournamentsPlayed();
}

std::optional<int> GetNumberOfTournamentsSinceTournamentNumber(
    const PlayerUserData& player, std::optional<int> tournamentNumber)
{
    return tournamentNumber ? std::optional(player.NumberOfTournamentsPlayed() - *tournamentNumber) : std::nullopt;
}

}
