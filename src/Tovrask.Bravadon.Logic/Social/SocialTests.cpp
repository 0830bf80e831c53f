#include "Base/Hash.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentModel.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Loaders/ApiCallAsyncLoader.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Testing/SocialTest.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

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

std::string BattleAgainst(const std::string& hero)
{
    const std::string army = R"({"cs": [{"id": "Knight", "x": 1, "y": 1}], "hero": {"id": ")" + hero + "\"}}";
    return R"({"sMT": "CHALLENGE_START_ROUND_BATTLE_NOTIF", "oF": )" + army + "}";
}

}

TEST_F(SocialTest, SignsItsRequests)
{
    const std::string time = std::to_string(DateTime::UtcNow().UnixMilliseconds());
    const std::string playerId = "me";
    const std::string signature = "?t=" + time + "&s=" + Sha256("salt" + playerId + time);
    Configure();
    EXPECT_EQ(Socket().url, "ws://social/ws/social/me" + signature);
    Spawn(social->Friends.SearchUsers("ann"));
    EXPECT_EQ(http.requests.back().url, "http://social/rest/social/me/search/ann" + signature);
}

TEST_F(SocialTest, EncodesTypedTexts)
{
    Configure();
    Spawn(social->Friends.SearchUsers("a/b&c"));
    EXPECT_TRUE(http.requests.back().url.starts_with("http://social/rest/social/me/search/a%2Fb%26c?"));
}

TEST_F(SocialTest, ASecondConfigurationEndsNoRequest)
{
    Configure();
    EXPECT_FALSE(social->AreGuildsAvailable()) << "The first requests have no answer yet.";
    Connect(); // configures again
    EXPECT_TRUE(social->AreGuildsAvailable());
}

TEST_F(SocialTest, WithoutAddressesTheConnectionCloses)
{
    Connect();
    EXPECT_TRUE(social->IsSocialAvailable());

    Configure(R"({"sD": {"sId": "me"}})"); // without addresses of servers
    EXPECT_EQ(TakeReport(), "InvalidOperationException: Empty web socket URL!");
    Advance(5);
    EXPECT_EQ(http.sockets.size(), 1u) << "There is no attempt to reconnect.";
    EXPECT_FALSE(social->IsSocialAvailable());
}

class SocialConnectionTest : public SocialTest
{
protected:
    SocialConnectionTest()
    {
        social->MessageHandler.OnConnect.Add([this] { log.push_back("connected"); });
        social->MessageHandler.OnReconnect.Add([this] { log.push_back("reconnected"); });
        social->MessageHandler.OnConnectionLost.Add([this] { log.push_back("connection lost"); });
        Connect();
    }

    using Log = std::vector<std::string>;
    Log log;
};

TEST_F(SocialConnectionTest, StaysOpenWhileTheServerAnswers)
{
    answersPings = true;
    const size_t requests = http.requests.size();
    Advance(60);
    EXPECT_EQ(log, Log{"connected"});
    EXPECT_EQ(http.requests.size(), requests) << "After a new connection, the game would request its data again.";
}

TEST_F(SocialConnectionTest, ReopensIfTheServerIsSilent)
{
    answersPings = false;
    Advance(20); // A ping is sent every ten seconds, and must be answered within ten seconds.
    EXPECT_EQ(log, (Log{"connected", "connection lost"}));
    ASSERT_EQ(http.sockets.size(), 2u) << "The game opens a new connection.";

    Socket().state = SocketState::Open;
    Step();
    EXPECT_EQ(log, (Log{"connected", "connection lost", "connected", "reconnected"}));
}

TEST_F(SocialConnectionTest, PausesBetweenAttemptsGetLonger)
{
    for (int failure = 1; failure <= 4; ++failure)
    {
        Socket().state = SocketState::Closed;
        Advance(failure * 0.2 - 0.05);
        EXPECT_EQ(std::ssize(http.sockets), failure) << "Each pause is at least 0.2 seconds longer.";
        StepUntil([&] { return std::ssize(http.sockets) > failure; });
    }
    EXPECT_EQ(TakeReport(), "IoException: Websocket connection error Connection refused")
        << "The error is reported only once.";
}

TEST_F(SocialConnectionTest, OpeningHasATimeout)
{
    Socket().state = SocketState::Closed;
    Advance(1);
    ASSERT_EQ(http.sockets.size(), 2u) << "The game tries to open a second connection.";

    Advance(11);
    EXPECT_EQ(http.sockets.size(), 3u) << "The second connection has not opened within ten seconds.";
    EXPECT_EQ(TakeReport(), "IoException: Websocket connection error Connection refused")
        << "The timeout is reported as an error.";
}

