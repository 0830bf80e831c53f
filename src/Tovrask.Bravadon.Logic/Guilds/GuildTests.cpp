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

constexpr const char* MembershipHasChanged = R"({"sMT": "REFRESH_GUILDINFO"})";
constexpr const char* NoGuild = "{}"; // the membership of a player without a guild

// A guild with two members: the player "me" and Ann.
std::string Membership(const std::string& guildId)
{
    return R"({"gI": {"m": [{"sI": "me"}, {"sI": "ann"}], "b": {"gI": ")" + guildId + "\"}}}";
}

std::string Hi(const std::string& author, int time)
{
    return R"({"cMT": "text-message", "d": "{\"text\": \"hi\"}", "sSID": ")" + author + R"(", "uD": {"sId": ")" +
           author + R"("}, "t": )" + std::to_string(time) + "}";
}

std::string HiFromMe(int time) { return Hi("me", time); }
std::string HiFromAnn(int time) { return Hi("ann", time); }

// The player is in the guild "owls", together with Ann. It is week 3 of season 2.
class GuildTest : public Testing::SocialTest
{
protected:
    GuildTest()
    {
        answers["/membership"] = Ok(Membership("owls"));
        answers["/messages/owls"] = Ok("[" + HiFromAnn(1000) + "]");
        answers["/activeSeason"] = answers["/activeWeeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "owls"}]})");
        SetWeek(/*season=*/2, /*week=*/3);
        Connect();
    }

    void SetWeek(int season, int week)
    {
        answers["/weeklySplitConfiguration"] = Ok("{" + Format(R"("sId": {0}, "wI": {1})", season, week) + "}");
    }

    void ChangeMembership(const std::string& membership)
    {
        answers["/membership"] = Ok(membership);
        Push(MembershipHasChanged); // The game then requests the membership.
    }

    template<class Result>
    Result Await(const Task<Result>& task)
    {
        Wait(task);
        return task.Result();
    }

    void RequestEverything() const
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

// If a connection breaks, a request may be sent again. The server refuses the second request if the first one has
// succeeded. For the player, the request has then succeeded.
using RepeatedGuildRequestTest = GuildTest;

// The chat of the player's guild contains one message from Ann.
class ChatDataProviderTest : public GuildTest
{
protected:
    static Host::HttpResponse History(const std::vector<std::string>& messages)
    {
        std::string list;
        for (const std::string& message : messages)
            list += (list.empty() ? "" : ",") + message;
        return Ok("[" + list + "]");
    }

    void Receive(const std::string& message) { Push(R"({"sMT": "CHAT_MESSAGE", "cM": )" + message + "}"); }

    // After each new connection, the game requests the history.
    void Reconnect()
    {
        for (const SocketState state : {SocketState::Closed, SocketState::Open})
        {
            Socket().state = state;
            Advance(0.5);
        }
    }

    void AnswerWaitingHistoryRequests(const std::vector<std::string>& messages)
    {
        for (const auto& request : http.requests)
            if (request.url.find("/messages/owls") != request.url.npos)
                request.answer.SetResult(History(messages));
        Advance(0.5);
    }

    ChatDataProvider& chat = social->ChatDataProvider;
};

}

TEST_F(GuildTest, LeavingIsNotAKick)
{
    const auto leave = guilds.LeaveGuildAsync();
    ChangeMembership(NoGuild);
    EXPECT_FALSE(guilds.HasUserBeenKicked()) << "The membership may arrive before the answer to the request.";

    answers["/leave"] = Ok(R"({"d": {}})");
    Advance(1);
    EXPECT_TRUE(leave.Result().IsSuccess());
    EXPECT_FALSE(guilds.HasUserBeenKicked());
}

TEST_F(GuildTest, AnOldMembershipDoesNotUndoAJoin)
{
    ChangeMembership(NoGuild);
    answers.erase("/membership");
    Push(MembershipHasChanged); // This request gets its answer only after the player has joined.
    answers["/join/bats"] = Ok(R"({"d": )" + Membership("bats") + "}");
    Wait(guilds.JoinGuild("bats"));

    answers["/membership"] = Ok(NoGuild);
    Advance(0.1);
    EXPECT_EQ(StoredGuild().GuildId, "bats");
    EXPECT_TRUE(guilds.NeedToShowGuildCompliance());
    EXPECT_FALSE(guilds.HasUserBeenKicked());

    Advance(1);
    EXPECT_TRUE(guilds.HasUserBeenKicked()) << "The membership was requested again, so the same answer counts now.";
}

