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

std::string MembershipWithRole(const std::string& role)
{
    return R"({"gI": {"m": [{"sI": "me", "mR": ")" + role + R"("}], "b": {"gI": "owls"}}})";
}

std::string Hi(const std::string& author, int time)
{
    return R"({"cMT": "text-message", "d": "{\"text\": \"hi\"}", "sSID": ")" + author + R"(", "uD": {"sId": ")" +
           author + R"("}, "t": )" + std::to_string(time) + "}";
}

std::string HiFromMeAt(int time) { return Hi("me", time); }
std::string HiFromAnnAt(int time) { return Hi("ann", time); }

// The chat shows such messages if the player joins or gets another role.
std::string StatusOfMeAt(int time, const std::string& type)
{
    return R"({"cMT": "status-update", "d": "{\"type\": \")" + type + R"(\"}", "uD": {"sId": "me"}, "t": )" +
           std::to_string(time) + "}";
}

// The player is in the guild "owls", together with Ann. It is week 3 of season 2.
class GuildTest : public Testing::SocialTest
{
protected:
    GuildTest()
    {
        answers["/membership"] = Ok(Membership("owls"));
        answers["/messages/owls"] = Ok("[" + HiFromAnnAt(1000) + "]");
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

    // The times of all messages that the chat shows
    std::vector<int64_t> MessageTimes() const
    {
        std::vector<int64_t> times;
        for (const ChatData& message : chat.GetMessageHistory())
            times.push_back(message.TimeStamp);
        return times;
    }

    void SendTextTwiceAndLoseTheFirst(const std::string& text)
    {
        answers.erase("/messages/owls"); // The history arrives later.
        chat.SendTextMessage(text);
        Reconnect();
        chat.SendTextMessage(text);
    }

    void TakeAllLostTexts()
    {
        while (!chat.TakeLostText().empty())
            ;
    }

    ChatDataProvider& chat = social->ChatDataProvider;
};

class EndOfGameTest : public GuildTest
{
protected:
    // Sends every request that the game can send. The servers do not answer yet.
    void SendAllRequests()
    {
        answers.clear();
        RequestEverything();
        Push(MembershipHasChanged);
    }

    // The servers answer all requests after the end of the game.
    void EndGameAndAnswerRequests()
    {
        social.reset();
        answers = {{"", Ok("{}")}};
    }

    void ExpectNoNewRequests()
    {
        const size_t requests = http.requests.size();
        const size_t sockets = http.sockets.size();
        Advance(60);
        EXPECT_EQ(http.requests.size(), requests);
        EXPECT_EQ(http.sockets.size(), sockets);
    }

    void TearDown() override
    {
        answers = goodAnswers;
        StartAgain();
        Connect();
        EXPECT_TRUE(social->Guilds.GetGuild()) << "The game must be able to start again.";
    }

private:
    const std::map<std::string, Host::HttpResponse> goodAnswers = answers;
};

}

TEST_F(GuildTest, LeavingIsNotAKick)
{
    const auto leave = guilds.LeaveGuildAsync();
    ChangeMembership(NoGuild);
    EXPECT_FALSE(guilds.HasUserBeenKicked()) << "The membership may arrive before the answer to the request.";

    answers["/leave"] = Ok(R"({"d": {}})"); // The player has left the guild.
    Advance(1);
    EXPECT_TRUE(leave.Result().IsSuccess());
    EXPECT_FALSE(guilds.HasUserBeenKicked());
}

TEST_F(GuildTest, AnOldMembershipDoesNotUndoAJoin)
{
    ChangeMembership(NoGuild);

    // The game requests the membership. Before the answer arrives, the player joins a guild.
    answers.erase("/membership");
    Push(MembershipHasChanged);
    answers["/join/bats"] = Ok(R"({"d": )" + Membership("bats") + "}");
    Wait(guilds.JoinGuild("bats"));

    // The old answer arrives.
    answers["/membership"] = Ok(NoGuild);
    Advance(0.1);
    EXPECT_EQ(StoredGuild().GuildId, "bats");
    EXPECT_TRUE(guilds.NeedToShowGuildCompliance()) << "The new member must still see the rules of guilds.";
    EXPECT_FALSE(guilds.HasUserBeenKicked());

    Advance(1);
    EXPECT_TRUE(guilds.HasUserBeenKicked()) << "The membership was requested again, so the same answer counts now.";
}