// Some screens do not wait for the next attempt to reconnect.
TEST_F(SocialConnectionTest, AScreenCanReconnectAtOnce)
{
    answersPings = true;
    Socket().state = SocketState::Closed;
    Step();
    social->MessageHandler.StartConnection();
    Socket().state = SocketState::Open;
    Advance(20);
    EXPECT_EQ(log, (Log{"connected", "connection lost", "connected"}));
    EXPECT_EQ(http.sockets.size(), 2u) << "A later attempt would replace the working connection.";
}

TEST_F(SocialConnectionTest, AnotherDeviceMayTakeTheConnection)
{
    // The server closes the connection. Its last message contains the reason.
    Socket().state = SocketState::Closed;
    Push(R"({"sMT": "SERVER_ERROR", "cMN": {"m": "UserConnectedFromDifferentDevice"}})");
    Advance(10);
    EXPECT_EQ(http.sockets.size(), 1u) << "Otherwise, both devices would disconnect each other forever.";
}

TEST_F(SocialTest, SenselessMessagesDoNoHarm)
{
    Connect();
    for (const char* frame : {"", "{", "null", "[]", "{}", R"({"sMT": "NEW"})", R"({"sMT": "PONG", "fSId": []})",
             R"({"sMT": "FRIENDS_ONLINE_STATUS", "fSs": [null]})", R"({"sMT": "CHAT_MESSAGE"})",
             R"({"sMT": "CHALLENGE_START_NOTIF"})", R"({"sMT": "CHALLENGE_REQUEST_NOTIF", "fSId": "ann"})",
             R"({"sMT": "CHALLENGE_END_NOTIF"})", R"({"sMT": "CHALLENGE_START_ROUND_BATTLE_NOTIF", "oF": {}})"})
        Push(frame);
    const std::string nestedTooDeeply(1'000'000, '[');
    Push(nestedTooDeeply);

    // The game requests the friends again, and the answers are also senseless.
    for (const char* answer : {"<html>", "null", R"({"FRIEND": [null]})"})
    {
        answers["/friends"] = Ok(answer);
        Push(R"({"sMT": "REFRESH_FRIENDS"})");
    }
    EXPECT_TRUE(social->IsSocialAvailable());
    EXPECT_EQ(social->Friends.GetFriendsList().size(), 1u) << "Ann is still a friend.";
    EXPECT_FALSE(social->Challenges.HasPendingChallengeRequest());
}

// Ann is a friend of the player. There is room for a second friend.
class FriendNotificationsTest : public SocialTest
{
protected:
    FriendNotificationsTest()
    {
        Connect();
        notifications.ResetFriendsNotification(); // The player has seen the list.
    }

    void Reconnect()
    {
        Socket().state = SocketState::Closed;
        Advance(1);
        Socket().state = SocketState::Open;
        Advance(1);
    }

    SocialNotificationsHandler& notifications = social->SocialNotificationsHandler;
    const Data::SocialNotificationsData& badges = *player->Social->SocialNotifications;
};

TEST_F(FriendNotificationsTest, ARequestShowsABadgeOnce)
{
    bool isBadgeVisible = false; // A screen updates its badge after each event.
    const Subscription screen =
        notifications.OnNotificationsChanged.Subscribe([&] { isBadgeVisible = badges.ShouldShowRequestsNotification; });
    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}], "INCOMING_FRIEND_REQUEST_PENDING": [{"sId": "bob"}]})");
    Push(R"({"sMT": "FRIEND_REQUEST_NOTIF", "fSId": "bob"})");
    EXPECT_TRUE(isBadgeVisible);

    notifications.ResetRequestsNotification(); // The player has seen the request.
    EXPECT_FALSE(isBadgeVisible);
    notifications.Refresh();
    EXPECT_FALSE(badges.ShouldShowRequestsNotification);
}

TEST_F(FriendNotificationsTest, FriendsAndSentRequestsTakeSlots)
{
    ASSERT_EQ(social->Friends.GetNumberOfSlots(), 2);
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"a friend and a received request",
            R"({"FRIEND": [{"sId": "ann"}], "INCOMING_FRIEND_REQUEST_PENDING": [{"sId": "bob"}]})", false},
        {"a friend and a sent request",
            R"({"FRIEND": [{"sId": "ann"}], "OUTGOING_FRIEND_REQUEST_PENDING": [{"sId": "bob"}]})", true},
        {"two friends", R"({"FRIEND": [{"sId": "ann"}, {"sId": "bob"}]})", true},
    };
    for (const auto& [name, lists, areSlotsFull] : cases)
    {
        answers["/friends"] = Ok(lists);
        Push(R"({"sMT": "REFRESH_FRIENDS"})");
        EXPECT_EQ(social->Friends.AreSlotsFull(), areSlotsFull) << name;
    }
}

