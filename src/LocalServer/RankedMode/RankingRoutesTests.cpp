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
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Logic;
using namespace Tovrask::Bravadon::Networking;

constexpr int TrophiesForFirstPlace = 40; // without a winning streak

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
        SetTrophies(9000);
    }

    void SetTrophies(int trophies) { server->Feature<Ladder>().All().ByUid.At("player")->User->Points = trophies; }

    void PassTimeToNextSeason() { PassTime(LocalServer::Testing::UntilNextSeason()); }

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
    for (const Trouble& trouble : {Trouble{.isAbsent = true}, Trouble{.cutsOff = true}, Trouble{.status = 503}})
    {
        server->trouble = trouble;
        EXPECT_EQ(SendResult(), RequestTaskStatus::Failed);
        EXPECT_NE(player->CurrentTournament()->Step, Data::TournamentStep::TournamentReward)
            << "The game must send the result again.";
    }
    RestartServer();
    const size_t avatars = player->UnlockedAvatars.size();
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    EXPECT_EQ(player->ClassicRank()->Trophies, TrophiesForFirstPlace);
    EXPECT_EQ(player->UnlockedAvatars.size(), avatars + 1) << "the avatar of the season";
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
    WinTournament();
    for (const char* tournamentId : {"invented1", "invented2", "invented3", "invented4", "invented5"})
    {
        player->CurrentTournament()->Id = tournamentId;
        SendResult();
    }
    const int secondVictory = TrophiesForFirstPlace + 5; // Winning streaks bring more trophies.
    EXPECT_EQ(server->Feature<Ladder>().TrophiesOf("player"), TrophiesForFirstPlace + secondVictory)
        << "Only two results count: the searched tournament, and one that may come from another device.";
}

TEST_F(RankingRoutesTest, AtMostThirtyResultsCountInAnHour)
{
    for (int tournament = 0; tournament < 100; ++tournament)
    {
        WinTournament();
        SendResult();
        Leave();
    }
    const int mostTrophies = TrophiesForFirstPlace + 15; // with the longest winning streak
    EXPECT_LE(server->Feature<Ladder>().TrophiesOf("player"), 30 * mostTrophies);
}

TEST_F(RankingRoutesTest, ARefusedResultDoesNotLockThePlayerOut)
{
    WinTournament();
    server->trouble = {.status = 400};
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed) << "The player can go on, but gets no trophies.";
    EXPECT_EQ(player->ClassicRank()->Trophies, 0);
    EXPECT_EQ(std::exchange(reports, {}).size(), 1u);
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
    EXPECT_EQ(Update(), "season_end 750") << "The answer stays the same until the game enters the new season.";
    Get(client.GetAsync<PrepareSeasonResponse>({.Endpoint = GamePath + "v1/rankings/prepare-season"}));
    EXPECT_EQ(Update(), "no_update 750");
}

TEST_F(RankingRoutesTest, ARankFromTheDeveloperMenuIsForTheNewSeason)
{
    PassTimeToNextSeason();
    Get(DebugBackendRankSetter::SetRank(ClientInfo(), "RankDiamond2")); // 1500 trophies
    EXPECT_EQ(Update(), "no_update 1500");
}

TEST_F(RankingRoutesTest, TheBestPlayerLeadsBothLeaderboards)
{
    BecomeBestPlayer();
    RankedLeaderboardDataProvider boards(clientInfo);
    const auto seasonal = Get(boards.GetAsync())->Seasonal;
    ASSERT_EQ(seasonal->GlobalLeaderboard.size(), 100u);
    EXPECT_EQ(seasonal->GlobalLeaderboard[0]->Name, "Ann");
    EXPECT_EQ(seasonal->GlobalLeaderboard[99]->Position, 100);

    EXPECT_EQ(player->User->FlagShortCode, "");
    EXPECT_GT(seasonal->LocalLeaderboard.size(), 10u) << "A player without a flag also has a local leaderboard.";
    EXPECT_EQ(seasonal->LocalLeaderboard[0]->Name, "Ann");

    PassTimeToNextSeason();
    Update();
    EXPECT_NE(Get(boards.GetAsync())->Seasonal->GlobalLeaderboard[0]->Name, "Ann")
        << "The player has no result in the new season.";
}

TEST_F(RankingRoutesTest, LeaderboardsHideTheUidsOfOtherPlayers)
{
    BecomeBestPlayer();
    RankedLeaderboardDataProvider boards(clientInfo);
    EXPECT_EQ(Get(boards.GetAsync())->Seasonal->GlobalLeaderboard[0]->Id, "player");
    RankedLeaderboardDataProvider boardsOfAnother([this] { return ClientInfo("another"); });
    EXPECT_EQ(Get(boardsOfAnother.GetAsync())->Seasonal->GlobalLeaderboard[0]->Id, "");
}