TEST_F(GuildTest, ANewGuildCancelsTheKickMessage)
{
    ChangeMembership(NoGuild); // The player was a member of the guild "owls".
    EXPECT_TRUE(guilds.HasUserBeenKicked());

    ChangeMembership(Membership("bats"));
    EXPECT_FALSE(guilds.HasUserBeenKicked()) << "Otherwise, the guild screens would send the player back and forth.";
}

TEST_F(RepeatedGuildRequestTest, CreatingAGuildSucceeds)
{
    // The first request has created the guild "Night Bats", but its answer was lost.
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
    // The player has joined the guild with the first request, but its answer was lost.
    answers["/join/bats"] = Ok(R"({"e": "already-member-of-a-guild"})");
    answers["/membership"] = Ok(Membership("bats"));
    Wait(guilds.JoinGuild("bats"));
    EXPECT_EQ(StoredGuild().GuildId, "bats");
}

TEST_F(RepeatedGuildRequestTest, AcceptingAMemberSucceeds)
{
    // The first request has made Ann a member, but its answer was lost.
    answers["/application/accept"] = Ok(R"({"e": "unknown-error"})");
    EXPECT_TRUE(Await(guilds.AcceptJoinRequest("ann")).IsSuccess()) << "Ann is in the guild.";
    EXPECT_FALSE(Await(guilds.AcceptJoinRequest("bob")).IsSuccess()) << "Bob is not in the guild.";
}

TEST_F(RepeatedGuildRequestTest, KickingAMemberSucceeds)
{
    // The first request has removed Bob from the guild, but its answer was lost.
    answers["/kick/ann"] = answers["/kick/bob"] = Refusal(400, "");
    EXPECT_TRUE(Await(guilds.KickMember("bob")).IsSuccess()) << "Bob is not in the guild.";
    EXPECT_FALSE(Await(guilds.KickMember("ann")).IsSuccess()) << "Ann is still in the guild.";
}

TEST_F(RepeatedGuildRequestTest, LeavingAGuildSucceeds)
{
    // The player has left the guild with the first request, but its answer was lost.
    answers["/leave"] = Ok(R"({"e": "guild-does-not-exist"})");
    EXPECT_TRUE(Await(guilds.LeaveGuildAsync()).IsSuccess());
    EXPECT_FALSE(guilds.GetGuild());
    EXPECT_FALSE(guilds.HasUserBeenKicked());
}

TEST_F(GuildTest, ARefusedKickChangesNothing)
{
    const size_t members = guilds.GetGuild()->Members.size();
    answers["/kick/ann"] = Ok(R"("no")"); // After a successful kick, the answer is empty.
    EXPECT_FALSE(Await(guilds.KickMember("ann")).IsSuccess());
    EXPECT_EQ(guilds.GetGuild()->Members.size(), members);
}

TEST_F(GuildTest, AKickRemovesTheMember)
{
    const GuildsHandler::Membership before = guilds.GetCachedMembershipInfo();
    ASSERT_EQ(before->GuildInfo->Members.size(), 2u) << "the player and Ann";

    answers["/kick/ann"] = Ok("");
    Wait(guilds.KickMember("ann"));
    ASSERT_EQ(guilds.GetGuild()->Members.size(), 1u);
    EXPECT_EQ(guilds.GetGuild()->Members[0]->SocialId, "me");
    EXPECT_EQ(guilds.GetGuild()->BaseInfo->MemberCount, 1) << "The guild's page shows this number.";
    EXPECT_EQ(before->GuildInfo->Members.size(), 2u) << "A screen may still use the old object.";
}

