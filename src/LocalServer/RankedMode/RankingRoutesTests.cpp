#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "LocalServer/Testing/ServerControls.h"
#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardDataProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildInfoMockUserData.h"

#include <gtest/gtest.h>

#include <set>

namespace
{

using namespace Base;
using namespace LocalServer;
using LocalServer::Testing::ServerTest;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Logic;
using namespace Tovrask::Bravadon::Networking;

constexpr int TrophiesForFirstPlace = 40;  // without a winning streak
constexpr int TrophiesOfBestPlayer = 9000; // more than any invented player has

class RankingRoutesTest : public LocalServer::Testing::TournamentGameTest
{
protected:
    RankingRoutesTest() { EnterSeason(); }

    // Wins a tournament in one battle.
    void WinTournament()
    {
        Search("classicRanked");
        Data::TournamentData& tournament = *player->CurrentTournament();
        const auto battle = New<Data::BattleStatisticsData>();
        battle->NumberOfCurrentRound = 1;
        battle->Army = tournament.Opponents[0]->Battles[0]->Army;
        battle->Result = Data::BattleResult::Won;
        tournament.Battles.Add(battle);
        for (const auto& opponent : tournament.Opponents)
            opponent->Battles[0]->Army->Hero->HealthRatio = 0;
    }

    // Gives the player a result in this season, and more trophies than any other player has.
    void BecomeBestPlayer()
    {
        WinTournament();
        SendResult();
        SetTrophies(TrophiesOfBestPlayer);
    }

    Ref<LeaderboardBackendUserEntry> FirstOnLeaderboard()
    {
        RankedLeaderboardDataProvider boards(clientInfo);
        return Get(boards.GetAsync())->Seasonal->GlobalLeaderboard[0];
    }

    void SetTrophies(int trophies) { server->Feature<Ladder>().All().ByUid.At("player")->User->Points = trophies; }

    void PassTimeToNextSeason() { PassTime(LocalServer::Testing::UntilNextSeason()); }

    // The game sends this request after the player has seen the end of the last season.
    void ConfirmEndOfSeason()
    {
        Get(client.GetAsync<PrepareSeasonResponse>({.Endpoint = GamePath + "v1/rankings/prepare-season"}));
    }

    // Requests the player's rank, as the game does when it starts. Returns the reason of the last change and the
    // trophies, for example "season_end 20".
    std::string Update()
    {
        const BravadonRankUpdate update = *Get(BackendRankProvider::Fetch(ClientInfo())).RankUpdates.back();
        return Format("{0} {1}", update.RankUpdateType, update.RankingsUser->Points);
    }

    const std::function<ApiClientInfo()> clientInfo = [this] { return ClientInfo(); };
};

TEST_F(RankingRoutesTest, ARepeatedResultCountsOnce)
{
    WinTournament();
    const std::pair<const char*, Trouble> troubles[] = {
        {"The result does not arrive.", {.isAbsent = true}},
        {"The server counts the result, but its answer is lost.", {.cutsOff = true}},
        {"The server counts the result, but answers with an error.", {.status = 503}},
    };
    for (const auto& [name, trouble] : troubles)
    {
        SCOPED_TRACE(name);
        server->trouble = trouble;
        EXPECT_EQ(SendResult(), RequestTaskStatus::Failed);
        EXPECT_NE(player->CurrentTournament()->Step, Data::TournamentStep::TournamentReward)
            << "The game must send the result again.";
    }

    RestartServer(); // also ends the trouble
    const size_t avatars = player->UnlockedAvatars.size();
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    EXPECT_EQ(player->CurrentTournament()->Step, Data::TournamentStep::TournamentReward);
    EXPECT_EQ(player->ClassicRank()->Trophies, TrophiesForFirstPlace);
    EXPECT_EQ(player->UnlockedAvatars.size(), avatars + 1)
        << "The player also gets the avatar of the season, but only once.";
}

TEST_F(RankingRoutesTest, ALateResultCountsForTheOldSeason)
{
    WinTournament();
    PassTimeToNextSeason();
    server->trouble = {.cutsOff = true}; // The server counts the result, but its answer is lost.
    EXPECT_EQ(SendResult(), RequestTaskStatus::Failed);
    server->trouble = {};
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    EXPECT_EQ(player->ClassicRank()->Trophies, TrophiesForFirstPlace);
    EXPECT_EQ(Update(), "season_end 20") << "The new season starts with half of the trophies.";
}

TEST_F(RankingRoutesTest, AtMostOneResultWithoutASearchCounts)
{
    constexpr int TrophiesForWinningStreak = 5; // for the second victory in a row

    WinTournament(); // asks the server for opponents
    // A manipulated game sends the results of five tournaments, although it has searched for opponents only once.
    for (const char* tournamentId : {"invented1", "invented2", "invented3", "invented4", "invented5"})
    {
        player->CurrentTournament()->Id = tournamentId;
        SendResult();
    }
    EXPECT_EQ(server->Feature<Ladder>().TrophiesOf("player"), 2 * TrophiesForFirstPlace + TrophiesForWinningStreak)
        << "Only two results count: one for the search, and one because a tournament may come from another device.";
}

TEST_F(RankingRoutesTest, AtMostThirtyResultsCountInAnHour)
{
    const auto winTournaments = [this](int count)
    {
        for (int tournament = 0; tournament < count; ++tournament)
        {
            WinTournament();
            SendResult();
            Leave();
        }
    };
    const auto trophies = [this] { return server->Feature<Ladder>().TrophiesOf("player"); };
    winTournaments(100);
    const int trophiesForThirtyVictories = 40 + 45 + 50 + 27 * 55;
    EXPECT_EQ(trophies(), trophiesForThirtyVictories)
        << "Only 30 victories count. In a winning streak, the trophies for a victory grow from 40 to 55.";

    PassTime(TimeSpan::FromMinutes(55));
    winTournaments(1);
    EXPECT_EQ(trophies(), trophiesForThirtyVictories) << "The hour is not over yet.";
    PassTime(TimeSpan::FromMinutes(5));
    winTournaments(1);
    EXPECT_EQ(trophies(), trophiesForThirtyVictories + 55);
}

TEST_F(RankingRoutesTest, ARefusedResultDoesNotLockThePlayerOut)
{
    WinTournament();
    server->trouble = {.status = 400};
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed) << "The player can go on, but gets no trophies.";
    EXPECT_EQ(player->ClassicRank()->Trophies, 0);
    EXPECT_NE(TakeReport(), "") << "The game must report the refusal.";
}

