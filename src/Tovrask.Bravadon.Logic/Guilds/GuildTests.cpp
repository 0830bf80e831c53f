#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialProfileProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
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

std::string Line(int time, const std::string& author = "ann")
{
    return R"({"cMT": "text-message", "d": "{\"text\": \"hi\"}", "sSID": ")" + author + R"(", "uD": {"sId": ")" +
           author + R"("}, "t": )" + std::to_string(time) + "}";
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

    void AskEverything() const
    {
        const auto ask = [](auto... tasks) { (Spawn(std::move(tasks)), ...); };
        GuildsHandler& all = social->Guilds;
        ask(all.GetGuildInfoAsync("owls"), all.SearchGuilds({}), all.CreateGuildAsync({}), all.UpdateGuildAsync({}),
            all.JoinGuild("owls"), all.CancelJoinRequest(), all.RejectIncomingInviteRequest("owls"),
            all.AcceptJoinRequest("ann"), all.RejectJoinRequests({"ann"}), all.InvitePlayer("ann"),
            all.CancelInviteRequest("ann"), all.KickMember("ann"), all.LeaveGuildAsync());
        GuildsFortressHandler& fortress = social->GuildsFortress;
        const auto army = New<Data::ArmyData>();
        army->Hero = New<Data::HeroData>();
        ask(fortress.GetFortressConfig(), fortress.GetFortressInfo("owls"), fortress.GetFortressStash("owls"),
            fortress.GetFortressDefense("owls", "ann"), fortress.SetFortressDefense(army),
            fortress.SendFortressDonation(1), fortress.ClaimQuest({}));
        GuildsBlacksmithHandler& smith = social->GuildsBlacksmith;
        ask(smith.GetBlacksmithConfig(), smith.GetArmoryInfo(), smith.SendArtifactContribution("shield", 1));
        GuildsRaidsHandler& raids = social->GuildsRaids;
        ask(raids.GetRaidsConfig(), raids.GetScoutRaids(), raids.GetRaidsEndedInfo(), raids.ClaimStash());
        ask(social->Profile.GetSocialUser("ann"), social->Profile.GetSocialProfile("ann"),
            social->Profile.GetMultipleSocialUserData({"ann"}), social->Friends.SearchUsers("ann"),
            social->SocialUser.TryFetch(), social->Invites.AcknowledgeLinkReceipt("https://game/invite?rid=a", true),
            social->GuildsSeason.FetchSeasonResultsAsync());
        social->Friends.RefreshFriendsListAsync();
        all.Refresh();
        all.UpdateJoinRequests();
        social->GuildsSeason.Refresh();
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
    answers["/membership"] = Ok("{}"); // the answer to a request that was sent before the player joined
    Advance(0.1);
    EXPECT_EQ(StoredGuild().GuildId, "bats");
    EXPECT_TRUE(guilds.NeedToShowGuildCompliance());

    Advance(1); // The request is repeated after the join, so the same answer counts now.
    EXPECT_TRUE(guilds.HasUserBeenKicked());

    answers["/membership"] = Ok(Membership("owls"));
    Push(NewsOfTheGuild);
    EXPECT_FALSE(guilds.HasUserBeenKicked()) << "Otherwise, the guild screens would send the player back and forth.";
}

