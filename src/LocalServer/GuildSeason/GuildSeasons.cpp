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

constexpr size_t GuildsInASplit = 8;
constexpr int FervourOfTheWeek = 30;
const Answer NoGuild{"User does not have a guild", 400};

int64_t Today() { return DateTime::UtcNow().Date().UnixMilliseconds(); }

List<std::string>& TournamentsOfToday(Account& account)
{
    if (std::exchange(account.GuildDay, Today()) != Today())
        account.GuildTournaments.Clear();
    return account.GuildTournaments;
}

// Members who joined before the last day of the week `last` count as having taken part. Members who joined later must
// have fought for the guild.
bool HasTakenPart(const StoredGuild& guild, const std::string& player, GuildWeek first, GuildWeek last)
{
    if (guild.Member(player)->JoinedTimestamp < last.End().AddDays(-1).UnixMilliseconds())
        return true;

    const Ref<Deeds>* deeds = guild.Deeds.TryGet(player);
    for (GuildWeek week = first; deeds && week.number <= last.number; ++week.number)
        if ((*deeds)->CrownsByWeek.Contains(week.number))
            return true;
    return false;
}

int NumberOf(const Request& request, std::string_view name)
{
    return std::atoi(request.Query(name).substr(0, 4).c_str());
}

}

GuildSeasons::GuildSeasons(GameServer& server) : server(server), people(server.Feature<People>())
{
    const std::string boards = GamePath + "v1/rankings/guild/";
    server.routes.Get(
        GamePath + "v1/guild/weeklySplitConfiguration", std::bind_front(&GuildSeasons::Configuration, this));
    server.routes.Post(GamePath + "v1/snapshot/guild", std::bind_front(&GuildSeasons::CountTournament, this));
    server.routes.Get(boards + "activeSeason", std::bind_front(&GuildSeasons::Board, this, true, false));
    server.routes.Get(boards + "activeWeeklySplit", std::bind_front(&GuildSeasons::Board, this, false, false));
    server.routes.Get(boards + "season", std::bind_front(&GuildSeasons::Board, this, true, true));
    server.routes.Get(boards + "weeklySplit", std::bind_front(&GuildSeasons::Board, this, false, true));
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
    if (account.LastGuildTournament == snapshot->TournamentId || tournaments.Contains(snapshot->TournamentId))
        return Answer::Json(*crowns);

    const int64_t day = std::exchange(account.GuildSearchDay, 0);
    const bool isOfToday = day == 0 || day == Today();
    StoredGuild* guild = guilds.GuildOf(player);
    if (!guild || (isOfToday && std::ssize(tournaments) >= TournamentsPerDay()))
    {
        BravadonGuildResponseSchema refusal;
        refusal.PointsRejectReason = guild ? "No tournaments left today" : NoGuild.body;
        return Answer::Json(refusal);
    }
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

// The leaderboard of a week has the player's guild and up to seven others, which change every week. If the server
// generates players, the others are guilds that it has generated. The leaderboard of a season has all guilds.
Answer GuildSeasons::Board(bool isSeason, bool hasEnded, const Request& request) const
{
    const GuildRegister& guilds = server.Feature<GuildRegister>();
    const std::string& player = people.AccountOfDevice(request.uid).User->SocialId;
    const StoredGuild* own = guilds.GuildOf(player);
    if (!own)
        return NoGuild;

    GuildWeek week{(NumberOf(request, "seasonIndex") - 1) * GuildWeek::PerSeason + NumberOf(request, "weekIndex")};
    if (week.number < 0)
        return {isSeason ? "Season data not available" : "Weekly split data not available", 400};
    if (hasEnded && isSeason)
        week = week.LastOfSeason();
    if (!hasEnded && week.number != GuildWeek::Current().number)
        return {"Season and week index information changed.", 400};
    if (hasEnded && week.number >= GuildWeek::Current().number)
        return {"Weekly split reset in progress.", 400};
    const auto crownsOf = [=](const Ref<GuildInfoBase>& guild)
    { return isSeason ? guild->SeasonCrowns : guild->WeeklySplitCrowns; };
    const Ref<GuildInfoBase> summary = guilds.Summarize(*own, week);
    if (hasEnded && (crownsOf(summary) == 0 || // A guild without crowns gets no rewards, even if it has no rivals.
                        !HasTakenPart(*own, player, isSeason ? week.FirstOfSeason() : week, week)))
        return {"User not eligible for rewards", 400};

    GuildsLeaderboard board;
    board.TopGuilds = {summary};
    const size_t rivals =
        isSeason || !server.hasInventedPeople ? guilds.All().size() : server.Feature<InventedPlayers>().guilds.size();
    for (size_t index = 0; index < rivals && (isSeason || board.TopGuilds.size() < GuildsInASplit); ++index)
    {
        const StoredGuild& rival = *guilds.All()[(index + week.number * (GuildsInASplit - 1)) % rivals];
        if (&rival != own)
            board.TopGuilds.Add(guilds.Summarize(rival, week));
    }
    std::ranges::stable_sort(board.TopGuilds, std::greater(), crownsOf);
    return Answer::Json(board);
}

int GuildSeasons::TournamentsPerDay() const
{
    return server.Feature<ServerTables>()
        .Get(&BackendConfigs::CdnItemConfigs::GuildsConfig)
        ->NumberOfGuildBattlesPerDay;
}

}