TEST_F(GuildTest, ANewGuildCancelsTheKickMessage)
{
    ChangeMembership(NoGuild);
    EXPECT_TRUE(guilds.HasUserBeenKicked());

    ChangeMembership(Membership("bats"));
    EXPECT_FALSE(guilds.HasUserBeenKicked()) << "Otherwise, the guild screens would send the player back and forth.";
}

TEST_F(RepeatedGuildRequestTest, CreatingAGuildSucceeds)
{
    answers["/create"] = Ok(R"({"e": "already-member-of-a-guild"})");
    answers["/membership"] = Ok(R"({"gI": {"b": {"gI": "bats", "n": "Night Bats"}}})");
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Night Bats";
    EXPECT_TRUE(Await(guilds.CreateGuildAsync(guild)).Response->IsSuccess());
    guild.Name = "Day Owls";
    EXPECT_FALSE(Await(guilds.CreateGuildAsync(guild)).Response->IsSuccess()) << "The player is in another guild.";
}

TEST_F(RepeatedGuildRequestTest, JoiningAGuildSucceeds)
{
    answers["/join/bats"] = Ok(R"({"e": "already-member-of-a-guild"})");
    answers["/membership"] = Ok(Membership("bats"));
    Wait(guilds.JoinGuild("bats"));
    EXPECT_EQ(StoredGuild().GuildId, "bats");
}

TEST_F(RepeatedGuildRequestTest, AcceptingAMemberSucceeds)
{
    answers["/application/accept"] = Ok(R"({"e": "unknown-error"})");
    EXPECT_TRUE(Await(guilds.AcceptJoinRequest("ann")).IsSuccess()) << "Ann is in the guild.";
    EXPECT_FALSE(Await(guilds.AcceptJoinRequest("bob")).IsSuccess()) << "Bob is not in the guild.";
}

TEST_F(RepeatedGuildRequestTest, KickingAMemberSucceeds)
{
    answers["/kick/ann"] = answers["/kick/bob"] = Refusal(400, "");
    EXPECT_TRUE(Await(guilds.KickMember("bob")).IsSuccess()) << "Bob is not in the guild.";
    EXPECT_FALSE(Await(guilds.KickMember("ann")).IsSuccess()) << "Ann is still in the guild.";
}

TEST_F(RepeatedGuildRequestTest, LeavingAGuildSucceeds)
{
    answers["/leave"] = Ok(R"({"e": "guild-does-not-exist"})");
    EXPECT_TRUE(Await(guilds.LeaveGuildAsync()).IsSuccess());
    EXPECT_FALSE(guilds.GetGuild());
    EXPECT_FALSE(guilds.HasUserBeenKicked());
}

TEST_F(GuildTest, ARefusedKickChangesNothing)
{
    answers["/kick/ann"] = Ok(R"("no")");
    Wait(guilds.KickMember("ann"));
    EXPECT_EQ(guilds.GetGuild()->Members.size(), 2u);
}

TEST_F(GuildTest, AKickRemovesTheMember)
{
    const GuildsHandler::Membership before = guilds.GetCachedMembershipInfo();
    answers["/kick/ann"] = Ok("");
    Wait(guilds.KickMember("ann"));
    EXPECT_EQ(guilds.GetGuild()->Members.size(), 1u);
    EXPECT_EQ(guilds.GetGuild()->BaseInfo->MemberCount, 1) << "The guild's page shows this number.";
    EXPECT_EQ(before->GuildInfo->Members.size(), 2u) << "A screen may still use the old object.";
}

TEST_F(GuildTest, ANewGuildClearsChatAndFortress)
{
    social->GuildsFortress.FortressCachedInfo = New<Networking::GuildFortressInfo>();
    ChangeMembership(Membership("bats"));
    EXPECT_FALSE(social->GuildsFortress.FortressCachedInfo);
    EXPECT_TRUE(social->ChatDataProvider.GetMessageHistory().empty());
}

