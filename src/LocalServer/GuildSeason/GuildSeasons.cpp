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
bool HasTakenPart(const StoredGuild& guild, const std::string& player, GuildWeek first, GuildWeek last)
{
    if (guild.Member(player)->JoinedTimestamp < last.End().AddDays(-1).UnixMilliseconds())
        return true;

    const Ref<Deeds>* deeds = guild.Deeds.TryGet(player);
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

Answer Refusal(const std::string& reason)
{
    BravadonGuildResponseSchema refusal;
    refusal.PointsRejectReason = reason;
    return Answer::Json(refusal);
}

}

GuildSeasons::GuildSeasons(GameServer& server) : server(server), people(server.Feature<People>())
{
    const auto addBoard = [&](const std::string& name, Period period)
    { server.routes.Get(GamePath + "v1/rankings/guild/" + name, std::bind_front(&GuildSeasons::Board, this, period)); };
    server.routes.Get(
        GamePath + "v1/guild/weeklySplitConfiguration", std::bind_front(&GuildSeasons::Configuration, this));
    server.routes.Post(GamePath + "v1/snapshot/guild", std::bind_front(&GuildSeasons::CountTournament, this));
    addBoard("activeSeason", {.isSeason = true, .hasEnded = false});
    addBoard("activeWeeklySplit", {.isSeason = false, .hasEnded = false});
    addBoard("season", {.isSeason = true, .hasEnded = true});
    addBoard("weeklySplit", {.isSeason = false, .hasEnded = true});
}

// Each week, champions of another class get the bonus "Fervour".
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

    const auto& classes = server.Catalogs().ClassesCatalog->entries;
    const auto modifier = New<BackendConfigs::TournamentModifierConfig>();
    modifier->Id = "Fervour";
    modifier->ClassOriginId = classes[week.number % classes.size()]->id;
    modifier->Amount = FervourOfTheWeek;
    season.TournamentModifiers = {modifier};
    return Answer::Json(season);
}

// Stores the day on which a tournament begins, because the tournament may end after midnight. If no tournaments are
// left on this day, stores 0. The tournament then counts for the day on which it ends.
void GuildSeasons::NoteSearch(const std::string& uid) const
{
    Account& account = people.AccountOfDevice(uid);
    const bool hasPlace = std::ssize(TournamentsOfToday(account)) < TournamentsPerDay();
    account.GuildSearchDay = hasPlace ? Today() : 0;
    people.Save();
}

// A tournament that is sent twice gets the same answer and counts once. It counts towards the daily limit of the day on
// which it began.
Answer GuildSeasons::CountTournament(const Request& request)
{
    PostedSnapshots& posted = server.Feature<PostedSnapshots>();
    GuildRegister& guilds = server.Feature<GuildRegister>();
    const Ref<BravadonSnapshotSchema> snapshot = posted.Read(request);
    if (const auto health = snapshot->TournamentRemainingHealthRatio; health && !(*health >= 0 && *health <= 1))
        throw FormatException("The hero has more than all of its health, or less than none.");

    Account& account = people.AccountOfDevice(request.uid);
    const std::string& player = account.User->SocialId;
    const Ref<BravadonGuildResponseSchema> crowns = Logic::GetMockGuildResponse(*snapshot);
    List<std::string>& tournaments = TournamentsOfToday(account);
    // A tournament that began yesterday is not in the list. So the last tournament is also stored separately.
    if (account.LastGuildTournament == snapshot->TournamentId || tournaments.Contains(snapshot->TournamentId))
        return Answer::Json(*crowns);

    const int64_t day = std::exchange(account.GuildSearchDay, 0); // see NoteSearch
    const bool isOfToday = day == 0 || day == Today();
    StoredGuild* guild = guilds.GuildOf(player);
    if (!guild)
        return Refusal(NoGuild.body);
    if (isOfToday && std::ssize(tournaments) >= TournamentsPerDay())
        return Refusal("No tournaments left today");

    account.LastGuildTournament = snapshot->TournamentId;
    if (isOfToday)
        tournaments.Add(snapshot->TournamentId);
    people.Save();
    guild->DeedsOf(player).CrownsByWeek[GuildWeek::Current().number] +=
        crowns->PlacementPoints + crowns->VictoryBonusPoints;
    guilds.Publish(*guild, MessageTypes::RefreshGuildPlayerMembershipInfo);
    posted.Keep(snapshot);
    return Answer::Json(*crowns);
}

GuildWeek GuildSeasons::RequestedWeek(Period period, const Request& request)
{
    const int season = NumberOf(request, "seasonIndex"); // The first season has the number 1.
    const GuildWeek week{(season - 1) * GuildWeek::PerSeason + NumberOf(request, "weekIndex")};
    const GuildWeek current = GuildWeek::Current();
    if (week.number < 0)
        throw FormatException(period.isSeason ? "Season data not available" : "Weekly split data not available");

    if (!period.hasEnded)
    {
        if (week.number != current.number)
            throw FormatException("Season and week index information changed.");
        return week;
    }
    const GuildWeek last = period.isSeason ? week.LastOfSeason() : week;
    if (last.number >= current.number)
        throw FormatException("Weekly split reset in progress.");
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
    const auto crownsOf = [=](const Ref<GuildInfoBase>& guild)
    { return period.isSeason ? guild->SeasonCrowns : guild->WeeklySplitCrowns; };
    const Ref<GuildInfoBase> summary = guilds.Summarize(*own, week);
    const GuildWeek first = period.isSeason ? week.FirstOfSeason() : week;
    // A guild without crowns gets no rewards, even if it has no rivals.
    if (period.hasEnded && (crownsOf(summary) == 0 || !HasTakenPart(*own, player, first, week)))
        return {"User not eligible for rewards", 400};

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
    const size_t candidates = areGenerated ? server.Feature<InventedPlayers>().guilds.size() : guilds.size();
    const size_t most = isSeason ? candidates : RivalsInASplit;
    const size_t start = week.number * RivalsInASplit; // Each week starts at another guild, so that the rivals change.
    std::vector<const StoredGuild*> rivals;
    for (size_t index = 0; index < candidates && rivals.size() < most; ++index)
    {
        const StoredGuild* guild = guilds[(start + index) % candidates].Get();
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