TEST_F(RankingRoutesTest, TrophiesDecayAfterAWeekWithoutTournaments)
{
    Get(DebugBackendRankSetter::SetRank(ClientInfo(), "RankDiamond2")); // 1500 trophies
    PassTime(TimeSpan::FromDays(7 + 2.5));
    EXPECT_EQ(Update(), "inactivity_decay 1470") << "After seven days, each full day costs 15 trophies.";
    EXPECT_EQ(Update(), "no_update 1470");
}

TEST_F(RankingRoutesTest, ANewSeasonStartsWithHalfOfTheTrophies)
{
    Get(DebugBackendRankSetter::SetRank(ClientInfo(), "RankDiamond2")); // 1500 trophies
    PassTime(TimeSpan::FromDays(400));
    EXPECT_EQ(Update(), "season_end 750") << "Missed seasons do not halve the trophies again.";
    EXPECT_EQ(Update(), "season_end 750") << "The answer stays the same until the game confirms the end of the season.";
    ConfirmEndOfSeason();
    EXPECT_EQ(Update(), "no_update 750");
}

TEST_F(RankingRoutesTest, ARankFromTheDeveloperMenuIsForTheNewSeason)
{
    PassTimeToNextSeason();
    Get(DebugBackendRankSetter::SetRank(ClientInfo(), "RankDiamond2")); // 1500 trophies
    EXPECT_EQ(Update(), "no_update 1500") << "The end of the last season does not halve these trophies.";
}

TEST_F(RankingRoutesTest, TheBestPlayerLeadsBothLeaderboards)
{
    BecomeBestPlayer();
    RankedLeaderboardDataProvider boards(clientInfo);
    const auto seasonal = Get(boards.GetAsync())->Seasonal;
    ASSERT_EQ(seasonal->GlobalLeaderboard.size(), 100u);
    EXPECT_EQ(seasonal->GlobalLeaderboard[0]->Name, player->User->Name);
    EXPECT_EQ(seasonal->GlobalLeaderboard[99]->Position, 100);

    EXPECT_EQ(player->User->FlagShortCode, "");
    EXPECT_GT(seasonal->LocalLeaderboard.size(), 10u) << "A player without a flag also has a local leaderboard.";
    EXPECT_EQ(seasonal->LocalLeaderboard[0]->Name, player->User->Name);
}

TEST_F(RankingRoutesTest, EachSeasonStartsWithANewLeaderboard)
{
    BecomeBestPlayer();
    EXPECT_EQ(FirstOnLeaderboard()->Name, player->User->Name);
    PassTimeToNextSeason();
    Update();
    EXPECT_NE(FirstOnLeaderboard()->Name, player->User->Name) << "The player has no result in the new season.";
}

TEST_F(RankingRoutesTest, LeaderboardsHideTheUidsOfOtherPlayers)
{
    BecomeBestPlayer();
    EXPECT_EQ(FirstOnLeaderboard()->Id, "player") << "The game needs the uid to find the player's own row.";
    RankedLeaderboardDataProvider boardsOfAnother([this] { return ClientInfo("another"); });
    EXPECT_EQ(Get(boardsOfAnother.GetAsync())->Seasonal->GlobalLeaderboard[0]->Id, "");
}

TEST_F(RankingRoutesTest, TheLeaderboardsAreCachedForTenMinutes)
{
    CachedRankedLeaderboardDataProvider boards(std::make_unique<RankedLeaderboardDataProvider>(clientInfo));
    Get(boards.GetAsync());
    PassTime(TimeSpan::FromMinutes(9));
    Get(boards.GetAsync());
    EXPECT_EQ(http.CountRequests("v1/rankings"), 1);

    PassTime(TimeSpan::FromMinutes(2));
    Get(boards.GetAsync());
    EXPECT_EQ(http.CountRequests("v1/rankings"), 2);
}

