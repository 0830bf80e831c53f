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

    std::string Update()
    {
        const BravadonRankUpdate update = *Get(BackendRankProvider::Fetch(ClientInfo())).RankUpdates.back();
        return Format("{0} {1}", update.RankUpdateType, update.RankingsUser->Points);
    }

    const std::function<ApiClientInfo()> clientInfo = [this] { return ClientInfo(); };
};

TEST_F(RankingRoutesTest, AResultCountsOnceHoweverOftenItHasToBeSent)
{
    WinTournament();
    for (const Trouble& trouble : {Trouble{.isAbsent = true}, Trouble{.cutsOff = true}, Trouble{.status = 503}})
    {
        server->trouble = trouble;
        EXPECT_EQ(SendResult(), RequestTaskStatus::Failed);
        EXPECT_NE(player->CurrentTournament()->Step, Data::TournamentStep::TournamentReward);
    }
    RestartServer();
    const size_t avatars = player->UnlockedAvatars.size();
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    EXPECT_EQ(player->ClassicRank()->Trophies, 40);
    EXPECT_EQ(player->UnlockedAvatars.size(), avatars + 1) << "the avatar of the season";
}

TEST_F(RankingRoutesTest, AResultWhoseAnswerIsLostAfterTheSeasonStillCountsForIt)
{
    WinTournament();
    PassTime(RankedSeason::Current().End() - DateTime::UtcNow() + TimeSpan::FromHours(1));
    server->trouble = {.cutsOff = true};
    EXPECT_EQ(SendResult(), RequestTaskStatus::Failed);
    server->trouble = {};
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    EXPECT_EQ(player->ClassicRank()->Trophies, 40);
    EXPECT_EQ(Update(), "season_end 20");
}

TEST_F(RankingRoutesTest, VictoriesThatNeverWereBringNothing)
{
    WinTournament();
    for (int invented = 0; invented < 5; ++invented)
    {
        player->CurrentTournament()->Id = std::to_string(invented);
        SendResult();
    }
    EXPECT_LE(server->Feature<Ladder>().TrophiesOf("player"), 2 * 45)
        << "Only two results count: the searched tournament and one of another device.";

    for (int searched = 0; searched < 100; ++searched)
    {
        Leave();
        WinTournament();
        SendResult();
    }
    EXPECT_LE(server->Feature<Ladder>().TrophiesOf("player"), 30 * 55)
        << "A player cannot play a hundred tournaments in an hour.";
}

TEST_F(RankingRoutesTest, ARefusedResultDoesNotLockThePlayerOut)
{
    WinTournament();
    server->trouble = {.status = 400};
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    EXPECT_EQ(player->ClassicRank()->Trophies, 0);
    EXPECT_EQ(std::exchange(reports, {}).size(), 1u);
}

TEST_F(RankingRoutesTest, TrophiesDecayAndAreHalvedForTheNextSeason)
{
    PassTime(RankedSeason::Current().End() - DateTime::UtcNow() + TimeSpan::FromHours(1));
    Get(DebugBackendRankSetter::SetRank(ClientInfo(), "RankDiamond2"));
    PassTime(TimeSpan::FromDays(9.5));
    EXPECT_EQ(Update(), "inactivity_decay 1470");
    EXPECT_EQ(Update(), "no_update 1470");

    PassTime(TimeSpan::FromDays(400));
    EXPECT_EQ(Update(), "season_end 735");
    EXPECT_EQ(Update(), "season_end 735") << "The answer stays the same until the game enters the new season.";
    Get(client.GetAsync<PrepareSeasonResponse>({.Endpoint = GamePath + "v1/rankings/prepare-season"}));
    EXPECT_EQ(Update(), "no_update 735");
}

