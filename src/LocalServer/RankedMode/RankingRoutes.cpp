#include "LocalServer/RankedMode/RankingRoutes.h"

#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Matchmaking/PostedSnapshots.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "Tovrask.Bravadon.Networking/Schema/HallOfFameSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/LeaderboardSchema.h"

#include <ranges>

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::Networking;

namespace
{

using Entry = LeaderboardBackendUserEntry;

constexpr size_t BoardLength = 100;
constexpr size_t WinnersPerSeason = 3;
constexpr int SeasonsInHallOfFame = 6;

Ref<Entry> ToEntry(const InventedPlayer& player, RankedSeason season)
{
    const auto entry = New<Entry>();
    entry->Name = player.name;
    entry->CountryCode = entry->UserSelectedCountryCode = player.flag;
    entry->SocialId = player.socialId;
    entry->Trophies = player.Trophies(season);
    entry->AvatarId = player.avatarId;
    entry->FrameId = player.frameId;
    entry->WinRate = player.WinRate();
    entry->GuildName = player.guild ? player.guild->name : "";
    return entry;
}

// Returns null if the player has not played in that season.
Ref<Entry> ToEntry(const Climber& climber, RankedSeason season)
{
    // If the clock was wrong for some time, climber.Season may be in the future. It then stands for the current season.
    const int latestSeason = std::min(climber.Season, RankedSeason::Current().number);
    const bool isCurrent = season.number == latestSeason;
    const int* finalTrophies = climber.FinalTrophies.TryGet(season.number);
    if (!finalTrophies && (!isCurrent || climber.Battles == 0))
        return nullptr;

    const RankingsUser& user = *climber.User;
    const auto entry = New<Entry>();
    entry->Id = user.Id;
    entry->Name = user.Name;
    entry->UserSelectedCountryCode = user.UserSelectedCountryCode;
    entry->SocialId = user.SocialId;
    entry->Trophies = isCurrent ? static_cast<int>(user.Points) : *finalTrophies;
    entry->AvatarId = user.AvatarId;
    entry->FrameId = user.FrameId;
    entry->WinRate = static_cast<float>(user.WinRate);
    entry->GuildName = climber.GuildName;
    return entry;
}

// Returns all players who have played in that season, the best first.
std::vector<Ref<Entry>> GetStandings(GameServer& server, RankedSeason season)
{
    std::vector<Ref<Entry>> standings;
    const Ladder& ladder = server.Feature<Ladder>();
    for (const auto& [uid, climber] : ladder.All().ByUid)
        if (const Ref<Entry> entry = ToEntry(*climber, season))
        {
            entry->CountryCode = ladder.CountryOf(uid);
            standings.push_back(entry);
        }
    for (const InventedPlayer& player : server.Feature<InventedPlayers>().all)
        standings.push_back(ToEntry(player, season));
    std::ranges::stable_sort(standings, std::greater(), [](const Ref<Entry>& entry) { return entry->Trophies; });
    return standings;
}

// Only the asking player's row keeps its uid, so that the game can find it. The uids of other players stay secret.
List<Ref<Entry>> ToBoard(
    const std::vector<Ref<Entry>>& standings, const std::string& asker, const std::optional<std::string>& country = {})
{
    auto board = List<Ref<Entry>>::New();
    for (const Ref<Entry>& entry : standings)
        if (board.size() < BoardLength && (!country || entry->CountryCode == country))
        {
            board.Add(Clone(entry));
            board.back()->Position = static_cast<int>(board.size());
            if (entry->Id != asker)
                board.back()->Id.clear();
        }
    return board;
}

// Returns the guilds that had crowns at the end of a season, the best first.
std::vector<Ref<GuildInfoBase>> GetGuildStandings(const GuildRegister& guildRegister, int season)
{
    const GuildWeek lastWeek{season * GuildWeek::PerSeason - 1}; // The first season is 1, the first week is 0.
    std::vector<Ref<GuildInfoBase>> standings;
    for (const Ref<StoredGuild>& guild : guildRegister.All())
    {
        const Ref<GuildInfoBase> summary = guildRegister.Summarize(*guild, lastWeek);
        if (summary->SeasonCrowns != 0) // Guilds that were founded later have no crowns.
            standings.push_back(summary);
    }
    std::ranges::stable_sort(standings, std::greater(), [](const auto& guild) { return guild->SeasonCrowns; });
    return standings;
}

Ref<GuildsHallOfFameGuildSchema> ToWinner(const GuildInfoBase& guild)
{
    const auto winner = New<GuildsHallOfFameGuildSchema>();
    winner->GuildId = guild.GuildId;
    winner->GuildName = guild.Name;
    winner->CountryFlag = guild.CountryFlag;
    winner->FrameId = guild.CrestData.FrameId;
    winner->IconId = guild.CrestData.IconId;
    winner->PatternId = guild.CrestData.PatternId;
    winner->MemberCount = guild.MemberCount;
    winner->Score = guild.SeasonCrowns;
    return winner;
}

}

