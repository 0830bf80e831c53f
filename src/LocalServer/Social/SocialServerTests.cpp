#include "LocalServer/Line.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "LocalServer/ServerTables.h"
#include "LocalServer/Social/Challenges.h"
#include "LocalServer/Testing/ServerTest.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialClientSignatureBuilder.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Wire;
namespace Logic = Tovrask::Bravadon::Logic;
using State = Tovrask::Bravadon::Logic::SocialTournamentState;
using Tovrask::Bravadon::Data::BattleResult;

class SocialServerTest : public Testing::ServerTest
{
protected:
    SocialServerTest() { Advance(1); }

    void Befriend()
    {
        ann->Friends.CreateFriendshipRequest(bob.Id());
        Advance(1);
        bob->Friends.AcceptRequest(ann.Id());
        Advance(2);
    }

    void Challenge(const std::string& friendId, const std::string& challengeId = "BalancedFriendlyChallenge",
        int rounds = 3, int champions = 5)
    {
        const auto rules = New<SocialTournamentParams>();
        rules->FriendlyChallengeId = challengeId;
        rules->NumberOfRounds = rounds;
        rules->NumberOfChampions = champions;
        ann->Challenges.CreateChallengeRequest(friendId, rules);
        Advance(1.5);
        if (friendId == bob.Id())
            bob->Challenges.AcceptChallengeRequest();
        Advance(0.5);
    }

    static auto& TournamentOf(Testing::SocialDevice& device) { return *device->Challenges.GetActiveTournament(); }

    static Ref<ArmySchema> ArmyOf(const std::string& champion)
    {
        return ReadJson<ArmySchema>(R"({"Hero": {"Id": "EmpireHero", "Level": 5}, "Champions": [{"Id": ")" + champion +
                                        R"(", "Level": 10, "PositionX": 0, "PositionY": 0}]})",
            {.memberNames = true});
    }

    // Finishes the current step of the tournament on one device. Ann always wins.
    void Step(Testing::SocialDevice& device)
    {
        auto& tournament = TournamentOf(device);
        if (tournament.State() == State::ChampionPoolRandomization)
            tournament.FinishChampionPoolSelection();
        else if (tournament.State() == State::Placement)
            tournament.FinishArmyPlacement(ArmyOf(&device == &ann ? "EmpireKnight" : "EmpireRanger"));
        else
            tournament.FinishBattle(&device == &ann ? BattleResult::Won : BattleResult::Lost);
        Advance(0.3);
    }

    static std::pair<int, int> Standings(Testing::SocialDevice& device, const std::string& friendId)
    {
        const auto standings = device->Friends.GetTotalBattleStandings(friendId);
        return {standings->WinCount, standings->DefeatCount};
    }

    // Returns a signed address. Anyone can sign for a social id, but other players do not know the device's own
    // address.
    static std::string Signed(
        const Testing::SocialDevice& device, const std::string& service, const std::string& socialId)
    {
        const auto& social = *device.application.Configurations.InitializationConfig->SocialDataConfiguration;
        return social.SocialRestUrls.front() + "/" + service +
               "?t=1&s=" + Logic::SocialClientSignatureBuilder().GetSignatureHash(socialId, "1");
    }

    Testing::SocialDevice ann{*server, "Ann"};
    Testing::SocialDevice bob{*server, "Bob"};
};

TEST_F(SocialServerTest, TwoPlayersFindEachOtherAndStayFriendsAcrossARestart)
{
    ASSERT_TRUE(ann->IsSocialAvailable());
    EXPECT_EQ(Get(ann->Friends.SearchUsers("bOb")).Response.front()->SocialId, bob.Id());
    EXPECT_TRUE(Get(ann->Friends.SearchUsers("<b>nobody/%")).Response.empty());

    Befriend();
    EXPECT_EQ(ann->Friends.CountOnlineFriends(), 1);
    RestartServer();
    Advance(3);
    EXPECT_EQ(bob->Friends.CountOnlineFriends(), 1);
    bob->StopConnection();
    Advance(2);
    EXPECT_EQ(ann->Friends.GetFriendsList().size(), 1u);
    EXPECT_EQ(ann->Friends.CountOnlineFriends(), 0);
}