TEST_F(ChatDataProviderTest, MessagesMayArriveBeforeTheHistory)
{
    ChangeMembership(Membership("bats"));
    Receive(HiFromAnn(2000));
    Receive(HiFromAnn(3000));
    answers["/messages/bats"] = History({HiFromAnn(1000), HiFromAnn(2000)});
    Advance(0.1);
    ASSERT_EQ(chat.GetMessageHistory().size(), 3u) << "the messages of 1000, 2000 and 3000";
    EXPECT_EQ(chat.GetMessageHistory()[2].Text->Text, "hi");

    Receive(HiFromAnn(2000));
    EXPECT_EQ(chat.GetMessageHistory().size(), 3u) << "The history already contains this message.";
}

TEST_F(ChatDataProviderTest, UnreadableMessagesDoNoHarm)
{
    answers["/messages/owls"] = History({R"({"cMT": "status-update", "d": "?", "t": 1000})", HiFromAnn(2000)});
    Reconnect();
    ASSERT_EQ(chat.GetMessageHistory().size(), 2u);
    EXPECT_FALSE(chat.GetMessageHistory()[0].Status);
    EXPECT_TRUE(chat.GetMessageHistory()[1].Text);
}

TEST_F(ChatDataProviderTest, LostTextsReturnAfterAReconnect)
{
    int losses = 0;
    const Subscription watch = chat.OnTextLost.Subscribe([&] { ++losses; });
    chat.SendTextMessage("hi");
    chat.SendTextMessage("lost");
    answers["/messages/owls"] = History({HiFromAnn(1000), HiFromMe(2000)});

    Socket().state = SocketState::Closed;
    Advance(0.5);
    EXPECT_EQ(losses, 0) << "Only the next history shows which texts are lost.";

    Socket().state = SocketState::Open;
    Advance(0.5);
    EXPECT_EQ(losses, 1);
    EXPECT_EQ(chat.TakeLostText(), "lost");
    EXPECT_EQ(chat.TakeLostText(), "");
}

TEST_F(ChatDataProviderTest, TextsMayBeNewerThanTheHistory)
{
    answers.erase("/messages/owls");
    chat.SendTextMessage("hi");
    Reconnect();
    chat.SendTextMessage("hi");
    Reconnect();

    AnswerWaitingHistoryRequests({HiFromAnn(1000), HiFromMe(2000)});
    EXPECT_EQ(chat.TakeLostText(), "") << "This history was requested before the second text was sent.";

    AnswerWaitingHistoryRequests({HiFromAnn(1000), HiFromMe(2000), HiFromMe(3000)});
    EXPECT_EQ(chat.TakeLostText(), "");
    EXPECT_EQ(chat.GetMessageHistory().size(), 3u);
}

TEST_F(ChatDataProviderTest, TextsMayAppearInTheHistoryFirst)
{
    answers.erase("/messages/owls");
    chat.SendTextMessage("hi");
    Reconnect();
    chat.SendTextMessage("hi");
    // The history contains the second text, although the server has not sent this text back yet.
    AnswerWaitingHistoryRequests({HiFromAnn(1000), HiFromMe(2000), HiFromMe(3000)});

    chat.SendTextMessage("hi");
    Reconnect();
    AnswerWaitingHistoryRequests({HiFromAnn(1000), HiFromMe(2000), HiFromMe(3000), HiFromMe(4000)});
    EXPECT_EQ(chat.TakeLostText(), "") << "All three texts have arrived.";
    EXPECT_EQ(chat.GetMessageHistory().size(), 4u);
}

TEST_F(ChatDataProviderTest, ALostTextReturnsAtOnceOrNever)
{
    std::vector<std::string> history = {HiFromAnn(1000)};
    for (const bool arrivesBeforeHistory : {true, false})
    {
        SCOPED_TRACE(arrivesBeforeHistory ? "the repeated text arrives first" : "the history arrives first");
        answers.erase("/messages/owls");
        chat.SendTextMessage("hi"); // This text gets lost.
        Reconnect();
        chat.SendTextMessage("hi"); // The player writes it again.
        const std::string repeated = HiFromMe(arrivesBeforeHistory ? 2000 : 3000);
        history.push_back(repeated);

        if (arrivesBeforeHistory)
            Receive(repeated);
        answers["/messages/owls"] = History(history);
        Advance(0.5);
        if (!arrivesBeforeHistory)
            Receive(repeated);

        while (!chat.TakeLostText().empty())
            ; // The lost text may return now, but not later.
        Reconnect();
        EXPECT_EQ(chat.TakeLostText(), "");
    }
}

