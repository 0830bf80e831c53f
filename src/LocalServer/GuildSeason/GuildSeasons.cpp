#include "LocalServer/GuildSeason/GuildSeasons.h"

#include "LocalServer/Matchmaking/PostedSnapshots.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/ServerTables.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotHandler.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Wire;

namespace
{

constexpr size_t RivalsInASplit = 7; // A board of one week shows eight guilds, including the player's.
constexpr int FervourOfTheWeek = 30;
const Answer NoGuild{"User does not have a guild", 400};

int64_t Today() { return DateTime::UtcNow().Date().UnixMilliseconds(); }

// Returns the ids of the tournaments that count towards today's limit. The first call on a new day empties the list.
List<std::string>& TournamentsOfToday(Account& account)
{
    const int64_t today = Today();
    if (account.GuildDay != today)
        account.GuildTournaments.Clear();
    account.GuildDay = today;
    return account.GuildTournaments;
}

// Members who joined before the last day of the week `last` count as having taken part. Members who joined later must
// have fought for the guild.
bool HasTakenPart(const StoredGuild& guild, const std::string& member, GuildWeek first, GuildWeek last)
{
    if (guild.Member(member)->JoinedTimestamp < last.End().AddDays(-1).UnixMilliseconds())
        return true;

    const Ref<Deeds>* deeds = guild.Deeds.TryGet(member);
    if (!deeds)
        return false;

    for (GuildWeek week = first; week.number <= last.number; ++week.number)
        if ((*deeds)->CrownsByWeek.Contains(week.number))
            return true;
    return false;
}

int NumberOf(const Request& request, std::string_view name)
{
    return std::atoi(request.Query(name).substr(0, 4).c_str()); // A long number could overflow.
}

// Returns true if this tournament was counted before. A tournament that began yesterday is not in today's list. So the
// last tournament is also stored separately.
bool IsCounted(Account& account, const std::string& tournamentId)
{
    return TournamentsOfToday(account).Contains(tournamentId) || account.LastGuildTournament == tournamentId;
}

// A tournament may end after midnight. So it counts towards the limit of the day on which it began. If this day is not
// stored, the tournament counts towards today's limit.
bool CountsTowardsToday(const Account& account)
{
    const int64_t dayOfBeginning = account.GuildSearchDay;
    return dayOfBeginning == 0 || dayOfBeginning == Today();
}

void CheckHealth(const BravadonSnapshotSchema& snapshot)
{
    const auto health = snapshot.TournamentRemainingHealthRatio;
    const bool isValid = !health || (*health >= 0 && *health <= 1);
    if (!isValid)
        throw BadRequestException("The remaining health of the hero must be between 0 and 1.");
}

Answer Refusal(const std::string& reason)
{
    BravadonGuildResponseSchema refusal;
    refusal.PointsRejectReason = reason;
    return Answer::Json(refusal);
}

}

GuildSeasons::GuildSeasons(GameServer& server) : server(server), people(server.Feature<People>())
{
    server.routes.Get(
        GamePath + "v1/guild/weeklySplitConfiguration", std::bind_front(&GuildSeasons::Configuration, this));
    server.routes.Post(GamePath + "v1/snapshot/guild", std::bind_front(&GuildSeasons::CountTournament, this));

    const auto addBoard = [&](const std::string& name, Period period)
    { server.routes.Get(GamePath + "v1/rankings/guild/" + name, std::bind_front(&GuildSeasons::Board, this, period)); };
    addBoard("activeSeason", {.isSeason = true, .hasEnded = false});
    addBoard("activeWeeklySplit", {.isSeason = false, .hasEnded = false});
    addBoard("season", {.isSeason = true, .hasEnded = true});
    addBoard("weeklySplit", {.isSeason = false, .hasEnded = true});
}

Answer GuildSeasons::Configuration(const Request& request) const
{
    Account& account = people.AccountOfDevice(request.uid);
    if (!server.Feature<GuildRegister>().GuildOf(account.User->SocialId))
        return NoGuild;

    const GuildWeek week = GuildWeek::Current();
    BackendConfigs::GuildsSeasonBackendConfig season;
    season.SeasonIndex = week.Season();
    season.WeekIndex = week.Index();
    season.NumberOfWeeks = GuildWeek::PerSeason;
    season.SeasonStartDate = week.FirstOfSeason().Start();
    season.SeasonEndDate = week.LastOfSeason().End();
    season.WeeklySplitStartDate = week.Start();
    season.WeeklySplitEndDate = week.End();
    season.AmountOfTournamentsPerDay = TournamentsPerDay();
    season.RemainingTournamentsPerDay =
        std::max(0, TournamentsPerDay() - static_cast<int>(TournamentsOfToday(account).size()));
    season.EndSeasonRunesConversionRate = 5;
    season.TournamentModifiers = {BonusOf(week)};
    return Answer::Json(season);
}

// Each week, champions of another class get the bonus "Fervour".
Ref<BackendConfigs::TournamentModifierConfig> GuildSeasons::BonusOf(GuildWeek week) const
{
    const auto& classes = server.Catalogs().ClassesCatalog->entries;
    const auto bonus = New<BackendConfigs::TournamentModifierConfig>();
    bonus->Id = "Fervour";
    bonus->ClassOriginId = classes[week.number % classes.size()]->id;
    bonus->Amount = FervourOfTheWeek;
    return bonus;
}

// Stores the day on which a tournament begins, because the tournament may end after midnight. If no tournaments are
// left on this day, stores 0. The tournament then counts towards the limit of the day on which it ends.
void GuildSeasons::NoteSearch(const std::string& uid) const
{
    Account& account = people.AccountOfDevice(uid);
    const bool hasTournamentsLeft = std::ssize(TournamentsOfToday(account)) < TournamentsPerDay();
    account.GuildSearchDay = hasTournamentsLeft ? Today() : 0;
    people.Save();
}