TEST_F(SocialServerTest, FriendsLearnOfWhichVersionTheOthersGameIs)
{
    const auto backup = New<UserStateSchemaRequest>();
    backup->PlayerUserDocument = New<Tovrask::Bravadon::Storage::PlayerUserDocument>();
    backup->PlayerUserDocument->LastAppVersion = "1.9.0";
    server->Feature<PlayerRoutes>().OnStored.Raise("Bob", backup);
    Befriend();
    EXPECT_EQ(ann->Friends.GetFriendProfile(bob.Id())->ProfileData->AppVersion, "1.9.0");
}

TEST_F(SocialServerTest, AFriendWhoseRemovalGotLostIsSeenAgain)
{
    Befriend();
    http.reachability = Host::Reachability::None;
    ann->Friends.RemoveFriend(bob.Id(), false);
    EXPECT_TRUE(ann->Friends.GetFriendsList().empty());
    Advance(3);
    http.reachability = Host::Reachability::LocalNetwork;
    Advance(8);
    EXPECT_EQ(ann->Friends.GetFriendsList().size(), bob->Friends.GetFriendsList().size());
    reports.clear(); // expected reports about the failed attempts
}

TEST_F(SocialServerTest, WhoIsBlockedOrUnwantedCannotAsk)
{
    Befriend();
    bob->Friends.RemoveFriend(ann.Id(), true);
    const auto arrives = [&]
    {
        Advance(1);
        ann->Friends.CreateFriendshipRequest(bob.Id());
        Advance(1);
        return !bob->Friends.GetIncomingRequests().empty();
    };
    EXPECT_FALSE(arrives());
    EXPECT_TRUE(ann->Friends.GetFriendsList().empty());

    bob->Friends.UnblockUser(ann.Id());
    bob->SocialUser.SetAllowFriendRequests(false);
    EXPECT_FALSE(arrives());
    bob->SocialUser.SetAllowFriendRequests(true);
    EXPECT_TRUE(arrives());
}

TEST_F(SocialServerTest, NobodySpeaksForAnother)
{
    for (const std::string& signer : {ann.Id(), bob.Id()})
    {
        const std::string data = "rest/social/" + bob.Id() + "/data";
        EXPECT_EQ(server->routes.AnswerTo("GET", Signed(ann, data, signer), "").status, 403);
        EXPECT_FALSE(server->routes.Connect(Signed(ann, "ws/social/" + bob.Id(), signer), std::make_shared<Line>()));
    }

    const auto line = std::make_shared<Line>();
    ASSERT_TRUE(server->routes.Connect(Signed(ann, "ws/social/" + ann.Id(), ann.Id()), line));
    std::string answer;
    line->OnSaid.Add([&](const std::string& frame) { answer = frame; });
    for (const std::string& frame :
        {R"({"sMT": "FRIEND_REQUEST", "tSId": ")" + ann.Id() + R"(", "fSId": ")" + bob.Id() + "\"}", std::string("{"),
            std::string(R"({"sMT": "NEW"})"), std::string(100'000, '['),
            R"({"sMT": "ACTIVITY_UPDATE", "fSId": ")" + ann.Id() + R"(", "sAD": {"a": ")" + std::string(100'000, 'x') +
                "\"}}"})
    {
        answer.clear();
        line->OnHeard.Raise(frame);
        EXPECT_NE(answer.find("SERVER_ERROR"), std::string::npos) << frame.substr(0, 40);
    }
    Advance(5);
    EXPECT_TRUE(bob->Friends.GetOutgoingRequests().empty());
    EXPECT_TRUE(line->IsOpen()) << "A closed device would connect again and close the connection of a newer one.";
}

