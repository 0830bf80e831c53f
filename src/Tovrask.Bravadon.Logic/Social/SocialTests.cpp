#include "Base/Hash.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Loaders/ApiCallAsyncLoader.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Testing/SocialTest.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using Testing::SocialTest;

namespace
{

std::string Challenge(const std::string& from)
{
    return R"({"sMT": "CHALLENGE_REQUEST_NOTIF", "tSId": "me", "tC": {"m": "duel"}, "fSId": ")" + from + "\"}";
}

}

TEST_F(SocialTest, SignsWhatItAsksAndEncodesWhatThePlayerTyped)
{
    const std::string time = std::to_string(DateTime::UtcNow().UnixMilliseconds());
    const std::string signature = "?t=" + time + "&s=" + Sha256("saltme" + time);
    Configure();
    EXPECT_EQ(Socket().url, "ws://social/ws/social/me" + signature);
    Spawn(social->Friends.SearchUsers("a/b&c"));
    EXPECT_EQ(http.requests.back().url, "http://social/rest/social/me/search/a%2Fb%26c" + signature);
}

TEST_F(SocialTest, ASecondConfigurationEndsNoRequestOfTheFirst)
{
    Configure();
    Connect();
    EXPECT_TRUE(social->AreGuildsAvailable());
}

TEST_F(SocialTest, AConfigurationWithoutAddressesOnlyClosesTheChannel)
{
    Connect();
    EXPECT_TRUE(social->AreGuildsAvailable());
    Configure(R"({"sD": {"sId": "me"}})");
    EXPECT_EQ(TakeReport(), "InvalidOperationException: Empty web socket URL!");
    Advance(5);
    EXPECT_EQ(http.sockets.size(), 1u);
    EXPECT_FALSE(social->IsSocialAvailable());
}

TEST_F(SocialTest, TheChannelStaysWhileItIsAnsweredAndComesBackAfterSilence)
{
    std::string news;
    social->MessageHandler.OnConnect.Add([&] { news += "connect "; });
    social->MessageHandler.OnReconnect.Add([&] { news += "again "; });
    social->MessageHandler.OnConnectionLost.Add([&] { news += "lost "; });
    Connect();
    const size_t requests = http.requests.size();
    Advance(60);
    EXPECT_EQ(http.requests.size(), requests);
    EXPECT_EQ(news, "connect ");

    answersPings = false;
    Advance(20);
    EXPECT_EQ(news, "connect lost ");
    ASSERT_EQ(http.sockets.size(), 2u);
    for (int attempt = 2; attempt <= 4; ++attempt)
    {
        Socket().state = SocketState::Closed;
        Advance(attempt * 0.2 - 0.05);
        EXPECT_EQ(std::ssize(http.sockets), attempt) << "The pauses between the attempts get longer.";
        StepUntil([&] { return std::ssize(http.sockets) > attempt; });
    }
    EXPECT_EQ(TakeReport(), "IoException: Websocket connection error Connection refused")
        << "The error is reported only once.";
    Socket().state = SocketState::Open;
    Step();
    EXPECT_EQ(news, "connect lost connect again ");

    Socket().state = SocketState::Closed;
    Advance(12);
    ASSERT_EQ(http.sockets.size(), 7u) << "A connection that does not open is given up.";
    Socket().state = SocketState::Open;
    Step();
    EXPECT_EQ(TakeReport(), "IoException: Websocket connection error Connection refused");

    Socket().state = SocketState::Closed;
    Push(R"({"sMT": "SERVER_ERROR", "cMN": {"m": "UserConnectedFromDifferentDevice"}})");
    Advance(10);
    EXPECT_EQ(http.sockets.size(), 7u) << "the other device keeps the connection";
}