TEST_F(FriendNotificationsTest, AnAcceptedRequestBecomesAFriendship)
{
    Push(R"({"sMT": "FRIENDS_ONLINE_STATUS", "fSs": [{"sId": "bob", "cA": "ONLINE"}]})");
    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}, {"sId": "bob"}]})");
    social->Friends.AcceptRequest("bob");
    Advance(0.1);
    EXPECT_EQ(Socket().sent, std::vector<std::string>{R"({"sMT":"FRIEND_ACCEPT","fSId":"me","tSId":"bob"})"});
    ASSERT_EQ(social->Friends.GetFriendsList().size(), 2u);
    EXPECT_FALSE(social->Friends.GetFriendsList()[0]->Online());
    EXPECT_TRUE(social->Friends.GetFriendsList()[1]->Online()) << "The status has arrived before the friendship.";
}

TEST_F(FriendNotificationsTest, AnAcceptedFriendIsNotNew)
{
    social->Friends.AcceptRequest("bob");
    Advance(0.1); // The server's answer does not contain the new friend yet.
    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}, {"sId": "bob"}]})");
    Push(R"({"sMT": "REFRESH_FRIENDS"})");
    Reconnect(); // After a reconnection, the game looks for new friends.
    EXPECT_FALSE(badges.ShouldShowFriendListNotification);
}

TEST_F(FriendNotificationsTest, ShowsChangesDuringALostConnection)
{
    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}, {"sId": "newFriend"}],
        "INCOMING_FRIEND_REQUEST_PENDING": [{"sId": "newRequest"}]})");
    Reconnect();
    EXPECT_TRUE(badges.ShouldShowFriendListNotification);
    EXPECT_TRUE(badges.ShouldShowRequestsNotification);
}

TEST_F(FriendNotificationsTest, AnOpenListGetsANewRequestOnce)
{
    std::vector<std::string> newRequests;
    const Subscription list = social->Friends.OnNewIncomingRequest.Subscribe(
        [&](const Ref<SocialUserData>& user) { newRequests.push_back(user->SocialId); });
    answers["/friends"] = Ok(R"({"FRIEND": [{"sId": "ann"}], "INCOMING_FRIEND_REQUEST_PENDING": [{"sId": "bob"}]})");
    Reconnect();
    Reconnect();
    EXPECT_EQ(newRequests, std::vector<std::string>{"bob"});
}

class SocialChallengeTest : public SocialTest
{
protected:
    SocialChallengeTest()
    {
        board.Width = board.Height = 8;
        arena.boardSpecificationConfig = &board;
        arenasWithBoard.entries = {&arena};
        catalogs.ArenasCatalog = &arenasWithBoard;
        Connect();
    }

    // The friend Ann challenges the player, and the tournament begins.
    SocialTournamentHandler& StartTournament(int placementMilliseconds = 30000)
    {
        Push(Challenge("ann"));
        Push(R"({"sMT": "CHALLENGE_START_RANDOMIZE_POOL_NOTIF", "tC": {"m": "duel", "rCPTD": )" +
             std::to_string(placementMilliseconds) + "}}");
        return *challenges.GetActiveTournament();
    }

    Simulation::BoardSpecification board;
    Config::ArenaCatalogEntry arena;
    Config::ArenasCatalog arenasWithBoard;
    SocialChallengeHandler& challenges = social->Challenges;
};

TEST_F(SocialChallengeTest, StrangersCannotEndAChallenge)
{
    Push(Challenge("ann")); // Ann is a friend of the player.
    Push(Challenge("stranger"));
    EXPECT_EQ(Socket().sent.back(), R"({"sMT":"CHALLENGE_REQUEST_CANCEL","fSId":"me","tSId":"stranger"})");
    EXPECT_EQ(challenges.GetPendingChallengeRequest()->InitiatorSocialId, "ann");
}

TEST_F(SocialChallengeTest, ChallengingTheChallengerAccepts)
{
    Push(Challenge("ann"));
    challenges.CreateChallengeRequest("ann", New<SocialTournamentParams>());
    EXPECT_EQ(Socket().sent.back(), R"({"sMT":"CHALLENGE_ACCEPT","fSId":"ann","tSId":"me"})");
}

TEST_F(SocialChallengeTest, ALateScreenGetsTheTimer)
{
    SocialTournamentHandler& tournament = StartTournament(/*placementMilliseconds=*/30000);
    EXPECT_EQ(tournament.State(), SocialTournamentState::ChampionPoolRandomization);

    // The placement begins before its screen is open.
    Push(R"({"sMT": "CHALLENGE_START_ROUND_PLACEMENT_NOTIF"})");
    int timer = 0;
    const Subscription late = tournament.OnStartFormationPlacement([&](int milliseconds) { timer = milliseconds; });
    EXPECT_EQ(timer, 30000);
}