TEST_F(ChatDataProviderTest, OnlyMessagesOfOthersAreNew)
{
    const auto myStatus = [](const std::string& type)
    { return R"({"cMT": "status-update", "d": "{\"type\": \")" + type + R"(\"}", "uD": {"sId": "me"}, "t": 2000})"; };
    const std::tuple<const char*, std::string, bool> cases[] = {
        {"the player has written the message", HiFromMe(2000), false},
        {"the player has joined", myStatus("joined"), false},
        {"another member has promoted the player", myStatus("promoted"), true},
        {"Ann has written the message", HiFromAnn(2000), true},
    };
    chat.SetLastSeenMessageTimestamp(1000);
    for (const auto& [name, message, isNew] : cases)
    {
        const int before = chat.GetNewMessagesCount();
        Receive(message);
        EXPECT_EQ(chat.GetNewMessagesCount(), isNew ? before + 1 : before) << name;
    }
}

TEST_F(ChatDataProviderTest, SeenMessagesAreNotNew)
{
    Receive(HiFromAnn(2000));
    Receive(HiFromAnn(3000));
    chat.SetLastSeenMessageTimestamp(2000);
    EXPECT_EQ(chat.GetNewMessagesCount(), 1);
}

TEST_F(ChatDataProviderTest, AFormerGuildHasNoNewMessages)
{
    EXPECT_EQ(chat.GetNewMessagesCount(), 1);
    ChangeMembership(NoGuild);
    EXPECT_EQ(chat.GetMessageHistory().size(), 1u) << "The player can still read the chat.";
    EXPECT_EQ(chat.GetNewMessagesCount(), 0);
}

TEST_F(GuildTest, AWeekEndsBeforeItsSeason)
{
    using enum GuildSeasonState;
    season.StartWeekOrSeason();
    season.FinishTournament();
    EXPECT_EQ(season.ComputeSeasonState(), Active);
    EXPECT_THROW(season.StartWeekOrSeason(), InvalidOperationException) << "The week has already started.";

    // The next season begins, but the results of the week are not ready yet.
    SetWeek(/*season=*/3, /*week=*/0);
    answers["/weeklySplit"] = Refusal(400, "Weekly split reset in progress.");
    season.Refresh();
    Advance(2);
    EXPECT_EQ(season.ComputeSeasonState(), PrepareToFinishWeek);

    answers["/weeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "bats"}, {"gI": "owls"}]})");
    Advance(4);
    ASSERT_EQ(season.ComputeSeasonState(), CanFinishWeek);
    EXPECT_EQ(season.GetCurrentWeekInfo()->WeekIndex->Week, 3) << "Until the week is finished, its results are shown.";
    EXPECT_EQ(season.GetGuildsLeaderboard(/*isSeason=*/false)->ComputePlace(guilds.GetGuild()->BaseInfo.Get()), 2);

    season.FinishWeek();
    EXPECT_EQ(season.ComputeSeasonState(), PrepareToFinishSeason);
    answers["/season"] = Refusal(400, "User not eligible for rewards");
    Advance(2);
    ASSERT_EQ(season.ComputeSeasonState(), CanFinishSeason);
    EXPECT_FALSE(season.IsEligibleToSeasonRewards());

    season.FinishSeason();
    season.StartWeekOrSeason();
    EXPECT_EQ(season.ComputeSeasonState(), Fresh);
    EXPECT_EQ(StoredGuild().CurrentSeasonState, Data::GuildPersistentState::Fresh);
    EXPECT_FALSE(season.IsEligibleToWeeklySplitRewards()) << "These were the rewards of the former week.";
}

TEST_F(GuildTest, AnEarlyLeaderboardUpdateIsPostponed)
{
    season.StartWeekOrSeason();
    Advance(2);
    season.UpdateWeeklySplitLeaderboard();
    Advance(0.2);
    answers["/activeWeeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "bats"}, {"gI": "owls"}]})");
    season.UpdateWeeklySplitLeaderboard();
    Advance(1); // There is at most one update per second.
    EXPECT_EQ(season.GetGuildsLeaderboard(/*isSeason=*/false)->LeaderboardSize(), 2);
}