// Adds the crowns that the player has won to the player's guild. If the game sends a tournament twice, the tournament
// counts once and gets the same answer again.
Answer GuildSeasons::CountTournament(const Request& request)
{
    PostedSnapshots& posted = server.Feature<PostedSnapshots>();
    GuildRegister& guilds = server.Feature<GuildRegister>();
    const Ref<BravadonSnapshotSchema> snapshot = posted.Read(request);
    CheckHealth(*snapshot);

    Account& account = people.AccountOfDevice(request.uid);
    const std::string& player = account.User->SocialId;
    const Ref<BravadonGuildResponseSchema> crowns = Logic::GetMockGuildResponse(*snapshot);
    if (IsCounted(account, snapshot->TournamentId))
        return Answer::Json(*crowns);

    const bool countsTowardsToday = CountsTowardsToday(account);
    account.GuildSearchDay = 0; // This tournament is over, even if it is refused below.
    StoredGuild* guild = guilds.GuildOf(player);
    if (!guild)
        return Refusal(NoGuild.body);
    List<std::string>& tournaments = TournamentsOfToday(account);
    if (countsTowardsToday && std::ssize(tournaments) >= TournamentsPerDay())
        return Refusal("No tournaments left today");

    account.LastGuildTournament = snapshot->TournamentId;
    if (countsTowardsToday)
        tournaments.Add(snapshot->TournamentId);
    people.Save();
    AddCrowns(*guild, player, crowns->PlacementPoints + crowns->VictoryBonusPoints);
    posted.Keep(snapshot);
    return Answer::Json(*crowns);
}

void GuildSeasons::AddCrowns(StoredGuild& guild, const std::string& player, int crowns) const
{
    guild.DeedsOf(player).CrownsByWeek[GuildWeek::Current().number] += crowns;
    server.Feature<GuildRegister>().Publish(guild, MessageTypes::RefreshGuildPlayerMembershipInfo); // also saves
}

GuildWeek GuildSeasons::RequestedWeek(Period period, const Request& request)
{
    const int season = NumberOf(request, "seasonIndex"); // The first season has the number 1.
    const GuildWeek week{(season - 1) * GuildWeek::PerSeason + NumberOf(request, "weekIndex")};
    const GuildWeek current = GuildWeek::Current();
    if (week.number < 0)
        throw BadRequestException(period.isSeason ? "Season data not available" : "Weekly split data not available");

    if (!period.hasEnded)
    {
        if (week.number != current.number)
            throw BadRequestException("Season and week index information changed.");
        return week;
    }
    const GuildWeek last = period.isSeason ? week.LastOfSeason() : week;
    const bool isStillRunning = last.number >= current.number;
    if (isStillRunning)
        throw BadRequestException("Weekly split reset in progress."); // The game expects this text for seasons, too.
    return last;
}

Answer GuildSeasons::Board(Period period, const Request& request) const
{
    const GuildRegister& guilds = server.Feature<GuildRegister>();
    const std::string& player = people.AccountOfDevice(request.uid).User->SocialId;
    const StoredGuild* own = guilds.GuildOf(player);
    if (!own)
        return NoGuild;

    const GuildWeek week = RequestedWeek(period, request);
    const auto crownsOf = [period](const Ref<GuildInfoBase>& guild)
    { return period.isSeason ? guild->SeasonCrowns : guild->WeeklySplitCrowns; };
    const Ref<GuildInfoBase> summary = guilds.Summarize(*own, week);
    if (period.hasEnded)
    {
        // The final board decides the rewards. A guild without crowns gets none, even if it has no rivals.
        const GuildWeek first = period.isSeason ? week.FirstOfSeason() : week;
        const bool getsRewards = crownsOf(summary) != 0 && HasTakenPart(*own, player, first, week);
        if (!getsRewards)
            return {"User not eligible for rewards", 400};
    }

    GuildsLeaderboard board;
    board.TopGuilds = {summary};
    for (const StoredGuild* rival : RivalsOf(*own, week, period.isSeason))
        board.TopGuilds.Add(guilds.Summarize(*rival, week));
    std::ranges::stable_sort(board.TopGuilds, std::greater(), crownsOf);
    return Answer::Json(board);
}

// Returns all other guilds for a season, and up to seven guilds for a week. If the server generates players, the rivals
// of a week are guilds that it has generated.
std::vector<const StoredGuild*> GuildSeasons::RivalsOf(const StoredGuild& own, GuildWeek week, bool isSeason) const
{
    const auto& guilds = server.Feature<GuildRegister>().All(); // The generated guilds come first.
    const bool areGenerated = !isSeason && server.hasInventedPeople;
    const size_t candidateCount = areGenerated ? server.Feature<InventedPlayers>().guilds.size() : guilds.size();
    const size_t mostRivals = isSeason ? candidateCount : RivalsInASplit;
    const size_t start = week.number * RivalsInASplit; // Each week starts at another guild, so that the rivals change.
    std::vector<const StoredGuild*> rivals;
    for (size_t index = 0; index < candidateCount && rivals.size() < mostRivals; ++index)
    {
        const StoredGuild* guild = guilds[(start + index) % candidateCount].Get();
        if (guild != &own)
            rivals.push_back(guild);
    }
    return rivals;
}

int GuildSeasons::TournamentsPerDay() const
{
    return server.Feature<ServerTables>()
        .Get(&BackendConfigs::CdnItemConfigs::GuildsConfig)
        ->NumberOfGuildBattlesPerDay;
}

}
