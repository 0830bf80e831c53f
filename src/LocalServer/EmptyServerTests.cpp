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
    server->Feature<Ladder>().BringUpToDate(player);
    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.empty());
}

TEST_F(EmptyServerTest, TheOnlyTwoGuildsCompeteWithEachOther)
{
    Testing::SocialDevice ann{*server, "Ann"};
    Testing::SocialDevice bob{*server, "Bob"};
    Advance(1); // Both devices connect.
    CreateUpdateGuildParams guild;
    for (auto* founder : {&ann, &bob})
    {
        guild.Name = "Guild of " + founder->clientInfo.Uid;
        ASSERT_TRUE(Get((*founder)->Guilds.CreateGuildAsync(guild)).Response->IsSuccess());
    }

    // If the server generated other players, some of them would now join the guilds and send friend requests.
    Advance(60);
    PassTime(TimeSpan::FromHours(9));
    Advance(2);
    for (auto* founder : {&ann, &bob})
    {
        EXPECT_EQ((*founder)->Guilds.GetGuild()->Members.size(), 1u);
        EXPECT_TRUE((*founder)->Friends.GetIncomingRequests().empty());
    }

    using Board = ISocialBackendHandler::Board;
    const GuildWeek week = GuildWeek::Current();
    const auto fetch = [&](Testing::SocialDevice& device, Board board)
    { return Get(device->ApiHandler.FetchGuildLeaderboard(board, week.Season(), week.Index())); };
    for (auto* founder : {&ann, &bob})
        for (const Board board : {Board::WeeklySplit, Board::Season})
            EXPECT_EQ(fetch(*founder, board)->Data->LeaderboardSize(), 2) << "A leaderboard shows both guilds.";
    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons.empty())
        << "Neither guild existed in the earlier seasons.";

    PassTime(Testing::UntilNextGuildWeek());
    EXPECT_EQ(fetch(ann, Board::WeeklySplitResults)->ResultType(),
        GuildsLeaderboardResultResultType::UserNotEligibleForRewards)
        << "A guild without crowns gets no reward for its place.";

    EXPECT_TRUE(Get(ann->Guilds.LeaveGuildAsync()).IsSuccess());
    EXPECT_EQ(Get(ann->Guilds.SearchGuilds({})).Response.size(), 1u) << "A guild without members is deleted.";
}

}

}