// The first request succeeded, but its connection broke. So the request was sent again, and the server refused it.
TEST_F(GuildTest, WhatWasDoneBeforeIsNoRefusal)
{
    const std::string isMember = R"({"e": "already-member-of-a-guild"})";
    answers["/create"] = Ok(isMember);
    answers["/membership"] = Ok(R"({"gI": {"b": {"gI": "bats", "n": "Night Bats"}}})");
    const auto found = [this](const std::string& name)
    {
        Networking::CreateUpdateGuildParams guild;
        guild.Name = name;
        const auto answer = guilds.CreateGuildAsync(guild);
        Wait(answer);
        return answer.Result().Response->IsSuccess();
    };
    EXPECT_TRUE(found("Night Bats"));
    EXPECT_FALSE(found("Day Owls"));

    answers["/membership"] = Ok(Membership("cats"));
    answers["/join/cats"] = Ok(isMember);
    Wait(guilds.JoinGuild("cats"));
    EXPECT_EQ(StoredGuild().GuildId, "cats");

    answers["/application/accept"] = Ok(R"({"e": "unknown-error"})");
    answers["/kick/ann"] = answers["/kick/bob"] = Refusal(400, "");
    for (const auto& [socialId, isMember] : {std::pair("ann", true), std::pair("bob", false)})
    {
        const auto accept = guilds.AcceptJoinRequest(socialId);
        const auto kick = guilds.KickMember(socialId);
        Wait(accept);
        Wait(kick);
        EXPECT_EQ(accept.Result().IsSuccess(), isMember) << socialId;
        EXPECT_EQ(kick.Result().IsSuccess(), !isMember) << socialId;
    }

    answers["/leave"] = Ok(R"({"e": "guild-does-not-exist"})");
    const auto leave = guilds.LeaveGuildAsync();
    Wait(leave);
    EXPECT_TRUE(leave.Result().IsSuccess());
    EXPECT_FALSE(guilds.GetGuild());
    EXPECT_FALSE(guilds.HasUserBeenKicked());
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
    EXPECT_EQ(guilds.GetGuild()->BaseInfo->MemberCount, 1) << "The guild's page shows this number.";
    EXPECT_EQ(shown->GuildInfo->Members.size(), 2u);
}

TEST_F(GuildTest, AnotherGuildBringsItsOwnChatAndFortress)
{
    social->GuildsFortress.FortressCachedInfo = New<Networking::GuildFortressInfo>();
    answers["/membership"] = Ok(Membership("bats"));
    Push(NewsOfTheGuild);
    EXPECT_FALSE(social->GuildsFortress.FortressCachedInfo);
    EXPECT_TRUE(social->ChatDataProvider.GetMessageHistory().empty());

    for (const int time : {2000, 3000}) // These messages arrive while the history is still being requested.
        Push(R"({"sMT": "CHAT_MESSAGE", "cM": )" + Line(time) + "}");
    answers["/messages/bats"] = Ok(R"([{"cMT": "status-update", "d": "?", "t": 1000},)" + Line(2000) + "]");
    Advance(0.1);
    ChatDataProvider& chat = social->ChatDataProvider;
    ASSERT_EQ(chat.GetMessageHistory().size(), 3u);
    EXPECT_FALSE(chat.GetMessageHistory()[0].Status);
    EXPECT_EQ(chat.GetMessageHistory()[2].Text->Text, "hi");
    chat.SetLastSeenMessageTimestamp(2000);
    EXPECT_EQ(chat.GetNewMessagesCount(), 1);
    Push(R"({"sMT": "CHAT_MESSAGE", "cM": )" + Line(2000) + "}");
    EXPECT_EQ(chat.GetMessageHistory().size(), 3u) << "The history already contained this line.";
}

TEST_F(GuildTest, OfWhatWasWrittenOnADeadLineOnlyTheLostComesBack)
{
    ChatDataProvider& chat = social->ChatDataProvider;
    int losses = 0;
    const Subscription watch = chat.OnTextLost.Subscribe([&] { ++losses; });
    for (const char* text : {"hi", "lost"})
        chat.SendTextMessage(text);
    answers["/messages/owls"] = Ok("[" + Line(1000) + "," + Line(2000, "me") + "]");
    Socket().state = SocketState::Closed;
    Advance(0.5);
    EXPECT_EQ(losses, 0) << "It is not known yet which lines are lost.";
    Socket().state = SocketState::Open;
    Advance(0.5);
    EXPECT_EQ(losses, 1);
    EXPECT_EQ(chat.TakeLostText(), "lost");
    EXPECT_EQ(chat.TakeLostText(), "");

    const auto reconnect = [this]
    {
        for (const SocketState state : {SocketState::Closed, SocketState::Open})
        {
            Socket().state = state;
            Advance(0.5);
        }
    };
    answers.erase("/messages/owls");
    reconnect();
    chat.SendTextMessage("hi");
    reconnect();
    for (const auto& request : http.requests)
        if (request.url.find("/messages/owls") != request.url.npos)
            request.answer.SetResult(Ok("[" + Line(1000) + "," + Line(2000, "me") + "]"));
    answers["/messages/owls"] = Ok("[" + Line(1000) + "," + Line(2000, "me") + "," + Line(3000, "me") + "]");
    Advance(0.5);
    EXPECT_EQ(chat.TakeLostText(), "") << "The old history could not contain the line yet.";
    EXPECT_EQ(chat.GetMessageHistory().size(), 3u);
}