TEST_F(SocialServerTest, AnInventedPlayerAcceptsAndFightsWithWhatBothAreDealt)
{
    const InventedPlayer& stranger =
        *std::ranges::max_element(server->Feature<InventedPlayers>().all, {}, &InventedPlayer::skill);
    ann->Friends.CreateFriendshipRequest(stranger.socialId);
    Advance(7);
    ASSERT_EQ(ann->Friends.CountOnlineFriends(), 1);
    EXPECT_EQ(ann->Friends.GetFriendProfile(stranger.socialId)->AvatarId(), stranger.avatarId);

    Challenge(stranger.socialId, "DraftFriendlyChallenge", 5, 9);
    auto& tournament = TournamentOf(ann);
    const SocialTournamentParams& rules = *tournament.GetChallengeData()->TournamentParams;
    const auto& catalogs = server->Catalogs();
    Tovrask::FixedPoint::Random shared(Logic::GetSharedSeed(rules));
    const auto dealt = Logic::DealArmy(catalogs,
        *catalogs.FriendlyChallengeCatalog->GetEntry(rules.FriendlyChallengeId)->armyDraftConfig,
        Logic::GetSharedStamina(rules, catalogs, server->Feature<ServerTables>()), shared);

    int battles = 0;
    const Subscription starts = tournament.OnRoundStart(
        [&](const Ref<ArmySchema>& army)
        {
            ++battles;
            EXPECT_EQ(army->Champions.size(), 9u);
            EXPECT_EQ(army->Hero->Level, dealt->Heroes[0]->Level);
            for (const Ref<ChampionSchema>& placed : army->Champions)
            {
                const auto own =
                    std::ranges::find(dealt->Champions, placed->Id, [](const auto& one) { return one->Id; });
                ASSERT_NE(own, dealt->Champions.end()) << placed->Id;
                EXPECT_EQ(placed->Level, (*own)->Level);
                EXPECT_GE(--(*own)->StaminaData->Current, 0) << placed->Id << " is too tired.";
            }
        });
    Step(ann);
    for (const BattleResult result :
        {BattleResult::Won, BattleResult::Lost, BattleResult::Won, BattleResult::Lost, BattleResult::Won})
    {
        Step(ann);
        tournament.FinishBattle(result);
        Advance(0.3);
    }
    EXPECT_EQ(battles, 5);
    EXPECT_EQ(tournament.State(), State::Ended);
    EXPECT_EQ(Standings(ann, stranger.socialId), std::pair(1, 0));
}

TEST_F(SocialServerTest, FriendsPlayATournamentToTheSameEnd)
{
    Befriend();
    Challenge(bob.Id());
    std::string met;
    const Subscription battles =
        TournamentOf(ann).OnRoundStart([&](const Ref<ArmySchema>& army) { met = army->Champions[0]->Id; });
    for (int step = 0; step < 5; ++step)
    {
        Step(step % 2 == 0 ? ann : bob);
        Step(step % 2 == 0 ? bob : ann);
    }
    EXPECT_EQ(met, "EmpireRanger");
    EXPECT_EQ(TournamentOf(bob).State(), State::Ended);
    EXPECT_EQ(Standings(ann, bob.Id()), std::pair(1, 0));
    EXPECT_EQ(Standings(bob, ann.Id()), std::pair(0, 1));
}

TEST_F(SocialServerTest, FriendsWhoChallengeEachOtherAtOncePlay)
{
    Befriend();
    int errors = 0;
    Subscriptions watches;
    for (Testing::SocialDevice* device : {&ann, &bob})
    {
        watches.push_back((*device)->Challenges.OnError.Subscribe([&] { ++errors; }));
        const auto rules = New<SocialTournamentParams>();
        rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
        rules->NumberOfRounds = device == &ann ? 1 : 3;
        rules->NumberOfChampions = 5;
        (*device)->Challenges.CreateChallengeRequest(device == &ann ? bob.Id() : ann.Id(), rules);
    }
    Advance(1);
    EXPECT_EQ(errors, 0);
    ASSERT_TRUE(ann->Challenges.HasActiveTournament() && bob->Challenges.HasActiveTournament());
    const SocialChallengeData& annsView = *TournamentOf(ann).GetChallengeData();
    const SocialChallengeData& bobsView = *TournamentOf(bob).GetChallengeData();
    EXPECT_EQ(annsView.InitiatorSocialId, bobsView.InitiatorSocialId)
        << "Otherwise, both players would play on the same side.";
    EXPECT_EQ(annsView.TournamentParams->NumberOfRounds, bobsView.TournamentParams->NumberOfRounds);
}