TEST_F(SocialTest, NonsenseFromTheServersChangesNothing)
{
    Connect();
    for (const char* frame : {"", "{", "null", "[]", "{}", R"({"sMT": "NEW"})", R"({"sMT": "PONG", "fSId": []})",
             R"({"sMT": "FRIENDS_ONLINE_STATUS", "fSs": [null]})", R"({"sMT": "CHAT_MESSAGE"})",
             R"({"sMT": "CHALLENGE_START_NOTIF"})", R"({"sMT": "CHALLENGE_REQUEST_NOTIF", "fSId": "ann"})",
             R"({"sMT": "CHALLENGE_END_NOTIF"})", R"({"sMT": "CHALLENGE_START_ROUND_BATTLE_NOTIF", "oF": {}})"})
        Push(frame);
    Push(std::string(1'000'000, '['));
    for (const char* answer : {"<html>", "null", R"({"FRIEND": [null]})"})
    {
        answers["/friends"] = Ok(answer);
        Push(R"({"sMT": "REFRESH_FRIENDS"})");
    }
    EXPECT_TRUE(social->IsSocialAvailable());
    EXPECT_EQ(social->Friends.GetFriendsList().size(), 1u);
    EXPECT_FALSE(social->Challenges.HasPendingChallengeRequest());
}

TEST_F(SocialTest, ARequestLightsItsBadgeAndBecomesAFriendship)
{
    Connect();
    Push(R"({"sMT": "FRIENDS_ONLINE_STATUS", "fSs": [{"sId": "bob", "cA": "ONLINE"}]})");
    const Data::SocialNotificationsData& badges = *player->Social->SocialNotifications;
    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}], "INCOMING_FRIEND_REQUEST_PENDING": [{"sId": "bob"}]})");
    Push(R"({"sMT": "FRIEND_REQUEST_NOTIF", "fSId": "bob"})");
    EXPECT_TRUE(badges.ShouldShowRequestsNotification);
    EXPECT_FALSE(social->Friends.AreSlotsFull());
    social->SocialNotificationsHandler.ResetRequestsNotification();
    social->SocialNotificationsHandler.Refresh();
    EXPECT_FALSE(badges.ShouldShowRequestsNotification);

    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}, {"sId": "bob"}]})");
    social->Friends.AcceptRequest("bob");
    Advance(0.1);
    EXPECT_EQ(Socket().sent, std::vector<std::string>{R"({"sMT":"FRIEND_ACCEPT","fSId":"me","tSId":"bob"})"});
    EXPECT_TRUE(social->Friends.AreSlotsFull());
    EXPECT_FALSE(social->Friends.GetFriendsList()[0]->Online());
    EXPECT_TRUE(social->Friends.GetFriendsList()[1]->Online());
}

TEST_F(SocialTest, WhoComesWhileTheLineIsDeadIsNewsAndWhomThePlayerAcceptedIsNot)
{
    Connect();
    const auto comeBack = [this]
    {
        Socket().state = SocketState::Closed;
        Advance(1);
        Socket().state = SocketState::Open;
        Advance(1);
    };
    const Data::SocialNotificationsData& badges = *player->Social->SocialNotifications;
    social->SocialNotificationsHandler.ResetFriendsNotification();
    social->Friends.AcceptRequest("bob");
    Advance(0.1); // The server's answer does not contain the new friend yet.
    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}, {"sId": "bob"}]})");
    Push(R"({"sMT": "REFRESH_FRIENDS"})");
    comeBack();
    EXPECT_FALSE(badges.ShouldShowFriendListNotification);

    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}, {"sId": "bob"}, {"sId": "cid"}],
        "INCOMING_FRIEND_REQUEST_PENDING": [{"sId": "dan"}]})");
    std::string announced;
    const Subscription requests = social->Friends.OnNewIncomingRequest.Subscribe(
        [&](const Ref<SocialUserData>& user) { announced += user->SocialId + " "; });
    comeBack();
    EXPECT_TRUE(badges.ShouldShowFriendListNotification);
    EXPECT_TRUE(badges.ShouldShowRequestsNotification);
    comeBack();
    EXPECT_EQ(announced, "dan ") << "An open list of requests is also told about Dan.";
}