TEST_F(RankingRoutesTest, TheBestPlayerEntersTheHallOfFame)
{
    BecomeBestPlayer();
    PassTimeToNextSeason();
    Update();
    HallOfFameProvider hall(clientInfo);
    const auto lastSeason = Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.back();
    EXPECT_EQ(lastSeason->Winners[0]->PlayerName, player->User->Name);
}

TEST_F(RankingRoutesTest, OnlyAFailedHallOfFameIsRequestedAgain)
{
    HallOfFameProvider hall(clientInfo);
    server->trouble = {.status = 500};
    EXPECT_EQ(Get(hall.FetchRankedHallOfFame()).Status, RequestTaskStatus::Failed);
    server->trouble = {};
    EXPECT_EQ(Get(hall.FetchRankedHallOfFame()).Status, RequestTaskStatus::Completed);
    EXPECT_EQ(http.CountRequests("hallOfFame/ranked"), 2);

    EXPECT_EQ(Get(hall.FetchRankedHallOfFame()).Status, RequestTaskStatus::Completed);
    EXPECT_EQ(http.CountRequests("hallOfFame/ranked"), 2);
}

TEST_F(RankingRoutesTest, ThePlayerStaysOnTheLeaderboardAfterAWrongDate)
{
    WinTournament();
    SendResult();
    const TimeSpan twoSeasons = TimeSpan::FromDays(62);
    PassTime(twoSeasons); // The date is wrong.
    Update();             // The server notes that the player is in a season that lies in the future.
    PassTime(-twoSeasons);

    SetTrophies(TrophiesOfBestPlayer);
    EXPECT_EQ(FirstOnLeaderboard()->Trophies, TrophiesOfBestPlayer) << "before the next tournament";

    ConfirmEndOfSeason(); // Otherwise, the server would not count the next tournament.
    Leave();
    BecomeBestPlayer();
    EXPECT_EQ(FirstOnLeaderboard()->Trophies, TrophiesOfBestPlayer) << "after a tournament in the same season";

    PassTimeToNextSeason();
    Leave();
    BecomeBestPlayer();
    EXPECT_EQ(FirstOnLeaderboard()->Trophies, TrophiesOfBestPlayer) << "after a tournament in the next season";
}

TEST_F(RankingRoutesTest, TheHallOfFameShowsTheBestGuildsOfTheServer)
{
    const std::string founder = server->Feature<People>().AccountOfDevice("player").User->SocialId;
    CreateUpdateGuildParams parameters;
    parameters.Name = "Wolves";
    GuildRegister& guilds = server->Feature<GuildRegister>();
    StoredGuild& guild = guilds.FoundGuild(parameters, founder);
    const int crowns = 50'000; // more than any other guild has
    guild.DeedsOf(founder).CrownsByWeek[GuildWeek::Current().number] = crowns;
    const int season = GuildWeek::Current().Season();
    PassTime(LocalServer::Testing::UntilNextGuildSeason());

    HallOfFameProvider hall(clientInfo);
    const auto pastSeasons = Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons;
    EXPECT_EQ(pastSeasons.back()->SeasonId, std::to_string(season));
    ASSERT_EQ(pastSeasons.back()->Winners.size(), 3u);
    EXPECT_EQ(pastSeasons.back()->Winners[0]->GuildId, guild.Id());
    EXPECT_GE(pastSeasons.back()->Winners[0]->Score, crowns) << "New members may have won more crowns.";
    for (const auto& past : pastSeasons)
        for (const auto& winner : past->Winners)
            EXPECT_EQ(winner->GuildName, Need(guilds.TryGet(winner->GuildId)).Info->BaseInfo->Name)
                << "All winners are guilds of the server.";
}

TEST_F(RankingRoutesTest, EachSeasonHasOtherWinners)
{
    HallOfFameProvider hall(clientInfo);
    const auto seasons = Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons;
    ASSERT_EQ(seasons.size(), 6u) << "The hall of fame shows the last six seasons.";
    std::set<std::set<std::string>> groupsOfWinners;
    for (const auto& season : seasons)
    {
        std::set<std::string> winners;
        for (const auto& winner : season->Winners)
            winners.insert(winner->PlayerName);
        groupsOfWinners.insert(winners);
    }
    EXPECT_EQ(groupsOfWinners.size(), seasons.size()) << "No two seasons have the same three winners.";
}

TEST_F(ServerTest, InventedPlayersHaveUniqueNamesAndIds)
{
    const std::vector<InventedPlayer>& players = server->Feature<InventedPlayers>().all;
    EXPECT_EQ(players.size(), GuildInfoMockUserData::MockUsersName().size() - 1) << "The list contains a name twice.";
    std::set<std::string> namesAndIds;
    for (const InventedPlayer& player : players)
        namesAndIds.insert({player.name, player.socialId, player.uid});
    EXPECT_EQ(namesAndIds.size(), 3 * players.size());
}

}