TEST_F(GuildTest, ALineThatHasArrivedDoesNotComeBackWhenTheConnectionBreaksAgain)
{
    ChatDataProvider& chat = social->ChatDataProvider;
    std::string lines = Line(1000);
    const auto answer = [&]
    {
        for (const auto& request : http.requests)
            if (request.url.find("/messages/owls") != request.url.npos)
                request.answer.SetResult(Ok("[" + lines + "]"));
        Advance(0.5);
    };
    const auto writeAndReconnect = [&]
    {
        chat.SendTextMessage("hi");
        for (const SocketState state : {SocketState::Closed, SocketState::Open})
        {
            Socket().state = state;
            Advance(0.5);
        }
    };
    answers.erase("/messages/owls");
    writeAndReconnect(); // The reconnect requests the history.
    // The history was requested before this message was sent, so the answer does not contain the message.
    writeAndReconnect();
    lines += "," + Line(2000, "me");
    answer();
    EXPECT_EQ(chat.TakeLostText(), "");
    lines += "," + Line(3000, "me");
    answer();
    EXPECT_EQ(chat.TakeLostText(), "");

    writeAndReconnect();
    chat.SendTextMessage("hi");
    // The history shows the new message before the channel does.
    lines += "," + Line(4000, "me") + "," + Line(5000, "me");
    answer();
    writeAndReconnect();
    lines += "," + Line(6000, "me");
    answer();
    EXPECT_EQ(chat.TakeLostText(), "");
    EXPECT_EQ(chat.GetMessageHistory().size(), 6u);
}

TEST_F(GuildTest, ALineThatWasWrittenAgainComesBackAtOnceOrNever)
{
    ChatDataProvider& chat = social->ChatDataProvider;
    const auto reconnect = [this]
    {
        for (const SocketState state : {SocketState::Closed, SocketState::Open})
        {
            Socket().state = state;
            Advance(0.5);
        }
    };
    std::string lines = Line(1000);
    int time = 1000;
    for (const bool isChannelQuicker : {true, false})
    {
        SCOPED_TRACE(isChannelQuicker ? "the channel is quicker" : "the history is quicker");
        answers.erase("/messages/owls");
        chat.SendTextMessage("hi"); // This message gets lost.
        reconnect();
        chat.SendTextMessage("hi");
        const std::string line = Line(time += 1000, "me");
        const auto hear = [&] { Push(R"({"sMT": "CHAT_MESSAGE", "cM": )" + line + "}"); };
        if (isChannelQuicker)
            hear();
        answers["/messages/owls"] = Ok("[" + (lines += "," + line) + "]");
        Advance(0.5);
        if (!isChannelQuicker)
            hear();

        while (!chat.TakeLostText().empty())
            ;
        reconnect();
        EXPECT_EQ(chat.TakeLostText(), "");
    }
}

TEST_F(GuildTest, OnlyWhatOthersTellIsNew)
{
    const auto news = [](const std::string& type)
    { return R"({"cMT": "status-update", "d": "{\"type\": \")" + type + R"(\"}", "uD": {"sId": "me"}, "t": 2000})"; };
    const std::tuple<const char*, std::string, int> lines[] = {
        {"the player has written it", Line(2000, "me"), 0},
        {"the player has joined", news("joined"), 0},
        {"somebody else has promoted the player", news("promoted"), 1},
        {"somebody else has written it", Line(2000), 2},
    };
    ChatDataProvider& chat = social->ChatDataProvider;
    chat.SetLastSeenMessageTimestamp(1000);
    for (const auto& [why, line, count] : lines)
    {
        Push(R"({"sMT": "CHAT_MESSAGE", "cM": )" + line + "}");
        EXPECT_EQ(chat.GetNewMessagesCount(), count) << why;
    }
}