RankingRoutes::RankingRoutes(GameServer& server) : server(server)
{
    Routes& routes = server.routes;
    routes.Get(GamePath + "v1/rankings/user", [&server](const Request& request)
        { return Answer::Json(server.Feature<Ladder>().BringUpToDate(request.uid)); });
    routes.Post(GamePath + "v1/rankings/rank",
        [&server](const Request& request)
        {
            return Answer::Json(
                server.Feature<Ladder>().SetRank(request.uid, request.Read<RankingsUser>()->RankId.value_or("")));
        });
    routes.Get(GamePath + "v1/rankings/prepare-season",
        [&server](const Request& request)
        {
            server.Feature<Ladder>().EnterSeason(request.uid);
            return Answer::Json(PrepareSeasonResponse());
        });
    routes.Post(GamePath + "v1/snapshot/ranked", std::bind_front(&RankingRoutes::CountTournament, this));
    routes.Get(GamePath + "v1/rankings", std::bind_front(&RankingRoutes::Boards, this));
    routes.Get(GamePath + "v1/hallOfFame/ranked", std::bind_front(&RankingRoutes::RankedHallOfFame, this));
    routes.Get(GamePath + "v1/hallOfFame/guild", std::bind_front(&RankingRoutes::GuildHallOfFame, this));
}

Answer RankingRoutes::CountTournament(const Request& request)
{
    PostedSnapshots& posted = server.Feature<PostedSnapshots>();
    const Ref<BravadonSnapshotSchema> snapshot = posted.Read(request);
    const int players = static_cast<int>(snapshot->TournamentPlacements.size()) + 1;
    const int place = snapshot->TournamentPlacement.value_or(0);
    if (snapshot->TournamentMode != BravadonSnapshotSchemaTournamentMode::Classic_ranked)
        throw BadRequestException("The tournament is not a ranked one.");
    if (players < 2 || place < 1 || place > players)
        throw BadRequestException("The player has no place among the opponents.");

    Ladder& ladder = server.Feature<Ladder>();
    const Ladder::Response response = ladder.CountTournament(*snapshot);
    const int trophies = ladder.TrophiesOf(request.uid);
    snapshot->Trophies = trophies;
    snapshot->RankId = ladder.RankOf(trophies);
    posted.Keep(snapshot);
    return Answer::Json(response);
}

Answer RankingRoutes::Boards(const Request& request)
{
    const RankedSeason season = RankedSeason::Current();
    const std::vector<Ref<Entry>> standings = GetStandings(server, season);

    LeaderboardBackendData boards;
    boards.Seasonal = New<SeasonLeaderboardBackendData>();
    boards.Seasonal->Id = season.Id();
    boards.Seasonal->GlobalLeaderboard = ToBoard(standings, request.uid);
    boards.Seasonal->LocalLeaderboard =
        ToBoard(standings, request.uid, server.Feature<Ladder>().CountryOf(request.uid));
    return Answer::Json(boards);
}

// Returns the best players of past seasons. The oldest season comes first.
Answer RankingRoutes::RankedHallOfFame(const Request&)
{
    const int current = RankedSeason::Current().number;
    RankedHallOfFameResponseSchema hall;
    for (RankedSeason season{std::max(1, current - SeasonsInHallOfFame)}; season.number < current; ++season.number)
    {
        const auto past = New<RankedHallOfFameSeasonSchema>();
        past->SeasonId = season.Id();
        const std::vector<Ref<Entry>> standings = GetStandings(server, season);
        for (const Ref<Entry>& entry : standings | std::views::take(WinnersPerSeason))
        {
            const auto winner = New<RankedHallOfFamePlayerSchema>();
            CopyMembers(*entry, *winner);
            winner->Score = entry->Trophies;
            winner->PlayerName = entry->Name;
            winner->CountryFlag = entry->UserSelectedCountryCode;
            past->Winners.Add(winner);
        }
        if (!past->Winners.empty())
            hall.Seasons.Add(past);
    }
    return Answer::Json(hall);
}

// Returns the guilds that had the most crowns at the end of past seasons. The oldest season comes first.
Answer RankingRoutes::GuildHallOfFame(const Request&)
{
    const GuildRegister& guildRegister = server.Feature<GuildRegister>();
    const int current = GuildWeek::Current().Season();
    GuildsHallOfFameResponseSchema hall;
    for (int number = std::max(1, current - SeasonsInHallOfFame); number < current; ++number)
    {
        const std::vector<Ref<GuildInfoBase>> standings = GetGuildStandings(guildRegister, number);
        const auto past = New<GuildsHallOfFameSeasonSchema>();
        past->SeasonId = std::to_string(number); // Guild seasons have no names.
        for (const Ref<GuildInfoBase>& guild : standings | std::views::take(WinnersPerSeason))
            past->Winners.Add(ToWinner(*guild));
        if (!past->Winners.empty())
            hall.Seasons.Add(past);
    }
    return Answer::Json(hall);
}

}