TEST_F(SocialChallengeTest, AnImpossibleArmyEndsTheTournament)
{
    const SocialTournamentHandler& tournament = StartTournament();
    Push(BattleAgainst(/*hero=*/"King"));
    EXPECT_EQ(tournament.State(), SocialTournamentState::Battle);
    Push(BattleAgainst(/*hero=*/"unknown"));
    EXPECT_EQ(tournament.State(), SocialTournamentState::Error);
}

TEST_F(SocialChallengeTest, AGameWithoutCursesAddsNoneToADuel)
{
    // Curses are artifacts of this type.
    const Simulation::CurseArtifactType type;
    Simulation::ArtifactSpecification specification;
    specification.ArtifactType = &type;
    Config::ArtifactsCatalogEntry curse;
    curse.specificationConfig = &specification;
    Config::ArtifactsCatalog artifacts;
    artifacts.entries = {&curse};
    catalogs.ArtifactsCatalog = &artifacts;

    application->Social = &*social;
    player->Tournaments = {New<Data::TournamentData>()};
    StartTournament();
    const SocialTournamentModel duel(*application, player);
    EXPECT_EQ(duel.GetSharedCurses().size(), 1u);
    artifacts.entries.clear();
    EXPECT_TRUE(duel.GetSharedCurses().empty());
}

TEST_F(SocialChallengeTest, StandingsIncludeTheLastTournament)
{
    SocialTournamentHandler& tournament = StartTournament();
    answers.erase("/data"); // The new standings arrive late.
    Push(R"({"sMT": "CHALLENGE_END_NOTIF"})");
    std::optional<int> winsAgainstAnn;
    const Subscription end =
        tournament.OnTournamentEnd([&](const auto& standings) { winsAgainstAnn = standings->WinCount; });
    EXPECT_FALSE(winsAgainstAnn) << "The end is announced together with the new standings.";

    answers["/data"] = Ok(R"({"sD": {"fTSs": {"duel": {"sPF": {"ann": {"tW": 4}}}}}})");
    Advance(0.1);
    EXPECT_EQ(winsAgainstAnn, 4);
}

TEST_F(SocialChallengeTest, AFinishedTournamentHasNoOpponent)
{
    StartTournament();
    EXPECT_EQ(player->Social->CurrentOpponent, "ann");

    Push(R"({"sMT": "CHALLENGE_END_NOTIF"})");
    challenges.DisposeActiveTournament();
    EXPECT_EQ(player->Social->CurrentOpponent, "")
        << "Otherwise, the next start of the game would forfeit a challenge.";
}

TEST_F(SocialTest, ForfeitsAChallengeOfTheLastRun)
{
    player->Social->CurrentOpponent = "ann"; // The game was closed during this challenge.
    Configure();
    Socket().state = SocketState::Open; // The game is connected now.
    Advance(0.1);
    EXPECT_EQ(Socket().sent.at(0), R"({"sMT":"CHALLENGE_FORFEIT","fSId":"me","tSId":"ann"})");
    EXPECT_EQ(player->Social->CurrentOpponent, "");
}

TEST_F(SocialTest, ALoaderReturnsTheReasonOfAFailure)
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

TEST_F(SocialTest, KeepsInvitationLinksIfARetryMayHelp)
{
    const std::tuple<const char*, const char*, int, bool> cases[] = {
        {"accepted", "https://game/invite?sid=s&rid=a%20b", 204, true},
        {"refused", "https://game/invite?rid=a", 404, true},
        {"a temporary problem, which the server reports as 400", "https://game/invite?rid=a", 400, false},
        {"the server is overloaded", "https://game/invite?rid=a", 503, false},
        {"no inviter, so nothing is sent", "https://game/invite", 503, true},
        {"no link, so nothing is sent", "no link", 204, false},
    };
    std::vector<std::string> acceptedInviters;
    social->Invites.LinkReceiptAcknowledged.Add([&](const auto& link) { acceptedInviters.push_back(link.Uid); });
    for (const auto& [name, link, status, canBeDeleted] : cases)
    {
        answers["/inviteAccepted"] = {.status = status, .error = status < 400 ? "" : "refused"};
        const Task<bool> receipt = social->Invites.AcknowledgeLinkReceipt(link, /*isNewUser=*/true);
        Wait(receipt);
        EXPECT_EQ(receipt.Result(), canBeDeleted) << name;
    }
    EXPECT_EQ(acceptedInviters, std::vector<std::string>{"a b"}) << "Only the first link is accepted.";
}

}