// In the first run, the challenger's device loses its connection before it is told that the duel starts. In the second
// run, this happens to the other device.
TEST_F(SocialServerTest, ADuelThatNeverOpenedOnOneSideKeepsNobodyWaitingAndCountsForNothing)
{
    Befriend();
    for (Testing::SocialDevice* lost : {&ann, &bob})
    {
        const auto rules = New<SocialTournamentParams>();
        rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
        rules->NumberOfRounds = 1;
        rules->NumberOfChampions = 5;
        ann->Challenges.CreateChallengeRequest(bob.Id(), rules);
        Advance(0.5);
        int told = 0; // counts the messages about the start: two to Ann, then two to Bob
        http.onSent = [&](const std::string& message, Trouble& trouble)
        {
            if (message.starts_with("< ") && message.find("CHALLENGE_START") != message.npos &&
                (told++ < 2) == (lost == &ann))
                trouble.delay = TimeSpan::FromHours(1);
        };
        bob->Challenges.AcceptChallengeRequest();
        http.onSent = nullptr;
        http.cutOffId = lost->Id();
        StepUntil([&] { return !(*lost)->MessageHandler.IsConnected(); });
        http.cutOffId.clear();
        Advance(10);

        Testing::SocialDevice& other = lost == &ann ? bob : ann;
        EXPECT_FALSE((*lost)->Challenges.HasActiveTournament());
        ASSERT_TRUE(other->Challenges.HasActiveTournament());
        EXPECT_EQ(TournamentOf(other).State(), State::OpponentForfeit);
        other->Challenges.DisposeActiveTournament();
        Advance(1);
        EXPECT_EQ(Standings(other, lost->Id()), std::pair(0, 0));
        reports.clear(); // reports about the failed attempts
    }
}

TEST_F(SocialServerTest, ATournamentOutlastsCutLinesButNotARestartOfTheServer)
{
    const auto cutLines = [&]
    {
        http.reachability = Host::Reachability::None;
        Advance(3);
        http.reachability = Host::Reachability::LocalNetwork;
        Advance(8);
        reports.clear(); // reports about the failed attempts
        ASSERT_TRUE(ann->IsSocialAvailable() && bob->IsSocialAvailable());
    };
    Befriend();
    Challenge(bob.Id());
    for (int step = 0; step < 5; ++step)
        for (Testing::SocialDevice* device : {&ann, &bob})
        {
            cutLines();
            Step(*device);
        }
    cutLines();
    EXPECT_EQ(TournamentOf(ann).State(), State::Ended);
    EXPECT_EQ(TournamentOf(bob).State(), State::Ended);
    EXPECT_EQ(Standings(ann, bob.Id()), std::pair(1, 0));
    EXPECT_EQ(Standings(bob, ann.Id()), std::pair(0, 1));

    for (Testing::SocialDevice* device : {&ann, &bob})
        (*device)->Challenges.DisposeActiveTournament();
    Challenge(bob.Id());
    Step(ann);
    RestartServer();
    Advance(8);
    Step(bob);
    for (Testing::SocialDevice* device : {&ann, &bob})
        EXPECT_EQ(TournamentOf(*device).State(), State::Error);
}

