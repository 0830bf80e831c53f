#include "LocalServer/GuildSeason/GuildSeasons.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "LocalServer/Testing/ServerControls.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardDataProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"

#include <gtest/gtest.h>

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Wire;
using namespace Tovrask::Bravadon::Logic;

// A new server on its first day. It does not generate any other players.
class EmptyServerTest : public Testing::TournamentGameTest
{
protected:
    EmptyServerTest()
    {
        serverFiles.files.clear();
        server.emplace(serverFiles, Testing::AuthoredContent, false);
    }

    const std::function<Tovrask::Bravadon::Networking::ApiClientInfo()> clientInfo = [this] { return ClientInfo(); };
};

TEST_F(EmptyServerTest, TheFirstPlayerFindsNoOpponents)
{
    for (const char* type : {"classic", "classicRanked", "gauntlet"})
        EXPECT_EQ(Search(type).Status, MatchmakingResultStatus::FailedNotEnoughOpponents) << type;
}

TEST_F(EmptyServerTest, LeaderboardAndHallsOfFameAreEmpty)
{
    RankedLeaderboardDataProvider leaderboards(clientInfo);
    EXPECT_TRUE(Get(leaderboards.GetAsync())->Seasonal->GlobalLeaderboard.empty());
    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.empty());
    EXPECT_TRUE(Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons.empty());
}

TEST_F(EmptyServerTest, ASeasonWithoutBattlesHasNoWinner)
{
    const std::string player = ClientInfo().Uid;
    server->Feature<Ladder>().BringUpToDate(player); // adds the player to the current season
    PassTime(Testing::UntilNextSeason());
    server->Feature<Ladder>().BringUpToDate(player); // ends the season for the player
    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.empty());
}

// Ann and Bob have just founded the first two guilds of a new server.
class TwoGuildsTest : public EmptyServerTest
{
protected:
    TwoGuildsTest()
    {
        Advance(1); // Both devices connect.
        FoundGuild(ann, "Ann's guild");
        FoundGuild(bob, "Bob's guild");
    }

    void FoundGuild(Testing::SocialDevice& founder, const std::string& name)
    {
        CreateUpdateGuildParams guild;
        guild.Name = name;
        EXPECT_TRUE(Get(founder->Guilds.CreateGuildAsync(guild)).Response->IsSuccess());
    }

    using Board = ISocialBackendHandler::Board;
    Ref<GuildsLeaderboardResult> FetchLeaderboard(Testing::SocialDevice& device, Board board, GuildWeek week)
    {
        return Get(device->ApiHandler.FetchGuildLeaderboard(board, week.Season(), week.Index()));
    }

    Testing::SocialDevice ann{*server, "Ann"};
    Testing::SocialDevice bob{*server, "Bob"};
};

TEST_F(TwoGuildsTest, NobodyElseJoinsTheGuildsOrWantsToBeAFriend)
{
    // If the server generated other players, one of them would join each guild every 20 seconds, and one would send a
    // friend request to Ann and Bob every eight hours.
    Advance(60);
    PassTime(TimeSpan::FromHours(9));
    Advance(2);
    for (auto* founder : {&ann, &bob})
    {
        EXPECT_EQ((*founder)->Guilds.GetGuild()->Members.size(), 1u);
        EXPECT_TRUE((*founder)->Friends.GetIncomingRequests().empty());
    }
}

TEST_F(TwoGuildsTest, LeaderboardsShowBothGuilds)
{
    for (auto* founder : {&ann, &bob})
        for (const Board board : {Board::WeeklySplit, Board::Season})
            EXPECT_EQ(FetchLeaderboard(*founder, board, GuildWeek::Current())->Data->LeaderboardSize(), 2);
}

TEST_F(TwoGuildsTest, PastSeasonsHaveNoWinner)
{
    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons.empty())
        << "Neither guild existed in the earlier seasons.";
}

TEST_F(TwoGuildsTest, AGuildWithoutCrownsGetsNoReward)
{
    const GuildWeek week = GuildWeek::Current();
    PassTime(Testing::UntilNextGuildWeek());
    EXPECT_EQ(FetchLeaderboard(ann, Board::WeeklySplitResults, week)->ResultType(),
        GuildsLeaderboardResultResultType::UserNotEligibleForRewards);
}

TEST_F(TwoGuildsTest, AGuildIsDeletedWhenItsLastMemberLeaves)
{
    EXPECT_TRUE(Get(ann->Guilds.LeaveGuildAsync()).IsSuccess());
    const auto guilds = Get(ann->Guilds.SearchGuilds({})).Response;
    ASSERT_EQ(guilds.size(), 1u) << "Only Bob's guild must be left.";
    EXPECT_EQ(guilds[0]->Name, "Bob's guild");
}

}

}
