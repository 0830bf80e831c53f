#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/Fortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Season/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Testing/SocialTest.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
constexpr const char* NewsOfTheGuild = R"({"sMT": "REFRESH_GUILDINFO"})";

std::string Membership(const std::string& guildId)
{
    return R"({"gI": {"m": [{"sI": "me"}, {"sI": "ann"}], "b": {"gI": ")" + guildId + "\"}}}";
}

std::string Line(int time)
{
    return R"({"cMT": "text-message", "d": "{\"text\": \"hi\"}", "t": )" + std::to_string(time) + "}";
}

class GuildTest : public Testing::SocialTest
{
protected:
    GuildTest()
    {
        answers["/membership"] = Ok(Membership("owls"));
        answers["/messages/owls"] = Ok("[" + Line(1000) + "]");
        answers["/activeSeason"] = answers["/activeWeeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "owls"}]})");
        SetWeek(2, 3);
        Connect();
    }

    void SetWeek(int season, int week)
    {
        answers["/weeklySplitConfiguration"] = Ok("{" + Format(R"("sId": {0}, "wI": {1})", season, week) + "}");
    }

    GuildsHandler& guilds = social->Guilds;
    GuildsSeasonHandler& season = social->GuildsSeason;
};
}

TEST_F(GuildTest, WhoLeavesWasNotKickedInWhateverOrderTheAnswersCome)
{
    const auto leave = guilds.LeaveGuildAsync();
    answers["/membership"] = Ok("{}");
    Push(NewsOfTheGuild);
    EXPECT_FALSE(guilds.HasUserBeenKicked());
    answers["/leave"] = Ok(R"({"d": {}})");
    Advance(1);
    EXPECT_TRUE(leave.Result().IsSuccess());
    EXPECT_FALSE(guilds.HasUserBeenKicked());

    answers.erase("/membership");
    Push(NewsOfTheGuild);
    answers["/join/bats"] = Ok(R"({"d": )" + Membership("bats") + "}");
    Wait(guilds.JoinGuild("bats"));
    answers["/membership"] = Ok("{}"); // It was asked for before the player joined.
    Advance(0.1);
    EXPECT_EQ(StoredGuild().GuildId, "bats");
    EXPECT_TRUE(guilds.NeedToShowGuildCompliance());

    Advance(1); // Asked again, it says the same.
    EXPECT_TRUE(guilds.HasUserBeenKicked());
}

TEST_F(GuildTest, ARefusalChangesNothingAndAKickLeavesOldRecordsAlone)
{
    const GuildsHandler::Membership shown = guilds.GetCachedMembershipInfo();
    for (const auto& [answer, members] : {std::pair(R"("no")", 2u), std::pair("", 1u)})
    {
        answers["/kick/ann"] = Ok(answer);
        Wait(guilds.KickMember("ann"));
        EXPECT_EQ(guilds.GetGuild()->Members.size(), members) << answer;
    }
    EXPECT_EQ(shown->GuildInfo->Members.size(), 2u);
}

TEST_F(GuildTest, AnotherGuildBringsItsOwnChatAndFortress)
{
    social->GuildsFortress.FortressCachedInfo = New<Networking::GuildFortressInfo>();
    answers["/membership"] = Ok(Membership("bats"));
    Push(NewsOfTheGuild);
    EXPECT_FALSE(social->GuildsFortress.FortressCachedInfo);
    EXPECT_TRUE(social->ChatDataProvider.GetMessageHistory().empty());

    for (const int time : {2000, 3000}) // while the history is on its way
        Push(R"({"sMT": "CHAT_MESSAGE", "cM": )" + Line(time) + "}");
    answers["/messages/bats"] = Ok(R"([{"cMT": "status-update", "d": "?", "t": 1000},)" + Line(2000) + "]");
    Advance(0.1);
    ChatDataProvider& chat = social->ChatDataProvider;
    ASSERT_EQ(chat.GetMessageHistory().size(), 3u);
    EXPECT_FALSE(chat.GetMessageHistory()[0].Status);
    EXPECT_EQ(chat.GetMessageHistory()[2].Text->Text, "hi");
    chat.SetLastSeenMessageTimestamp(2000);
    EXPECT_EQ(chat.GetNewMessagesCount(), 1);
}

TEST_F(GuildTest, TheWeekEndsBeforeItsSeasonAndEachWaitsForItsResults)
{
    using enum GuildSeasonState;
    season.StartWeekOrSeason();
    season.FinishTournament();
    EXPECT_EQ(season.ComputeSeasonState(), Active);
    EXPECT_THROW(season.StartWeekOrSeason(), InvalidOperationException);

    SetWeek(3, 0);
    answers["/weeklySplit"] = Refusal(400, "Weekly split reset in progress.");
    season.Refresh();
    Advance(2);
    EXPECT_EQ(season.ComputeSeasonState(), PrepareToFinishWeek);
    answers["/weeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "bats"}, {"gI": "owls"}]})");
    answers["/season"] = Refusal(400, "User not eligible for rewards");
    Advance(4);
    ASSERT_EQ(season.ComputeSeasonState(), CanFinishWeek);
    EXPECT_EQ(season.GetCurrentWeekInfo()->WeekIndex->Week, 3);
    EXPECT_EQ(season.GetGuildsLeaderboard(false)->ComputePlace(guilds.GetGuild()->BaseInfo.Get()), 2);

    season.FinishWeek();
    Advance(2);
    ASSERT_EQ(season.ComputeSeasonState(), CanFinishSeason);
    EXPECT_FALSE(season.IsEligibleToSeasonRewards());
    season.FinishSeason();
    season.StartWeekOrSeason();
    EXPECT_EQ(season.ComputeSeasonState(), Fresh);
    EXPECT_EQ(StoredGuild().CurrentSeasonState, Data::GuildPersistentState::Fresh);
    EXPECT_FALSE(season.IsEligibleToWeeklySplitRewards());
}

TEST_F(GuildTest, TheDailyTournamentsReturnAtTheHourOfTheSeasonsStart)
{
    answers["/weeklySplitConfiguration"] = Ok(R"({"sD": 66600000})"); // 18:30
    season.RefreshSeasonsBackendConfig();
    Advance(0.1);
    season.SetNextDailyTournamentsResetTime();
    EXPECT_EQ(season.GetNextDailyTournamentsResetTime(), DateTime::UtcNow().Date() + TimeSpan::FromHours(18.5));
}

TEST_F(GuildTest, NeitherBusyMembersNorServersThatDisagreeCauseAFloodOfRequests)
{
    season.StartWeekOrSeason();
    http.requests.clear();
    for (int news = 0; news < 100; ++news)
        Push(R"({"sMT": "GUILD_MEMBER_ONLINE_STATUS", "fSs": [{"sId": "ann"}]})");
    for (const char* path : {"/weeklySplitConfiguration", "/activeSeason", "/activeWeeklySplit"})
        EXPECT_LE(CountRequests(path), 11) << path;

    http.requests.clear();
    answers["/weeklySplitConfiguration"] = Refusal(400, "User does not have a guild");
    season.Refresh();
    Advance(30);
    EXPECT_LE(CountRequests("/membership"), 4);
    EXPECT_LE(CountRequests("/weeklySplitConfiguration"), 5);
}
}