TEST_F(SocialServerTest, WhoeverWaitsHearsThatTheFriendIsGoneAndCanPlayAgain)
{
    const auto forfeitWhileAnnsLineIsCut = [&]
    {
        http.cutOffId = ann.Id();
        Advance(3);
        TournamentOf(bob).ForfeitTournament();
        Advance(1);
        http.cutOffId.clear();
        Advance(8);
        reports.clear(); // reports about the failed attempts
    };
    const std::pair<std::function<void()>, State> departures[] = {
        {[&] { TournamentOf(bob).ForfeitTournament(); }, State::OpponentForfeit},
        {forfeitWhileAnnsLineIsCut, State::OpponentForfeit},
        {[&] { bob->StopConnection(), Advance(61), bob->StartConnection(); }, State::OpponentDisconnect},
        {[&] { Advance(301); }, State::OpponentDisconnect},
    };
    Befriend();
    int wins = 0;
    for (const auto& [depart, heard] : departures)
        for (int stepsTogether = 0; stepsTogether < 3; ++stepsTogether)
        {
            Challenge(bob.Id());
            for (int step = 0; step < stepsTogether; ++step)
            {
                Step(ann);
                Step(bob);
            }
            Step(ann);
            depart();
            Advance(1);
            EXPECT_EQ(TournamentOf(ann).State(), heard) << wins;

            ann->Challenges.DisposeActiveTournament();
            bob->Challenges.DisposeActiveTournament();
            Advance(1);
            EXPECT_EQ(Standings(ann, bob.Id()), std::pair(++wins, 0));
        }
}

TEST_F(SocialServerTest, WhoeverHasToldTheLastResultMayLeaveBeforeTheFriendDoes)
{
    const std::function<void()> departures[] = {
        [&] { TournamentOf(ann).ForfeitTournament(); },
        [&] { ann->StopConnection(), Advance(61), ann->StartConnection(); },
    };
    Befriend();
    int wins = 0;
    for (const auto& depart : departures)
    {
        Challenge(bob.Id());
        for (int step = 0; step < 4; ++step)
        {
            Step(ann);
            Step(bob);
        }
        Step(ann);
        depart();
        Advance(1);
        Step(bob);
        Advance(1);
        EXPECT_EQ(Standings(bob, ann.Id()), std::pair(0, ++wins));
        ann->Challenges.DisposeActiveTournament();
        bob->Challenges.DisposeActiveTournament();
        Advance(1);
        EXPECT_EQ(Standings(ann, bob.Id()), std::pair(wins, 0));
    }
}

TEST_F(SocialServerTest, WhoeverHasWonTheLastBattleMayForgetToGoOn)
{
    const std::function<void()> departures[] = {
        [&] { TournamentOf(ann).ForfeitTournament(); },
        [&] { ann->StopConnection(), Advance(61), ann->StartConnection(); },
        [&] { Advance(301); },
    };
    Befriend();
    int wins = 0;
    for (const auto& depart : departures)
    {
        Challenge(bob.Id());
        for (int step = 0; step < 4; ++step)
        {
            Step(ann);
            Step(bob);
        }
        Step(bob); // Bob has lost and sends this result.
        depart();
        ann->Challenges.DisposeActiveTournament();
        bob->Challenges.DisposeActiveTournament();
        Advance(1);
        EXPECT_EQ(Standings(ann, bob.Id()), std::pair(++wins, 0));
        EXPECT_EQ(Standings(bob, ann.Id()), std::pair(0, wins));
    }
}

TEST_F(SocialServerTest, AFriendsChampionThatThisVersionDoesNotKnowEndsTheTournament)
{
    server->trouble.changesFrame = [](std::string& frame)
    {
        if (const size_t name = frame.find("EmpireRanger"); name != std::string::npos)
            frame.replace(name, 6, "Lunar");
    };
    Befriend();
    Challenge(bob.Id());
    Step(ann);
    Step(bob);
    Step(ann);
    const Ref<ArmySchema> army = ArmyOf("EmpireRanger");
    army->Champions.Add(ArmyOf("EmpireKnight")->Champions[0]);
    army->Champions[1]->PositionX = 1;
    TournamentOf(bob).FinishArmyPlacement(army);
    Advance(1);
    EXPECT_EQ(TournamentOf(ann).State(), State::Error) << "Both must fight the same battle.";
}