TEST_F(SocialTest, AChallengeBecomesATournamentThatNoStrangerCanEnd)
{
    Connect();
    SocialChallengeHandler& challenges = social->Challenges;
    Push(Challenge("ann"));
    Push(Challenge("eve"));
    EXPECT_EQ(Socket().sent.back(), R"({"sMT":"CHALLENGE_REQUEST_CANCEL","fSId":"me","tSId":"eve"})");
    challenges.CreateChallengeRequest("ann", New<SocialTournamentParams>());
    EXPECT_EQ(Socket().sent.back(), R"({"sMT":"CHALLENGE_ACCEPT","fSId":"ann","tSId":"me"})");

    Push(R"({"sMT": "CHALLENGE_START_RANDOMIZE_POOL_NOTIF", "tC": {"m": "duel", "rCPTD": 30000}})");
    SocialTournamentHandler& tournament = *challenges.GetActiveTournament();
    EXPECT_EQ(tournament.State(), SocialTournamentState::ChampionPoolRandomization);
    Push(R"({"sMT": "CHALLENGE_START_ROUND_PLACEMENT_NOTIF"})");
    int timer = 0;
    const Subscription late = tournament.OnStartFormationPlacement([&](int milliseconds) { timer = milliseconds; });
    EXPECT_EQ(timer, 30000);

    Push(R"({"sMT": "CHALLENGE_START_ROUND_BATTLE_NOTIF", "oF": {"hero": {"id": "nobody"}}})");
    EXPECT_EQ(tournament.State(), SocialTournamentState::Error);

    int wins = -1;
    answers.erase("/data");
    Push(R"({"sMT": "CHALLENGE_END_NOTIF"})");
    const Subscription end = tournament.OnTournamentEnd([&](const auto& standings) { wins = standings->WinCount; });
    answers["/data"] = Ok(R"({"sD": {"fTSs": {"duel": {"sPF": {"ann": {"tW": 4}}}}}})");
    Advance(0.1);
    EXPECT_EQ(wins, 4) << "the standings include this tournament";
    challenges.DisposeActiveTournament();
    EXPECT_EQ(player->Social->CurrentOpponent, "");
}

TEST_F(SocialTest, AChallengeOfTheLastRunIsForfeited)
{
    player->Social->CurrentOpponent = "ann";
    Configure();
    Socket().state = SocketState::Open;
    Advance(0.1);
    EXPECT_EQ(Socket().sent.at(0), R"({"sMT":"CHALLENGE_FORFEIT","fSId":"me","tSId":"ann"})");
    EXPECT_EQ(player->Social->CurrentOpponent, "");
}

TEST_F(SocialTest, ALoadingScreenLearnsWhyACallHasFailed)
{
    Connect();
    const ApiCallAsyncLoader loader([this] { return social->Friends.SearchUsers("ann"); });
    const std::pair<const char*, BackendInitializationStatus> cases[] = {
        {"Request timeout", BackendInitializationStatus::NoConnection},
        {"refused", BackendInitializationStatus::CriticalError},
    };
    for (const auto& [error, status] : cases)
    {
        answers["/search/ann"] = {.error = error};
        const Task<LoaderResult> load = loader.Load();
        Wait(load);
        EXPECT_EQ(load.Result(), LoaderResult::Failed);
        EXPECT_EQ(loader.Error(), status) << error;
    }
}

TEST_F(SocialTest, AnInvitationLinkIsSettledUnlessAnotherTryMayHelp)
{
    const std::tuple<const char*, int, bool> cases[] = {
        {"https://game/invite?sid=s&rid=a%20b", 204, true},
        {"https://game/invite?rid=a", 404, true},
        {"https://game/invite?rid=a", 400, false},
        {"https://game/invite?rid=a", 503, false},
        {"https://game/invite", 503, true},
        {"no link", 204, false},
    };
    std::string credited;
    social->Invites.LinkReceiptAcknowledged.Add([&](const auto& link) { credited += link.Uid; });
    for (const auto& [link, status, isSettled] : cases)
    {
        answers["/inviteAccepted"] = {.status = status, .error = status < 400 ? "" : "refused"};
        const Task<bool> receipt = social->Invites.AcknowledgeLinkReceipt(link, true);
        Wait(receipt);
        EXPECT_EQ(receipt.Result(), isSettled) << link << " " << status;
    }
    EXPECT_EQ(credited, "a b");
}

}