TEST_F(GuildTest, APromotedMemberSeesJoinRequests)
{
    const auto withRole = [](const std::string& role)
    { return R"({"gI": {"m": [{"sI": "me", "mR": ")" + role + R"("}], "b": {"gI": "owls"}}})"; };
    ChangeMembership(withRole("soldier"));
    answers["/application/get"] = Ok(R"({"d": [{"sId": "bob"}]})");
    ChangeMembership(withRole("general"));
    Advance(0.2);
    EXPECT_EQ(guilds.GetCachedJoinRequests().size(), 1u);
}

TEST_F(GuildTest, SeenJoinRequestsSurviveARestart)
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
    EXPECT_FALSE(seen.Contains("cid")) << "This request does not exist any more.";
}

TEST_F(GuildTest, ANewGuildHasNoSeenJoinRequests)
{
    StoredGuild().SeenIncomingJoinRequests = {"bob"};
    ChangeMembership(Membership("bats"));
    EXPECT_TRUE(StoredGuild().SeenIncomingJoinRequests.empty()) << "Bob may also ask to join the new guild.";
}

TEST_F(GuildTest, DailyTournamentsReturnAtTheSeasonsStartTime)
{
    answers["/weeklySplitConfiguration"] = Ok(R"({"sD": 66600000})"); // 1 January 1970, 18:30
    season.RefreshSeasonsBackendConfig();
    Advance(0.1);
    season.SetNextDailyTournamentsResetTime();
    EXPECT_EQ(season.GetNextDailyTournamentsResetTime(), DateTime::UtcNow().Date() + TimeSpan::FromHours(18.5));
}

TEST_F(GuildTest, BusyMembersCauseFewRequests)
{
    season.StartWeekOrSeason();
    http.requests.clear();
    for (int status = 0; status < 100; ++status)
        Push(R"({"sMT": "GUILD_MEMBER_ONLINE_STATUS", "fSs": [{"sId": "ann"}]})");
    for (const char* path : {"/weeklySplitConfiguration", "/activeSeason", "/activeWeeklySplit"})
        EXPECT_LE(CountRequests(path), 11) << path << ": at most one request per second, for ten seconds";
}

TEST_F(GuildTest, ContradictoryServersReceiveFewRequests)
{
    season.StartWeekOrSeason();
    http.requests.clear();
    // The membership still contains the guild.
    answers["/weeklySplitConfiguration"] = Refusal(400, "User does not have a guild");
    season.Refresh();
    Advance(30);
    EXPECT_LE(CountRequests("/membership"), 4) << "at most one request every ten seconds";
    EXPECT_LE(CountRequests("/weeklySplitConfiguration"), 5);
}

TEST_F(GuildTest, NoRequestFollowsTheEndOfTheGame)
{
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"no answer has arrived", [] {}},
        {"the answers have arrived, but the game has not read them",
            [this]
            {
                for (const auto& request : http.requests)
                    request.answer.SetResult(Ok("{}"));
            }},
        {"the game waits before it repeats the requests",
            [this]
            {
                answers[""] = Refusal(500, "?");
                Advance(0.3);
            }},
        {"the connection is being opened again",
            [this]
            {
                Socket().state = SocketState::Closed;
                Advance(1);
            }},
    };
    const auto goodAnswers = answers;
    for (const auto& [name, waitForMoment] : moments)
    {
        answers.clear();
        RequestEverything();
        Push(MembershipHasChanged);
        waitForMoment();
        social.reset();

        answers = {{"", Ok("{}")}}; // Now every request gets an answer.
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

TEST_F(GuildTest, SenselessAnswersDoNoHarm)
{
    const auto goodAnswers = answers;
    const std::string senselessAnswers[] = {"", "null", "{}", "[]", "[null]", "[{}]", "7", R"("no")", "<html>",
        R"({"d": {}, "e": "new"})", R"({"gI": {}, "b": {}, "TopGuilds": [{}]})", std::string(100'000, '['),
        '"' + std::string(100'000, 'x') + '"'};
    for (const std::string& answer : senselessAnswers)
    {
        answers = {{"", Ok(answer)}}; // the answer to every request
        RequestEverything();
        Advance(0.5);

        answers = goodAnswers;
        guilds.Refresh();
        social->Friends.RefreshFriendsListAsync();
        Advance(2);
        EXPECT_TRUE(guilds.GetGuild()) << answer.substr(0, 40);
        EXPECT_EQ(social->Friends.GetFriendsList().size(), 1u) << answer.substr(0, 40);
    }
}

}