TEST_F(SocialServerTest, ReportsAtTheWrongTimeCountForNothingAndTheBattleDecidesBetweenTwoWinners)
{
    const Ref<ArmySchema> army = ArmyOf("EmpireKnight");
    for (const char* another : {"ForestPriest", "LightKnight"})
    {
        army->Champions.Add(ArmyOf(another)->Champions[0]);
        army->Champions.back()->PositionX = static_cast<int>(army->Champions.size());
    }
    Befriend();
    Challenge(bob.Id());
    for (const MessageTypes type : {MessageTypes::TournamentRoundDone, MessageTypes::TournamentPlacementDone,
             MessageTypes::ChallengeRequestAccept, MessageTypes::TournamentEndNotif})
    {
        SocialMessage early(type, ann.Id(), bob.Id());
        early.BattleResult = SocialBattleResult::Victory;
        early.Formation = ArmyOf("EmpireKnight");
        for (int repeated = 0; repeated < 3; ++repeated)
            ann->MessageHandler.SendMessage(early);
    }
    Advance(1);
    EXPECT_EQ(TournamentOf(bob).State(), State::ChampionPoolRandomization);

    for (int round = 0; round < 2; ++round)
        for (const bool isBattle : {false, false, true})
            for (Testing::SocialDevice* device : {&ann, &bob})
            {
                auto& tournament = TournamentOf(*device);
                if (isBattle)
                    tournament.FinishBattle(BattleResult::Won);
                else if (tournament.State() == State::Placement)
                    tournament.FinishArmyPlacement(device == &ann ? army : ArmyOf("EmpireRanger"));
                else if (tournament.State() == State::ChampionPoolRandomization)
                    tournament.FinishChampionPoolSelection();
                Advance(0.3);
            }
    EXPECT_EQ(Standings(ann, bob.Id()), std::pair(1, 0));
    EXPECT_EQ(Standings(bob, ann.Id()), std::pair(0, 1));
}

TEST_F(SocialServerTest, NobodyWinsABattleThatTakesLongerThanDevicesShowIt)
{
    const Ref<ArmySchema> army = ArmyOf("LightKnight");
    for (const char* another : {"LightPriest", "ForestPriest"})
    {
        army->Champions.Add(ArmyOf(another)->Champions[0]);
        army->Champions.back()->PositionX = static_cast<int>(army->Champions.size());
    }
    Befriend();
    Challenge(bob.Id(), "BalancedFriendlyChallenge", 1);
    for (Testing::SocialDevice* device : {&ann, &bob})
        Step(*device);
    for (Testing::SocialDevice* device : {&ann, &bob})
        TournamentOf(*device).FinishArmyPlacement(army);
    Advance(0.5);
    for (Testing::SocialDevice* device : {&ann, &bob})
        TournamentOf(*device).FinishBattle(BattleResult::Won);
    Advance(0.5);
    EXPECT_EQ(TournamentOf(ann).State(), State::Placement) << "the round is played again";
    EXPECT_EQ(Standings(ann, bob.Id()), std::pair(0, 0));
    EXPECT_EQ(Standings(bob, ann.Id()), std::pair(0, 0));
}

TEST_F(SocialServerTest, ATournamentThatBothForgetHasNoWinner)
{
    Befriend();
    Challenge(bob.Id());
    Advance((Challenges::DraftTime + TimeSpan::FromMinutes(1)).TotalSeconds());
    EXPECT_EQ(TournamentOf(ann).State(), State::Error);
    EXPECT_EQ(TournamentOf(bob).State(), State::Error);
    EXPECT_EQ(Standings(bob, ann.Id()), std::pair(0, 0));
}