TEST_F(RankingRoutesTest, TheLeaderboardsAreCachedForAWhile)
{
    CachedRankedLeaderboardDataProvider boards(std::make_unique<RankedLeaderboardDataProvider>(clientInfo));
    Get(boards.GetAsync());
    Get(boards.GetAsync());
    EXPECT_EQ(http.CountRequests("v1/rankings"), 1);

    PassTime(TimeSpan::FromHours(1));
    Get(boards.GetAsync());
    EXPECT_EQ(http.CountRequests("v1/rankings"), 2);
}

TEST_F(RankingRoutesTest, TheBestPlayerEntersTheHallOfFame)
{
    BecomeBestPlayer();
    PassTimeToNextSeason();
    Update();
    HallOfFameProvider hall(clientInfo);
    EXPECT_EQ(Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.back()->Winners[0]->PlayerName, "Ann");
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

TEST_F(RankingRoutesTest, AWrongDateKeepsThePlayerOnTheLeaderboard)
{
    WinTournament();
    SendResult();
    PassTime(TimeSpan::FromDays(62));
    Update(); // The server notes a season that lies in the future.
    PassTime(TimeSpan::FromDays(-62));
    const auto expectOnBoard = [this](const char* when)
    {
        SetTrophies(9000); // more than any other player has
        RankedLeaderboardDataProvider boards(clientInfo);
        EXPECT_EQ(Get(boards.GetAsync())->Seasonal->GlobalLeaderboard[0]->Trophies, 9000) << when;
    };
    expectOnBoard("before the next tournament");

    Get(client.GetAsync<PrepareSeasonResponse>({.Endpoint = GamePath + "v1/rankings/prepare-season"}));
    Leave();
    WinTournament();
    SendResult();
    expectOnBoard("after a tournament in the same season");

    PassTimeToNextSeason();
    Leave();
    WinTournament();
    SendResult();
    expectOnBoard("after a tournament in the next season");
}

TEST_F(RankingRoutesTest, TheBestGuildsEnterTheHallOfFame)
{
    const std::string player = server->Feature<People>().AccountOfDevice("player").User->SocialId;
    GuildRegister& guilds = server->Feature<GuildRegister>();
    StoredGuild& guild = guilds.FoundGuild(*ReadJson<CreateUpdateGuildParams>(R"({"n": "Wolves"})"), player);
    guild.DeedsOf(player).CrownsByWeek[GuildWeek::Current().number] = 50'000; // more than any other guild has
    PassTime(LocalServer::Testing::UntilNextGuildSeason());

    HallOfFameProvider hall(clientInfo);
    const auto seasons = Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons;
    EXPECT_EQ(seasons.back()->SeasonId, std::to_string(GuildWeek::Current().Season() - 1));
    ASSERT_EQ(seasons.back()->Winners.size(), 3u);
    EXPECT_EQ(seasons.back()->Winners[0]->GuildId, guild.Id());
    EXPECT_GE(seasons.back()->Winners[0]->Score, 50'000) << "New members may have won more crowns.";
    for (const auto& season : seasons)
        for (const auto& winner : season->Winners)
            EXPECT_EQ(Need(guilds.TryGet(winner->GuildId)).Info->BaseInfo->Name, winner->GuildName);
}

TEST_F(RankingRoutesTest, EachSeasonHasOtherWinners)
{
    HallOfFameProvider hall(clientInfo);
    std::set<std::set<std::string>> podiums;
    const auto seasons = Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons;
    for (const auto& season : seasons)
    {
        std::set<std::string> names;
        for (const auto& winner : season->Winners)
            names.insert(winner->PlayerName);
        podiums.insert(names);
    }
    EXPECT_EQ(podiums.size(), seasons.size());
}

TEST_F(RankingRoutesTest, InventedPlayersHaveUniqueNamesAndIds)
{
    const std::vector<InventedPlayer>& players = server->Feature<InventedPlayers>().all;
    EXPECT_EQ(players.size(), GuildInfoMockUserData::MockUsersName().size() - 1) << "The list contains a name twice.";
    std::set<std::string> namesAndIds;
    for (const InventedPlayer& player : players)
        namesAndIds.insert({player.name, player.socialId, player.uid});
    EXPECT_EQ(namesAndIds.size(), 3 * players.size());
}

}