TEST_F(GuildTest, WhoeverHasLeftAGuildHasNothingNewThere)
{
    ChatDataProvider& chat = social->ChatDataProvider;
    EXPECT_EQ(chat.GetNewMessagesCount(), 1);
    answers["/membership"] = Ok("{}");
    Push(NewsOfTheGuild);
    EXPECT_EQ(chat.GetMessageHistory().size(), 1u);
    EXPECT_EQ(chat.GetNewMessagesCount(), 0);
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

TEST_F(GuildTest, TwoMembersWhoWinWithinASecondBothCount)
{
    season.StartWeekOrSeason();
    Advance(2);
    season.UpdateWeeklySplitLeaderboard();
    Advance(0.2);
    answers["/activeWeeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "bats"}, {"gI": "owls"}]})");
    season.UpdateWeeklySplitLeaderboard();
    Advance(1);
    EXPECT_EQ(season.GetGuildsLeaderboard(false)->LeaderboardSize(), 2);
}

TEST_F(GuildTest, WhoeverIsMadeGeneralLearnsWhoWaits)
{
    const auto membership = [](const std::string& role)
    { return Ok(R"({"gI": {"m": [{"sI": "me", "mR": ")" + role + R"("}], "b": {"gI": "owls"}}})"); };
    answers["/membership"] = membership("soldier");
    Push(NewsOfTheGuild);
    answers["/application/get"] = Ok(R"({"d": [{"sId": "bob"}]})");
    answers["/membership"] = membership("general");
    Push(NewsOfTheGuild);
    Advance(0.2);
    EXPECT_EQ(guilds.GetCachedJoinRequests().size(), 1u);
}

TEST_F(GuildTest, WhoWaitsAndWasSeenIsStillKnownInTheNextRun)
{
    const List<std::string>& seen = StoredGuild().SeenIncomingJoinRequests = {"bob", "cid"};
    answers.erase("/application/get"); // The server sends the join requests later than the membership.
    StartAgain();
    Connect();
    social->Guilds.UpdateGuildSeenJoinRequests();
    answers["/application/get"] = Ok(R"({"d": [{"sId": "bob"}]})");
    Advance(0.2);
    social->Guilds.UpdateGuildSeenJoinRequests();
    EXPECT_TRUE(seen.Contains("bob"));
    EXPECT_FALSE(seen.Contains("cid"));

    answers["/membership"] = Ok(Membership("bats"));
    Push(NewsOfTheGuild);
    EXPECT_TRUE(seen.empty()) << "Bob may also ask to join the new guild.";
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

TEST_F(GuildTest, TheGameEndsWhateverIsUnderWay)
{
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"nothing is answered", [] {}},
        {"the answers are there but not read yet",
            [this]
            {
                for (const auto& request : http.requests)
                    request.answer.SetResult(Ok("{}"));
            }},
        {"the pauses between two attempts",
            [this]
            {
                answers[""] = Refusal(500, "?");
                Advance(0.3);
            }},
        {"the channel opens anew",
            [this]
            {
                Socket().state = SocketState::Closed;
                Advance(1);
            }},
    };
    const auto goodAnswers = answers;
    for (const auto& [name, come] : moments)
    {
        answers.clear();
        AskEverything();
        Push(NewsOfTheGuild);
        come();
        social.reset();
        answers = {{"", Ok("{}")}};
        const size_t requests = http.requests.size();
        const size_t sockets = http.sockets.size();
        Advance(60);
        EXPECT_EQ(http.requests.size(), requests) << name;
        EXPECT_EQ(http.sockets.size(), sockets) << name;

        answers = goodAnswers;
        StartAgain();
        Connect();
        EXPECT_TRUE(social->Guilds.GetGuild()) << name;
    }
}

TEST_F(GuildTest, AnswersWithoutSenseDoNoHarm)
{
    const auto goodAnswers = answers;
    for (const std::string& nonsense : {std::string(), std::string("null"), std::string("{}"), std::string("[]"),
             std::string("[null]"), std::string("[{}]"), std::string("7"), std::string("\"no\""), std::string("<html>"),
             std::string(R"({"d": {}, "e": "new"})"), std::string(R"({"gI": {}, "b": {}, "TopGuilds": [{}]})"),
             std::string(100'000, '['), '"' + std::string(100'000, 'x') + '"'})
    {
        answers = {{"", Ok(nonsense)}};
        AskEverything();
        Advance(0.5);
        answers = goodAnswers;
        guilds.Refresh();
        social->Friends.RefreshFriendsListAsync();
        Advance(2);
        EXPECT_TRUE(guilds.GetGuild()) << nonsense.substr(0, 40);
        EXPECT_EQ(social->Friends.GetFriendsList().size(), 1u) << nonsense.substr(0, 40);
    }
}

}