TEST_F(GuildTest, ANewGuildClearsChatAndFortress)
{
    ASSERT_FALSE(social->ChatDataProvider.GetMessageHistory().empty()) << "The former guild has a chat.";
    social->GuildsFortress.FortressCachedInfo = New<Networking::GuildFortressInfo>();
    ChangeMembership(Membership("bats"));
    EXPECT_TRUE(social->ChatDataProvider.GetMessageHistory().empty());
    EXPECT_FALSE(social->GuildsFortress.FortressCachedInfo);
}

TEST_F(ChatDataProviderTest, MessagesMayArriveBeforeTheHistory)
{
    ChangeMembership(Membership("bats"));
    Receive(HiFromAnnAt(2000));
    Receive(HiFromAnnAt(3000));
    answers["/messages/bats"] = History({HiFromAnnAt(1000), HiFromAnnAt(2000)});
    Advance(0.1);
    ASSERT_EQ(MessageTimes(), (std::vector<int64_t>{1000, 2000, 3000}));
    EXPECT_EQ(chat.GetMessageHistory()[2].Text->Text, "hi");

    Receive(HiFromAnnAt(2000));
    EXPECT_EQ(chat.GetMessageHistory().size(), 3u) << "The history already contains this message.";
}

TEST_F(ChatDataProviderTest, UnreadableMessagesDoNoHarm)
{
    const std::string unreadable = R"({"cMT": "status-update", "d": "?", "t": 1000})";
    answers["/messages/owls"] = History({unreadable, HiFromAnnAt(2000)});
    Reconnect(); // requests the history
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
    answers["/messages/owls"] = History({HiFromAnnAt(1000), HiFromMeAt(2000)}); // without the second text

    Socket().state = SocketState::Closed;
    Advance(0.5);
    EXPECT_EQ(losses, 0) << "Only the next history shows which texts are lost.";

    Socket().state = SocketState::Open;
    Advance(0.5);
    EXPECT_EQ(losses, 1);
    EXPECT_EQ(chat.TakeLostText(), "lost");
    EXPECT_EQ(chat.TakeLostText(), "");

    chat.SendTextMessage("hi"); // This text is lost, too.
    Reconnect();
    EXPECT_EQ(chat.TakeLostText(), "hi") << "The history contains only the first of the two equal texts.";
}

TEST_F(ChatDataProviderTest, TextsMayBeNewerThanTheHistory)
{
    answers.erase("/messages/owls"); // The history arrives later.
    chat.SendTextMessage("hi");
    Reconnect(); // requests the history
    chat.SendTextMessage("hi");
    Reconnect(); // The next request waits for the answer to the first request.

    AnswerWaitingHistoryRequests({HiFromAnnAt(1000), HiFromMeAt(2000)});
    EXPECT_EQ(chat.TakeLostText(), "") << "This history was requested before the second text was sent.";

    // After the first answer, the game has requested the history again.
    AnswerWaitingHistoryRequests({HiFromAnnAt(1000), HiFromMeAt(2000), HiFromMeAt(3000)});
    EXPECT_EQ(chat.TakeLostText(), "") << "Both texts have arrived.";
    EXPECT_EQ(chat.GetMessageHistory().size(), 3u);
}

TEST_F(ChatDataProviderTest, TextsMayAppearInTheHistoryFirst)
{
    const std::vector<std::string> bothTexts = {HiFromMeAt(2000), HiFromMeAt(3000)};
    answers.erase("/messages/owls"); // The history arrives later.
    chat.SendTextMessage("hi");
    Reconnect(); // requests the history
    chat.SendTextMessage("hi");
    // The history contains the second text, although the server has not sent this text back yet.
    AnswerWaitingHistoryRequests(bothTexts);

    // If the game still waited for the second text, this text would now count as lost.
    Reconnect();
    AnswerWaitingHistoryRequests(bothTexts);
    EXPECT_EQ(chat.TakeLostText(), "") << "Both texts have arrived.";
    EXPECT_EQ(chat.GetMessageHistory().size(), 2u);
}