TEST_F(SocialServerTest, AnArmyThatNobodyCanHaveNeverReachesTheFriendAndLoses)
{
    const std::pair<const char*, std::function<void(ArmySchema&)>> cases[] = {
        {"an unknown champion", [](ArmySchema& army) { army.Champions[0]->Id = "Nobody"; }},
        {"too high a level", [](ArmySchema& army) { army.Champions[0]->Level = 50; }},
        {"too strong a hero", [](ArmySchema& army) { army.Hero->Level = 15; }},
        {"the other half", [](ArmySchema& army) { army.Champions[0]->PositionY = 4; }},
        {"the same champion twice",
            [](ArmySchema& army)
            {
                army.Champions.Add(Clone(army.Champions[0]));
                army.Champions[1]->PositionX = 1;
            }},
        {"an artifact",
            [](ArmySchema& army)
            {
                army.Artifacts.Add(New<ArtifactSchema>());
                army.Artifacts[0]->Id = "Whetstone";
                army.Artifacts[0]->Count = 3;
            }},
    };
    Befriend();
    int wins = 0;
    for (const auto& [reason, change] : cases)
    {
        Challenge(bob.Id());
        Step(ann);
        Step(bob);
        Step(ann);
        const Ref<ArmySchema> army = ArmyOf("EmpireRanger");
        change(*army);
        TournamentOf(bob).FinishArmyPlacement(army);
        Advance(1);
        EXPECT_EQ(TournamentOf(ann).State(), State::OpponentDisconnect) << reason;
        EXPECT_EQ(TournamentOf(bob).State(), State::Error) << reason;
        ann->Challenges.DisposeActiveTournament();
        bob->Challenges.DisposeActiveTournament();
        Advance(1);
        EXPECT_EQ(Standings(ann, bob.Id()), std::pair(++wins, 0)) << reason;
    }
}

TEST_F(SocialServerTest, AfterARefusalAFriendCannotChallengeForAWhileWhateverTheOtherGameDoes)
{
    Befriend();
    int seen = 0;
    const Subscription challenges = bob->Challenges.OnReceivedChallengeRequest.Subscribe([&] { ++seen; });
    const auto challenge = [&]
    {
        const auto rules = New<SocialTournamentParams>();
        rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
        rules->NumberOfRounds = rules->NumberOfChampions = 1;
        ann->Challenges.CreateChallengeRequest(bob.Id(), rules);
        Advance(1);
    };
    challenge();
    bob->Challenges.DenyChallengeRequest();
    Advance(1);
    for (int again = 0; again < 10; ++again)
        challenge();
    EXPECT_EQ(seen, 1);
    EXPECT_FALSE(bob->Challenges.HasPendingChallengeRequest());
    EXPECT_FALSE(ann->Challenges.HasPendingChallengeRequest()) << "Ann is told that the challenge was refused.";

    Advance(115);
    for (int again = 0; again < 10; ++again)
    {
        challenge();
        ann->Challenges.EndPendingChallenge();
        Advance(1);
    }
    EXPECT_EQ(seen, 4) << "Withdrawn challenges also count toward the limit.";
}

TEST_F(SocialServerTest, AChallengeThatCouldEndWithoutAWinnerNeverArrives)
{
    Befriend();
    const auto rules = New<SocialTournamentParams>();
    rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
    rules->NumberOfRounds = 2;
    rules->NumberOfChampions = 5;
    ann->Challenges.CreateChallengeRequest(bob.Id(), rules);
    Advance(1);
    EXPECT_FALSE(ann->Challenges.HasPendingChallengeRequest() || bob->Challenges.HasPendingChallengeRequest());
}

TEST_F(SocialServerTest, AStrangersChallengeNeverArrives)
{
    std::optional<ErrorMessageType> error;
    ann->Challenges.OnError.Add([&](std::optional<ErrorMessageType> reason) { error = reason; });
    const auto rules = New<SocialTournamentParams>();
    rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
    rules->NumberOfRounds = rules->NumberOfChampions = 1;
    ann->Challenges.CreateChallengeRequest(bob.Id(), rules);
    Advance(1);
    EXPECT_EQ(error, ErrorMessageType::TournamentInvalidOpponent);
    EXPECT_FALSE(bob->Challenges.HasPendingChallengeRequest());
}

}

}
