#include "LocalServer/GuildSeason/GuildSeasons.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardDataProvider.h"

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

TEST_F(EmptyServerTest, TheFirstPlayerIsToldThatNobodyIsThere)
{
    for (const char* type : {"classic", "classicRanked", "gauntlet"})
        EXPECT_EQ(Search(type).Status, MatchmakingResultStatus::FailedNotEnoughOpponents) << type;

    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.empty());
    EXPECT_TRUE(Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons.empty());
    RankedLeaderboardDataProvider boards(clientInfo);
    EXPECT_TRUE(Get(boards.GetAsync())->Seasonal->GlobalLeaderboard.empty());
}

TEST_F(EmptyServerTest, WhoeverHasNotPlayedInASeasonIsNotItsWinner)
{
    server->Feature<Ladder>().BringUpToDate(ClientInfo().Uid);
    PassTime(TimeSpan::FromDays(31));
    server->Feature<Ladder>().BringUpToDate(ClientInfo().Uid);
    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchRankedHallOfFame()).HallOfFameData->Seasons.empty());
}

TEST_F(EmptyServerTest, AGuildOfOneMeetsTheOnlyOtherGuild)
{
    Testing::SocialDevice ann{*server, "Ann"};
    Testing::SocialDevice bob{*server, "Bob"};
    Advance(1);
    CreateUpdateGuildParams guild;
    for (auto* founder : {&ann, &bob})
    {
        guild.Name = "Guild of " + founder->clientInfo.Uid;
        ASSERT_TRUE(Get((*founder)->Guilds.CreateGuildAsync(guild)).Response->IsSuccess());
    }
    Advance(60); // If the server generated other players, some of them would now apply to join the guilds.
    PassTime(TimeSpan::FromHours(9));
    Advance(2);

    for (auto* founder : {&ann, &bob})
    {
        EXPECT_EQ((*founder)->Guilds.GetGuild()->Members.size(), 1u);
        for (const char* board : {"activeWeeklySplit", "activeSeason"})
        {
            const GuildWeek week = GuildWeek::Current();
            Tovrask::Bravadon::Networking::ApiClient device(founder->clientInfo, true);
            const auto guilds = Get(device.GetAsync<GuildsLeaderboard>({
                .Endpoint = GamePath + "v1/rankings/guild/" + board,
                .QueryParameters = {{"seasonIndex", std::to_string(week.Season())},
                    {"weekIndex", std::to_string(week.Index())}},
            }));
            EXPECT_EQ(guilds->TopGuilds.size(), 2u) << board;
        }
    }
    HallOfFameProvider hall(clientInfo);
    EXPECT_TRUE(Get(hall.FetchGuildsHallOfFame()).HallOfFameData->Seasons.empty())
        << "Neither guild existed in the earlier seasons.";

    const GuildWeek ended = GuildWeek::Current();
    PassTime(TimeSpan::FromDays(7));
    Tovrask::Bravadon::Networking::ApiClient device(ann.clientInfo, true);
    EXPECT_THROW(Get(device.GetAsync<GuildsLeaderboard>({
                     .Endpoint = GamePath + "v1/rankings/guild/weeklySplit",
                     .QueryParameters = {{"seasonIndex", std::to_string(ended.Season())},
                         {"weekIndex", std::to_string(ended.Index())}},
                 })),
        Tovrask::Bravadon::Networking::ApiRequestException)
        << "A guild without crowns gets no reward for its place.";
    EXPECT_TRUE(Get(ann->Guilds.LeaveGuildAsync()).IsSuccess());
    EXPECT_EQ(Get(ann->Guilds.SearchGuilds({})).Response.size(), 1u);
}

}

}