// A text gets lost, and the player sends the same text again. The game cannot distinguish the two texts. So the game
// may return the lost text at once, but not after a later connection.
TEST_F(ChatDataProviderTest, ARepeatedTextMayArriveBeforeTheHistory)
{
    const std::string secondText = HiFromMeAt(2000);
    SendTextTwiceAndLoseTheFirst("hi");
    Receive(secondText);
    answers["/messages/owls"] = History({secondText});
    Advance(0.5);
    TakeAllLostTexts();

    Reconnect();
    EXPECT_EQ(chat.TakeLostText(), "") << "The second text has arrived.";
}

// A text gets lost, and the player sends the same text again. The game cannot distinguish the two texts. So the game
// may return the lost text at once, but not after a later connection.
TEST_F(ChatDataProviderTest, ARepeatedTextMayArriveAfterTheHistory)
{
    const std::string secondText = HiFromMeAt(2000);
    SendTextTwiceAndLoseTheFirst("hi");
    answers["/messages/owls"] = History({secondText});
    Advance(0.5);
    Receive(secondText);
    TakeAllLostTexts();

    Reconnect();
    EXPECT_EQ(chat.TakeLostText(), "") << "The second text has arrived.";
}

TEST_F(ChatDataProviderTest, OnlyMessagesOfOthersAreNew)
{
    const std::tuple<const char*, std::string, bool> cases[] = {
        {"the player has written the message", HiFromMeAt(2000), false},
        {"the player has joined", StatusOfMeAt(2000, "joined"), false},
        {"another member has promoted the player", StatusOfMeAt(2000, "promoted"), true},
        {"Ann has written the message", HiFromAnnAt(2000), true},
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
    Receive(HiFromAnnAt(2000));
    Receive(HiFromAnnAt(3000));
    chat.SetLastSeenMessageTimestamp(2000);
    EXPECT_EQ(chat.GetNewMessagesCount(), 1);
}

TEST_F(ChatDataProviderTest, AFormerGuildHasNoNewMessages)
{
    ASSERT_EQ(chat.GetNewMessagesCount(), 1) << "The player has not seen Ann's message.";
    ChangeMembership(NoGuild);
    EXPECT_EQ(chat.GetNewMessagesCount(), 0);
    EXPECT_EQ(chat.GetMessageHistory().size(), 1u) << "The player can still read the chat.";
}

TEST_F(GuildTest, ARunningWeekCannotStartAgain)
{
    season.StartWeekOrSeason();
    season.FinishTournament(); // Before the first tournament of a week, the week could start again.
    EXPECT_THROW(season.StartWeekOrSeason(), InvalidOperationException);
}

TEST_F(GuildTest, AWeekEndsBeforeItsSeason)
{
    using enum GuildSeasonState;
    season.StartWeekOrSeason(); // week 3 of season 2
    season.FinishTournament();
    EXPECT_EQ(season.ComputeSeasonState(), Active);

    // The next season begins, but the results of the former week are not ready yet.
    answers["/weeklySplit"] = Refusal(400, "Weekly split reset in progress.");
    SetWeek(/*season=*/3, /*week=*/0);
    season.Refresh();
    Advance(2);
    EXPECT_EQ(season.ComputeSeasonState(), PrepareToFinishWeek);

    // The results of the week arrive when the game repeats its request.
    answers["/weeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "owls"}]})");
    Advance(4);
    ASSERT_EQ(season.ComputeSeasonState(), CanFinishWeek);
    EXPECT_EQ(season.GetCurrentWeekInfo()->WeekIndex->Week, 3) << "Until the week is finished, its results are shown.";

    // After the week, the game requests the results of the season.
    season.FinishWeek();
    EXPECT_EQ(season.ComputeSeasonState(), PrepareToFinishSeason);
    answers["/season"] = Refusal(400, "User not eligible for rewards");
    Advance(2);
    ASSERT_EQ(season.ComputeSeasonState(), CanFinishSeason) << "The season also ends for players without rewards.";
    EXPECT_FALSE(season.IsEligibleToSeasonRewards());

    season.FinishSeason();
    season.StartWeekOrSeason();
    EXPECT_EQ(season.ComputeSeasonState(), Fresh);
    EXPECT_EQ(StoredGuild().CurrentSeasonState, Data::GuildPersistentState::Fresh);
}

TEST_F(GuildTest, ResultsAreShownUntilTheNextWeekStarts)
{
    season.StartWeekOrSeason(); // week 3 of season 2
    season.FinishTournament();

    // The next week begins. In the results of the former week, the player's guild "owls" is second.
    answers["/weeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "bats"}, {"gI": "owls"}]})");
    SetWeek(/*season=*/2, /*week=*/4);
    season.Refresh();
    Advance(2);
    ASSERT_TRUE(season.CanFinishWeek());
    EXPECT_EQ(season.GetCurrentWeekInfo()->WeekIndex->Week, 3);
    EXPECT_EQ(season.GetGuildsLeaderboard(/*isSeason=*/false)->ComputePlace(guilds.GetGuild()->BaseInfo.Get()), 2);
    EXPECT_TRUE(season.IsEligibleToWeeklySplitRewards());

    season.FinishWeek();
    EXPECT_EQ(season.GetCurrentWeekInfo()->WeekIndex->Week, 3) << "The next week has not started yet.";

    season.StartWeekOrSeason();
    EXPECT_EQ(season.GetCurrentWeekInfo()->WeekIndex->Week, 4);
    EXPECT_FALSE(season.IsEligibleToWeeklySplitRewards()) << "These were the rewards of the former week.";
}

TEST_F(GuildTest, AFailedLeaderboardRequestIsRepeated)
{
    answers["/activeWeeklySplit"] = Refusal(500, "?");
    season.StartWeekOrSeason();
    Advance(2);
    EXPECT_FALSE(season.GetGuildsLeaderboard(/*isSeason=*/false));

    answers["/activeWeeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "owls"}]})");
    Advance(4);
    EXPECT_TRUE(season.GetGuildsLeaderboard(/*isSeason=*/false));
}

TEST_F(GuildTest, AnEarlyLeaderboardUpdateIsPostponed)
{
    const auto countGuilds = [this] { return season.GetGuildsLeaderboard(/*isSeason=*/false)->LeaderboardSize(); };
    season.StartWeekOrSeason();
    Advance(2); // The first leaderboard arrives.
    season.UpdateWeeklySplitLeaderboard();
    Advance(0.2);
    EXPECT_EQ(countGuilds(), 1);

    answers["/activeWeeklySplit"] = Ok(R"({"TopGuilds": [{"gI": "bats"}, {"gI": "owls"}]})");
    season.UpdateWeeklySplitLeaderboard();
    Advance(0.2);
    EXPECT_EQ(countGuilds(), 1) << "There is at most one update per second.";
    Advance(0.8);
    EXPECT_EQ(countGuilds(), 2);
}

TEST_F(GuildTest, APromotedMemberSeesJoinRequests)
{
    ChangeMembership(MembershipWithRole("soldier"));
    answers["/application/get"] = Ok(R"({"d": [{"sId": "bob"}]})");
    Advance(0.2);
    EXPECT_EQ(guilds.GetCachedJoinRequests().size(), 0u);

    ChangeMembership(MembershipWithRole("general"));
    Advance(0.2);
    EXPECT_EQ(guilds.GetCachedJoinRequests().size(), 1u) << "The new role may see Bob's request.";
}

TEST_F(GuildTest, SeenJoinRequestsSurviveARestart)
{
    StoredGuild().SeenIncomingJoinRequests = {"bob", "cid"};
    const List<std::string>& seen = StoredGuild().SeenIncomingJoinRequests;

    // After the restart, the server sends the join requests later than the membership.
    answers.erase("/application/get");
    StartAgain();
    Connect();
    social->Guilds.UpdateGuildSeenJoinRequests();
    EXPECT_EQ(seen.size(), 2u);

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
    const DateTime today = DateTime::UtcNow().Date();
    const DateTime seasonStart = today.AddDays(-20).AddHours(18.5);
    answers["/weeklySplitConfiguration"] = Ok(R"({"sD": )" + std::to_string(seasonStart.UnixMilliseconds()) + "}");
    season.RefreshSeasonsBackendConfig();
    Advance(0.1);
    season.SetNextDailyTournamentsResetTime();
    EXPECT_EQ(season.GetNextDailyTournamentsResetTime(), today.AddHours(18.5)) << "It is noon, so this is still today.";
}

TEST_F(GuildTest, BusyMembersCauseFewRequests)
{
    season.StartWeekOrSeason(); // Only a running week has leaderboards.
    http.requests.clear();
    // In ten seconds, the server sends 100 messages about Ann's status.
    for (int message = 0; message < 100; ++message)
        Push(R"({"sMT": "GUILD_MEMBER_ONLINE_STATUS", "fSs": [{"sId": "ann"}]})");
    for (const char* path : {"/weeklySplitConfiguration", "/activeSeason", "/activeWeeklySplit"})
    {
        EXPECT_GE(CountRequests(path), 1) << path;
        EXPECT_LE(CountRequests(path), 11) << path << ": at most one request per second";
    }
}

TEST_F(GuildTest, ContradictoryServersReceiveFewRequests)
{
    season.StartWeekOrSeason();
    http.requests.clear();
    // This server reports that the player has no guild, but the membership still contains the guild.
    answers["/weeklySplitConfiguration"] = Refusal(400, "User does not have a guild");
    season.Refresh();
    Advance(30);
    EXPECT_GE(CountRequests("/membership"), 1) << "The game checks whether the player still has a guild.";
    EXPECT_LE(CountRequests("/membership"), 4) << "at most one request every ten seconds";
    EXPECT_LE(CountRequests("/weeklySplitConfiguration"), 5) << "the first request, and one after each membership";
}

TEST_F(EndOfGameTest, LateAnswersCauseNoRequests)
{
    SendAllRequests();
    EndGameAndAnswerRequests();
    ExpectNoNewRequests();
}

TEST_F(EndOfGameTest, UnreadAnswersCauseNoRequests)
{
    SendAllRequests();
    for (const auto& request : http.requests)
        request.answer.SetResult(Ok("{}")); // The game would read this answer in the next frame.
    EndGameAndAnswerRequests();
    ExpectNoNewRequests();
}

TEST_F(EndOfGameTest, FailedRequestsAreNotRepeated)
{
    SendAllRequests();
    answers = {{"", Refusal(500, "?")}}; // the answer to every request
    Advance(0.3);
    EndGameAndAnswerRequests();
    ExpectNoNewRequests();
}

TEST_F(EndOfGameTest, ALostConnectionIsNotOpenedAgain)
{
    SendAllRequests();
    Socket().state = SocketState::Closed;
    Advance(1); // The game tries to connect again.
    EndGameAndAnswerRequests();
    ExpectNoNewRequests();
}

TEST_F(GuildTest, SenselessAnswersDoNoHarm)
{
    const auto goodAnswers = answers;
    const std::string nestedTooDeeply(100'000, '[');
    const std::string senselessAnswers[] = {"", "null", "{}", "[]", "[null]", "[{}]", "7", R"("no")", "<html>",
        R"({"d": {}, "e": "new"})", R"({"gI": {}, "b": {}, "TopGuilds": [{}]})", nestedTooDeeply,
        '"' + std::string(100'000, 'x') + '"'};
    for (const std::string& answer : senselessAnswers)
    {
        answers = {{"", Ok(answer)}}; // the answer to every request
        RequestEverything();
        Advance(0.5);

        // As soon as the server works again, the game gets the guild and the friends.
        answers = goodAnswers;
        guilds.Refresh();
        social->Friends.RefreshFriendsListAsync();
        Advance(2);
        EXPECT_TRUE(guilds.GetGuild()) << answer.substr(0, 40);
        EXPECT_EQ(social->Friends.GetFriendsList().size(), 1u) << answer.substr(0, 40);
    }
}

}