TEST_F(RankingRoutesTest, TheBestPlayerLeadsTheBoardAndEntersTheHallOfFame)
{
    WinTournament();
    SendResult();
    server->Feature<Ladder>().All().ByUid.At("player")->User->Points = 9000;

    CachedRankedLeaderboardDataProvider boards(std::make_unique<RankedLeaderboardDataProvider>(clientInfo));
    const auto answer = Get(boards.GetAsync());
    const auto board = answer->Seasonal->GlobalLeaderboard;
    ASSERT_EQ(board.size(), 100u);
    EXPECT_EQ(player->User->FlagShortCode, "");
    EXPECT_GT(answer->Seasonal->LocalLeaderboard.size(), 10u)
        << "A player without a flag also has a local leaderboard.";
    EXPECT_EQ(answer->Seasonal->LocalLeaderboard[0]->Name, "Ann");
    EXPECT_EQ(board[0]->Name, "Ann");
    EXPECT_EQ(board[0]->Id, "player");
    EXPECT_EQ(board[99]->Position, 100);
    Get(boards.GetAsync());
    EXPECT_EQ(http.CountRequests("v1/rankings"), 1);
    RankedLeaderboardDataProvider boardsOfAnother([this] { return ClientInfo("another"); });
    EXPECT_EQ(Get(boardsOfAnother.GetAsync())->Seasonal->GlobalLeaderboard[0]->Id, "")
        << "A player must not see the uid of another player.";

    PassTime(RankedSeason::Current().End() - DateTime::UtcNow() + TimeSpan::FromHours(1));
    Update();
    EXPECT_NE(Get(boards.GetAsync())->Seasonal->GlobalLeaderboard[0]->Name, "Ann");

    HallOfFameProvider hall(clientInfo);
    server->trouble = {.status = 500};
    EXPECT_EQ(Get(hall.FetchRankedHallOfFame()).Status, RequestTaskStatus::Failed);
    server->trouble = {};
    EXPECT_EQ(Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.back()->Winners[0]->PlayerName, "Ann");
    EXPECT_EQ(Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons.back()->Winners.size(), 3u);
    Get(hall.FetchRankedHallOfFame());
    EXPECT_EQ(http.CountRequests("hallOfFame/ranked"), 2);
}

TEST_F(RankingRoutesTest, WhoeverHadAWrongDateIsOnTheBoardAllTheSame)
{
    WinTournament();
    SendResult();
    PassTime(TimeSpan::FromDays(62));
    Update();
    PassTime(TimeSpan::FromDays(-62));
    const auto expectOnBoard = [this](const char* when)
    {
        server->Feature<Ladder>().All().ByUid.At("player")->User->Points = 9000;
        RankedLeaderboardDataProvider boards(clientInfo);
        EXPECT_EQ(Get(boards.GetAsync())->Seasonal->GlobalLeaderboard[0]->Trophies, 9000) << when;
    };
    expectOnBoard("before the next tournament");
    Get(client.GetAsync<PrepareSeasonResponse>({.Endpoint = GamePath + "v1/rankings/prepare-season"}));
    for (const int daysLater : {0, 31})
    {
        PassTime(TimeSpan::FromDays(daysLater));
        Leave();
        WinTournament();
        SendResult();
        expectOnBoard(daysLater == 0 ? "in the same season" : "in the next one");
    }
}

TEST_F(RankingRoutesTest, AGuildEntersItsHallOfFameWithTheCrownsOfTheFinalBoard)
{
    const std::string player = server->Feature<People>().AccountOfDevice("player").User->SocialId;
    GuildRegister& guilds = server->Feature<GuildRegister>();
    StoredGuild& guild = guilds.FoundGuild(*ReadJson<CreateUpdateGuildParams>(R"({"n": "Wolves"})"), player);
    guild.DeedsOf(player).CrownsByWeek[GuildWeek::Current().number] = 50'000;
    PassTime(LocalServer::Testing::UntilNextGuildSeason());

    HallOfFameProvider hall(clientInfo);
    const auto seasons = Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons;
    EXPECT_EQ(seasons.back()->SeasonId, std::to_string(GuildWeek::Current().Season() - 1));
    EXPECT_EQ(seasons.back()->Winners[0]->GuildId, guild.Id());
    EXPECT_GE(seasons.back()->Winners[0]->Score, 50'000);
    for (const auto& season : seasons)
        for (const auto& winner : season->Winners)
            EXPECT_EQ(Need(guilds.TryGet(winner->GuildId)).Info->BaseInfo->Name, winner->GuildName);
}

TEST_F(RankingRoutesTest, EachSeasonIsWonByOthers)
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

TEST_F(RankingRoutesTest, InventedPlayersCanBeToldApart)
{
    std::set<std::string> keys;
    for (const InventedPlayer& invented : server->Feature<InventedPlayers>().all)
        keys.insert({invented.name, invented.socialId, invented.uid});
    EXPECT_EQ(keys.size(), 3 * (GuildInfoMockUserData::MockUsersName().size() - 1));
}

}
