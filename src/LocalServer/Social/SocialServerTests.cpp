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

    void Befriend() { Befriend(ann, bob); }

    void Befriend(Testing::SocialDevice& one, Testing::SocialDevice& other)
    {
        one->Friends.CreateFriendshipRequest(other.Id());
        Advance(1);
        other->Friends.AcceptRequest(one.Id());
        Advance(2);
    }

    // Returns whether Ann's friend request reaches Bob.
    bool CanAnnAskBob()
    {
        Advance(1);
        ann->Friends.CreateFriendshipRequest(bob.Id());
        Advance(1);
        return !bob->Friends.GetIncomingRequests().empty();
    }

    // Makes the most skilled invented player a friend of Ann.
    const InventedPlayer& BefriendInventedPlayer()
    {
        const InventedPlayer& player =
            *std::ranges::max_element(server->Feature<InventedPlayers>().all, {}, &InventedPlayer::skill);
        ann->Friends.CreateFriendshipRequest(player.socialId);
        Advance(7);
        return player;
    }

    static Ref<SocialTournamentParams> MakeRules(int rounds, int champions = 5)
    {
        const auto rules = New<SocialTournamentParams>();
        rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
        rules->NumberOfRounds = rounds;
        rules->NumberOfChampions = champions;
        return rules;
    }

    void ChallengeBob()
    {
        ann->Challenges.CreateChallengeRequest(bob.Id(), MakeRules(/*rounds=*/1));
        Advance(1);
    }

    // Ann challenges Bob, who accepts.
    void StartTournament(int rounds = 3)
    {
        ann->Challenges.CreateChallengeRequest(bob.Id(), MakeRules(rounds));
        Advance(1.5);
        bob->Challenges.AcceptChallengeRequest();
        Advance(0.5);
    }

    static auto& TournamentOf(Testing::SocialDevice& device) { return *device->Challenges.GetActiveTournament(); }

    // Returns an army whose champions stand side by side. In friendly challenges, all armies have these levels.
    static Ref<ArmySchema> ArmyOf(const std::vector<std::string>& champions)
    {
        const auto army = New<ArmySchema>();
        army->Hero = New<HeroSchema>();
        army->Hero->Id = "EmpireHero";
        army->Hero->Level = 5;
        for (const std::string& id : champions)
        {
            const auto champion = New<ChampionSchema>();
            champion->Id = id;
            champion->Level = 10;
            champion->PositionX = static_cast<int>(army->Champions.size());
            champion->PositionY = 0;
            army->Champions.Add(champion);
        }
        return army;
    }

    // Finishes the current step of the tournament on one device. Ann wins all battles.
    void FinishStep(Testing::SocialDevice& device)
    {
        auto& tournament = TournamentOf(device);
        if (tournament.State() == State::ChampionPoolRandomization)
            tournament.FinishChampionPoolSelection();
        else if (tournament.State() == State::Placement)
            tournament.FinishArmyPlacement(ArmyOf({&device == &ann ? "EmpireKnight" : "EmpireRanger"}));
        else
            tournament.FinishBattle(&device == &ann ? BattleResult::Won : BattleResult::Lost);
        Advance(0.3);
    }

    // Ann wins a tournament of three rounds in five steps: the draft, and a placement and a battle in each of two
    // rounds.
    static constexpr int StepsOfTournament = 5;

    // Finishes steps on both devices.
    void FinishSteps(int count)
    {
        for (int step = 0; step < count; ++step)
        {
            FinishStep(ann);
            FinishStep(bob);
        }
    }

    void FinishDraft() { FinishSteps(1); }
    void PlayUntilLastBattle() { FinishSteps(StepsOfTournament - 1); }
    void PlayToTheEnd() { FinishSteps(StepsOfTournament); }

    void CloseTournaments()
    {
        ann->Challenges.DisposeActiveTournament();
        bob->Challenges.DisposeActiveTournament();
        Advance(1);
    }

    static std::pair<int, int> WinsAndDefeats(Testing::SocialDevice& device, const std::string& friendId)
    {
        const auto standings = device->Friends.GetTotalBattleStandings(friendId);
        return {standings->WinCount, standings->DefeatCount};
    }

    // Returns the army from which both players choose their champions.
    auto DealArmy(const SocialTournamentParams& rules)
    {
        const auto& catalogs = server->Catalogs();
        Tovrask::FixedPoint::Random sharedRandom(Logic::GetSharedSeed(rules));
        return Logic::DealArmy(catalogs,
            *catalogs.FriendlyChallengeCatalog->GetEntry(rules.FriendlyChallengeId)->armyDraftConfig,
            Logic::GetSharedStamina(rules, catalogs, server->Feature<ServerTables>()), sharedRandom);
    }

    // Expects an army of dealt champions that are not too tired. The battle costs each of them one point of stamina.
    static void ExpectDealtArmy(const ArmySchema& army, const Tovrask::Bravadon::Data::ArmyCollectionData& dealt)
    {
        EXPECT_EQ(army.Hero->Level, dealt.Heroes[0]->Level);
        for (const Ref<ChampionSchema>& placed : army.Champions)
        {
            const auto own =
                std::ranges::find(dealt.Champions, placed->Id, [](const auto& champion) { return champion->Id; });
            ASSERT_NE(own, dealt.Champions.end()) << placed->Id;
            EXPECT_EQ(placed->Level, (*own)->Level);
            EXPECT_GE(--(*own)->StaminaData->Current, 0) << placed->Id << " is too tired.";
        }
    }

    // Bob accepts Ann's challenge, but the server's messages about the start do not arrive at this device.
    void AcceptWithoutStartMessagesTo(const Testing::SocialDevice& device)
    {
        int startMessages = 0; // The server sends two of these messages to Ann, then two to Bob.
        http.onSent = [&](const std::string& message, Trouble& trouble)
        {
            const bool isAboutStart = message.starts_with("< ") && message.find("CHALLENGE_START") != message.npos;
            if (!isAboutStart)
                return;

            const Testing::SocialDevice& receiver = startMessages < 2 ? ann : bob;
            ++startMessages;
            if (&receiver == &device)
                trouble.delay = TimeSpan::FromHours(1); // The message is lost.
        };
        bob->Challenges.AcceptChallengeRequest();
        http.onSent = nullptr;
    }

    // Cuts the device's connection until the device has noticed this. Then the device connects again.
    void InterruptConnection(Testing::SocialDevice& device)
    {
        http.cutOffId = device.Id();
        StepUntil([&] { return !device->MessageHandler.IsConnected(); });
        http.cutOffId.clear();
        Advance(10);
        reports.clear(); // reports about the failed attempts
    }

    // Both devices lose their connection for three seconds, and connect again.
    void InterruptBothConnections()
    {
        http.reachability = Host::Reachability::None;
        Advance(3);
        http.reachability = Host::Reachability::LocalNetwork;
        Advance(8);
        reports.clear(); // reports about the failed attempts
        ASSERT_TRUE(ann->IsSocialAvailable() && bob->IsSocialAvailable());
    }

    void LetBobForfeitWhileAnnIsDisconnected()
    {
        http.cutOffId = ann.Id();
        Advance(3);
        TournamentOf(bob).ForfeitTournament();
        Advance(1);
        http.cutOffId.clear();
        Advance(8);
        reports.clear(); // reports about the failed attempts
    }

    // Disconnects the device for longer than the server waits for a player.
    void Disconnect(Testing::SocialDevice& device)
    {
        device->StopConnection();
        Advance(Challenges::ReturnTime.TotalSeconds() + 1);
        device->StartConnection();
    }

    void WaitBeyondAllTimeLimits() { Advance(5 * 60); }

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

TEST_F(SocialServerTest, PlayersAreFoundByName)
{
    ASSERT_TRUE(ann->IsSocialAvailable());
    EXPECT_EQ(Get(ann->Friends.SearchUsers("bOb")).Response.front()->SocialId, bob.Id())
        << "Capital and small letters are the same.";
    EXPECT_TRUE(Get(ann->Friends.SearchUsers("<b>nobody/%")).Response.empty()) << "Special characters cause no error.";
}

TEST_F(SocialServerTest, FriendsStayFriendsAfterARestartOfTheServer)
{
    Befriend();
    EXPECT_EQ(ann->Friends.CountOnlineFriends(), 1);
    EXPECT_EQ(bob->Friends.CountOnlineFriends(), 1);
    RestartServer();
    Advance(3); // Both devices connect again.
    EXPECT_EQ(ann->Friends.CountOnlineFriends(), 1);
    EXPECT_EQ(bob->Friends.CountOnlineFriends(), 1);
}

TEST_F(SocialServerTest, DisconnectedFriendsAreShownAsOffline)
{
    Befriend();
    bob->StopConnection();
    Advance(2);
    EXPECT_EQ(ann->Friends.GetFriendsList().size(), 1u);
    EXPECT_EQ(ann->Friends.CountOnlineFriends(), 0);
}

TEST_F(SocialServerTest, FriendsSeeTheProfileFromTheLastBackup)
{
    namespace Storage = Tovrask::Bravadon::Storage;
    const auto player = New<Storage::PlayerUserDocument>();
    player->LastAppVersion = "1.9.0";
    player->User = New<Storage::UserDocument>();
    player->User->Name = "Robert";
    player->User->FlagShortCode = "DE";
    for (const char* id : {"AvatarEmpire", "AvatarUndead"})
    {
        const auto avatar = New<Storage::AvatarDocument>();
        avatar->Id = id;
        player->UnlockedAvatars.Add(avatar);
    }
    player->UnlockedAvatars.back()->IsEquipped = true;
    player->Champions["EmpireKnight"] = New<Storage::CharacterDocument>();
    const auto backup = New<UserStateSchemaRequest>();
    backup->PlayerUserDocument = player;
    server->Feature<PlayerRoutes>().OnStored.Raise("Bob", backup); // The server has received a backup from Bob's game.

    Befriend();
    const Ref<SocialUserData> profile = ann->Friends.GetFriendProfile(bob.Id());
    EXPECT_EQ(profile->Name(), "Robert");
    EXPECT_EQ(profile->CountryCode(), "DE");
    EXPECT_EQ(profile->AvatarId(), "AvatarUndead") << "Bob owns two avatars and wears this one.";
    EXPECT_EQ(profile->ProfileData->AppVersion, "1.9.0");
    EXPECT_EQ(profile->ProfileData->GameProgress->UnlockedChampions, 1);
}

TEST_F(SocialServerTest, AFriendReturnsIfTheRemovalIsLost)
{
    Befriend();
    http.reachability = Host::Reachability::None;
    ann->Friends.RemoveFriend(bob.Id(), /*blockUser=*/false);
    EXPECT_TRUE(ann->Friends.GetFriendsList().empty());
    Advance(3); // The removal does not reach the server.
    http.reachability = Host::Reachability::LocalNetwork;
    Advance(8);
    EXPECT_EQ(ann->Friends.GetFriendsList().size(), 1u);
    EXPECT_EQ(bob->Friends.GetFriendsList().size(), 1u);
    reports.clear(); // expected reports about the failed attempts
}

TEST_F(SocialServerTest, ABlockedPlayerCannotSendFriendRequests)
{
    Befriend();
    bob->Friends.RemoveFriend(ann.Id(), /*blockUser=*/true);
    EXPECT_FALSE(CanAnnAskBob());
    EXPECT_TRUE(ann->Friends.GetFriendsList().empty());

    bob->Friends.UnblockUser(ann.Id());
    EXPECT_TRUE(CanAnnAskBob());
}

TEST_F(SocialServerTest, PlayersCanTurnOffFriendRequests)
{
    bob->SocialUser.SetAllowFriendRequests(false);
    EXPECT_FALSE(CanAnnAskBob());
    bob->SocialUser.SetAllowFriendRequests(true);
    EXPECT_TRUE(CanAnnAskBob());
}

TEST_F(SocialServerTest, APlayerCannotUseTheDataOfAnother)
{
    const std::string bobsData = "rest/social/" + bob.Id() + "/data";
    const std::string bobsMessages = "ws/social/" + bob.Id();
    // Ann can sign for Bob, but each device has its own secret address, and Ann only knows hers.
    for (const std::string& signer : {ann.Id(), bob.Id()})
    {
        SCOPED_TRACE(signer == ann.Id() ? "signed for Ann" : "signed for Bob");
        EXPECT_EQ(server->routes.AnswerTo("GET", Signed(ann, bobsData, signer), "").status, 403);
        EXPECT_FALSE(server->routes.Connect(Signed(ann, bobsMessages, signer), std::make_shared<Line>()));
    }
    EXPECT_EQ(server->routes.AnswerTo("GET", Signed(bob, bobsData, bob.Id()), "").status, 200);
}

TEST_F(SocialServerTest, InvalidMessagesGetAnError)
{
    const auto line = std::make_shared<Line>();
    ASSERT_TRUE(server->routes.Connect(Signed(ann, "ws/social/" + ann.Id(), ann.Id()), line));
    std::string answer;
    line->OnSaid.Add([&](const std::string& frame) { answer = frame; });

    const std::string longText(100'000, 'x');
    const std::pair<const char*, std::string> cases[] = {
        {"a friend request in the name of another player",
            Format(R"({{"sMT": "FRIEND_REQUEST", "tSId": "{0}", "fSId": "{1}"}})", ann.Id(), bob.Id())},
        {"incomplete JSON", "{"},
        {"an unknown type", R"({"sMT": "NEW"})"},
        {"too many nested lists", std::string(100'000, '[')},
        {"a text that is too long",
            Format(R"({{"sMT": "ACTIVITY_UPDATE", "fSId": "{0}", "sAD": {{"a": "{1}"}}}})", ann.Id(), longText)},
    };
    for (const auto& [name, frame] : cases)
    {
        answer.clear();
        line->OnHeard.Raise(frame);
        EXPECT_NE(answer.find("SERVER_ERROR"), std::string::npos) << name;
    }
    Advance(5);
    EXPECT_TRUE(bob->Friends.GetOutgoingRequests().empty()) << "Ann cannot send a request in Bob's name.";
    EXPECT_TRUE(line->IsOpen()) << "A closed device would connect again and close the connection of a newer one.";
}

TEST_F(SocialServerTest, AnInventedPlayerAcceptsAFriendRequest)
{
    const InventedPlayer& stranger = BefriendInventedPlayer();
    ASSERT_EQ(ann->Friends.CountOnlineFriends(), 1);
    EXPECT_EQ(ann->Friends.GetFriendProfile(stranger.socialId)->AvatarId(), stranger.avatarId);
}

// In this challenge, both players get the same champions. Each battle costs stamina, so that champions become tired in
// a long tournament with large armies.
TEST_F(SocialServerTest, AnInventedPlayerFightsWithTheDealtChampions)
{
    const InventedPlayer& opponent = BefriendInventedPlayer();
    const int rounds = 5;
    const int champions = 9;
    const auto challenge = MakeRules(rounds, champions);
    challenge->FriendlyChallengeId = "DraftFriendlyChallenge";
    ann->Challenges.CreateChallengeRequest(opponent.socialId, challenge);
    Advance(2);
    ASSERT_TRUE(ann->Challenges.HasActiveTournament());
    auto& tournament = TournamentOf(ann);
    const auto dealt = DealArmy(*tournament.GetChallengeData()->TournamentParams);

    std::vector<Ref<ArmySchema>> opponentsArmies; // one for each battle
    const Subscription starts =
        tournament.OnRoundStart([&](const Ref<ArmySchema>& army) { opponentsArmies.push_back(Clone(army)); });
    FinishStep(ann); // the draft
    using enum BattleResult;
    for (const BattleResult result : {Won, Lost, Won, Lost, Won})
    {
        FinishStep(ann); // the placement
        tournament.FinishBattle(result);
        Advance(0.3);
    }
    EXPECT_EQ(tournament.State(), State::Ended);
    EXPECT_EQ(WinsAndDefeats(ann, opponent.socialId), std::pair(1, 0));

    EXPECT_EQ(opponentsArmies.size(), rounds);
    for (const Ref<ArmySchema>& army : opponentsArmies)
    {
        EXPECT_EQ(army->Champions.size(), champions);
        ExpectDealtArmy(*army, *dealt);
    }
}

TEST_F(SocialServerTest, FriendsPlayATournament)
{
    Befriend();
    StartTournament();
    std::string opponentOfAnn;
    const Subscription battles =
        TournamentOf(ann).OnRoundStart([&](const Ref<ArmySchema>& army) { opponentOfAnn = army->Champions[0]->Id; });
    // After each battle, Ann's device reports a victory, and Bob's device a defeat.
    for (int step = 0; step < StepsOfTournament; ++step) // Ann and Bob take turns at being the first.
    {
        FinishStep(step % 2 == 0 ? ann : bob);
        FinishStep(step % 2 == 0 ? bob : ann);
    }
    EXPECT_EQ(opponentOfAnn, "EmpireRanger") << "This is the only champion in Bob's army.";
    EXPECT_EQ(TournamentOf(ann).State(), State::Ended);
    EXPECT_EQ(TournamentOf(bob).State(), State::Ended);
    EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(1, 0)) << "Ann has won all battles.";
    EXPECT_EQ(WinsAndDefeats(bob, ann.Id()), std::pair(0, 1));
}

TEST_F(SocialServerTest, FriendsMayChallengeEachOtherAtOnce)
{
    Befriend();
    int errors = 0;
    Subscriptions watches;
    for (Testing::SocialDevice* device : {&ann, &bob})
        watches.push_back((*device)->Challenges.OnError.Subscribe([&] { ++errors; }));
    ann->Challenges.CreateChallengeRequest(bob.Id(), MakeRules(/*rounds=*/1));
    bob->Challenges.CreateChallengeRequest(ann.Id(), MakeRules(/*rounds=*/3));
    Advance(1);
    EXPECT_EQ(errors, 0);
    ASSERT_TRUE(ann->Challenges.HasActiveTournament() && bob->Challenges.HasActiveTournament());
    const SocialChallengeData& annsView = *TournamentOf(ann).GetChallengeData();
    const SocialChallengeData& bobsView = *TournamentOf(bob).GetChallengeData();
    EXPECT_EQ(annsView.InitiatorSocialId, bobsView.InitiatorSocialId)
        << "Otherwise, both players would play on the same side.";
    EXPECT_EQ(annsView.TournamentParams->NumberOfRounds, bobsView.TournamentParams->NumberOfRounds);
}

TEST_F(SocialServerTest, AReplacedChallengeStartsNoTournament)
{
    Testing::SocialDevice cid(*server, "Cid");
    Befriend();
    Befriend(ann, cid);
    // Cid's challenge reaches Ann's device after she has challenged Bob, and replaces her own challenge there.
    cid->Challenges.CreateChallengeRequest(ann.Id(), MakeRules(/*rounds=*/1));
    ann->Challenges.CreateChallengeRequest(bob.Id(), MakeRules(/*rounds=*/1));
    Advance(1);
    ASSERT_EQ(ann->Challenges.GetPendingChallengeRequest()->InitiatorSocialId, cid.Id());

    bob->Challenges.AcceptChallengeRequest();
    Advance(1);
    EXPECT_FALSE(ann->Challenges.HasActiveTournament()) << "Ann's device would start it with Cid as the opponent.";
    EXPECT_EQ(TournamentOf(bob).State(), State::OpponentForfeit) << "Bob must not wait.";
}

// In the first run, Ann's device loses its connection before the messages about the start arrive. In the second run,
// this happens to Bob's device.
TEST_F(SocialServerTest, ATournamentMustStartOnBothDevices)
{
    Befriend();
    for (const bool isAnnDisconnected : {true, false})
    {
        Testing::SocialDevice& disconnected = isAnnDisconnected ? ann : bob;
        Testing::SocialDevice& other = isAnnDisconnected ? bob : ann;
        ChallengeBob();
        AcceptWithoutStartMessagesTo(disconnected);
        InterruptConnection(disconnected);
        EXPECT_FALSE(disconnected->Challenges.HasActiveTournament());
        ASSERT_TRUE(other->Challenges.HasActiveTournament());
        EXPECT_EQ(TournamentOf(other).State(), State::OpponentForfeit) << "The other player must not wait.";

        other->Challenges.DisposeActiveTournament();
        Advance(1);
        EXPECT_EQ(WinsAndDefeats(other, disconnected.Id()), std::pair(0, 0)) << "The tournament does not count.";
    }
}

TEST_F(SocialServerTest, ATournamentGoesOnAfterLostConnections)
{
    Befriend();
    StartTournament();
    for (int step = 0; step < StepsOfTournament; ++step)
    {
        InterruptBothConnections();
        FinishStep(ann);
        InterruptBothConnections();
        FinishStep(bob);
    }
    InterruptBothConnections();
    EXPECT_EQ(TournamentOf(ann).State(), State::Ended);
    EXPECT_EQ(TournamentOf(bob).State(), State::Ended);
    EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(1, 0)) << "Ann has won all battles.";
    EXPECT_EQ(WinsAndDefeats(bob, ann.Id()), std::pair(0, 1));
}

TEST_F(SocialServerTest, ARestartOfTheServerEndsATournament)
{
    Befriend();
    StartTournament();
    FinishStep(ann);
    RestartServer();
    Advance(8); // Both devices connect again.
    FinishStep(bob);
    EXPECT_EQ(TournamentOf(ann).State(), State::Error);
    EXPECT_EQ(TournamentOf(bob).State(), State::Error);
}

TEST_F(SocialServerTest, AWaitingPlayerWinsIfTheFriendLeaves)
{
    const std::tuple<const char*, std::function<void()>, State> cases[] = {
        {"Bob forfeits", [&] { TournamentOf(bob).ForfeitTournament(); }, State::OpponentForfeit},
        {"Bob forfeits while Ann is disconnected", [&] { LetBobForfeitWhileAnnIsDisconnected(); },
            State::OpponentForfeit},
        {"Bob is disconnected", [&] { Disconnect(bob); }, State::OpponentDisconnect},
        {"Bob does nothing", [&] { WaitBeyondAllTimeLimits(); }, State::OpponentDisconnect},
    };
    Befriend();
    int wins = 0;
    for (const auto& [name, leave, expectedState] : cases)
        for (int finishedSteps = 0; finishedSteps < 3; ++finishedSteps) // in the draft, the placement and the battle
        {
            StartTournament();
            FinishSteps(finishedSteps);
            FinishStep(ann); // Now Ann waits for Bob.
            leave();
            Advance(1);
            EXPECT_EQ(TournamentOf(ann).State(), expectedState) << name << " after " << finishedSteps << " steps";

            CloseTournaments();
            ++wins;
            EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(wins, 0));
        }
}

TEST_F(SocialServerTest, TheWinnerMayLeaveAfterSendingTheLastResult)
{
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"Ann forfeits", [&] { TournamentOf(ann).ForfeitTournament(); }},
        {"Ann is disconnected", [&] { Disconnect(ann); }},
    };
    Befriend();
    int wins = 0;
    for (const auto& [name, leave] : cases)
    {
        StartTournament();
        PlayUntilLastBattle();
        FinishStep(ann); // Ann sends her second victory.
        leave();
        Advance(1);
        FinishStep(bob);
        Advance(1);
        ++wins;
        EXPECT_EQ(WinsAndDefeats(bob, ann.Id()), std::pair(0, wins)) << name;
        CloseTournaments();
        EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(wins, 0)) << name;
    }
}

TEST_F(SocialServerTest, TheResultOfTheLoserDecidesTheTournament)
{
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"Ann forfeits", [&] { TournamentOf(ann).ForfeitTournament(); }},
        {"Ann is disconnected", [&] { Disconnect(ann); }},
        {"Ann does nothing", [&] { WaitBeyondAllTimeLimits(); }},
    };
    Befriend();
    int wins = 0;
    for (const auto& [name, leave] : cases)
    {
        StartTournament();
        PlayUntilLastBattle();
        FinishStep(bob); // Bob sends his second defeat. Ann never sends her result.
        leave();
        CloseTournaments();
        ++wins;
        EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(wins, 0)) << name;
        EXPECT_EQ(WinsAndDefeats(bob, ann.Id()), std::pair(0, wins)) << name;
    }
}

TEST_F(SocialServerTest, AnUnknownChampionEndsTheTournament)
{
    // In Bob's army, Ann's device receives a champion that its version of the game does not have.
    server->trouble.changesFrame = [](std::string& frame)
    {
        if (const size_t name = frame.find("EmpireRanger"); name != std::string::npos)
            frame.replace(name, std::string("Empire").size(), "Lunar");
    };
    Befriend();
    StartTournament();
    FinishDraft();
    FinishStep(ann);
    TournamentOf(bob).FinishArmyPlacement(ArmyOf({"EmpireRanger", "EmpireKnight"}));
    Advance(1);
    EXPECT_EQ(TournamentOf(ann).State(), State::Error)
        << "Without this champion, the devices would show different battles.";
}

TEST_F(SocialServerTest, EarlyReportsAreIgnored)
{
    Befriend();
    StartTournament();
    for (const MessageTypes type : {MessageTypes::TournamentRoundDone, MessageTypes::TournamentPlacementDone,
             MessageTypes::ChallengeRequestAccept, MessageTypes::TournamentEndNotif})
    {
        SocialMessage early(type, ann.Id(), bob.Id());
        early.BattleResult = SocialBattleResult::Victory;
        early.Formation = ArmyOf({"EmpireKnight"});
        for (int repetition = 0; repetition < 3; ++repetition)
            ann->MessageHandler.SendMessage(early);
    }
    Advance(1);
    EXPECT_EQ(TournamentOf(bob).State(), State::ChampionPoolRandomization) << "The tournament is still in its draft.";
    PlayToTheEnd();
    EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(1, 0)) << "Ann has won all battles.";
}

TEST_F(SocialServerTest, TheServerDecidesBetweenTwoWinners)
{
    Befriend();
    StartTournament();
    FinishDraft();
    for (int round = 0; round < 2; ++round)
    {
        TournamentOf(ann).FinishArmyPlacement(ArmyOf({"EmpireKnight", "ForestPriest", "LightKnight"}));
        TournamentOf(bob).FinishArmyPlacement(ArmyOf({"EmpireRanger"}));
        Advance(0.3);
        TournamentOf(ann).FinishBattle(BattleResult::Won); // Both devices claim the victory.
        TournamentOf(bob).FinishBattle(BattleResult::Won);
        Advance(0.3);
    }
    EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(1, 0)) << "Ann has the stronger army.";
    EXPECT_EQ(WinsAndDefeats(bob, ann.Id()), std::pair(0, 1));
}

TEST_F(SocialServerTest, ABattleWithoutAWinnerIsPlayedAgain)
{
    // If both players have this army, the battle has no winner within the time limit.
    const Ref<ArmySchema> armyWithManyPriests = ArmyOf({"LightKnight", "LightPriest", "ForestPriest"});
    Befriend();
    StartTournament(/*rounds=*/1);
    FinishDraft();
    TournamentOf(ann).FinishArmyPlacement(armyWithManyPriests);
    TournamentOf(bob).FinishArmyPlacement(armyWithManyPriests);
    Advance(0.5);
    TournamentOf(ann).FinishBattle(BattleResult::Won); // Both devices claim the victory, so the server decides.
    TournamentOf(bob).FinishBattle(BattleResult::Won);
    Advance(0.5);
    EXPECT_EQ(TournamentOf(ann).State(), State::Placement);
    EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(0, 0));
    EXPECT_EQ(WinsAndDefeats(bob, ann.Id()), std::pair(0, 0));
}

TEST_F(SocialServerTest, AnAbandonedTournamentHasNoWinner)
{
    Befriend();
    StartTournament();
    Advance((Challenges::DraftTime + TimeSpan::FromMinutes(1)).TotalSeconds()); // Neither player finishes the draft.
    EXPECT_EQ(TournamentOf(ann).State(), State::Error);
    EXPECT_EQ(TournamentOf(bob).State(), State::Error);
    EXPECT_EQ(WinsAndDefeats(bob, ann.Id()), std::pair(0, 0));
}

TEST_F(SocialServerTest, AnInvalidArmyLosesTheTournament)
{
    const std::pair<const char*, std::function<void(ArmySchema&)>> cases[] = {
        {"an unknown champion", [](ArmySchema& army) { army.Champions[0]->Id = "Nobody"; }},
        {"too high a level", [](ArmySchema& army) { army.Champions[0]->Level = 50; }},
        {"too strong a hero", [](ArmySchema& army) { army.Hero->Level = 15; }},
        {"a place in the other half", [](ArmySchema& army) { army.Champions[0]->PositionY = 4; }},
        {"the same champion twice",
            [](ArmySchema& army)
            {
                army.Champions.Add(Clone(army.Champions[0]));
                army.Champions[1]->PositionX = 1;
            }},
        {"an artifact, although these tournaments give none",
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
        StartTournament();
        FinishDraft();
        FinishStep(ann);
        const Ref<ArmySchema> army = ArmyOf({"EmpireRanger"});
        change(*army);
        TournamentOf(bob).FinishArmyPlacement(army);
        Advance(1);
        EXPECT_EQ(TournamentOf(ann).State(), State::OpponentDisconnect) << reason;
        EXPECT_EQ(TournamentOf(bob).State(), State::Error) << reason;
        CloseTournaments();
        ++wins;
        EXPECT_EQ(WinsAndDefeats(ann, bob.Id()), std::pair(wins, 0)) << reason;
    }
}

TEST_F(SocialServerTest, ARefusedFriendCannotChallengeForTwoMinutes)
{
    Befriend();
    int challenges = 0;
    const Subscription subscription = bob->Challenges.OnReceivedChallengeRequest.Subscribe([&] { ++challenges; });
    ChallengeBob();
    bob->Challenges.DenyChallengeRequest();
    Advance(1);
    for (int second = 1; second <= 10; ++second)
        ChallengeBob(); // takes a second
    EXPECT_EQ(challenges, 1) << "Only the first challenge reaches Bob.";
    EXPECT_FALSE(bob->Challenges.HasPendingChallengeRequest());
    EXPECT_FALSE(ann->Challenges.HasPendingChallengeRequest()) << "Ann is told that the challenge was refused.";

    Advance(100); // Bob has refused the challenge 111 seconds ago.
    ChallengeBob();
    EXPECT_EQ(challenges, 1) << "The two minutes are not over yet.";
    Advance(10);
    ChallengeBob();
    EXPECT_EQ(challenges, 2);
}

TEST_F(SocialServerTest, AFriendCanChallengeThreeTimesInTwoMinutes)
{
    Befriend();
    int challenges = 0;
    const Subscription subscription = bob->Challenges.OnReceivedChallengeRequest.Subscribe([&] { ++challenges; });
    for (int again = 0; again < 10; ++again) // takes 20 seconds
    {
        ChallengeBob();
        ann->Challenges.EndPendingChallenge();
        Advance(1);
    }
    EXPECT_EQ(challenges, 3) << "Withdrawn challenges also count toward the limit.";

    PassTime(TimeSpan::FromSeconds(90)); // Ann sent the first challenge 110 seconds ago.
    ChallengeBob();
    EXPECT_EQ(challenges, 3) << "The two minutes are not over yet.";
    PassTime(TimeSpan::FromSeconds(10));
    ChallengeBob();
    EXPECT_EQ(challenges, 4);
}

TEST_F(SocialServerTest, AChallengeNeedsAnOddNumberOfRounds)
{
    Befriend();
    ann->Challenges.CreateChallengeRequest(bob.Id(), MakeRules(/*rounds=*/2));
    Advance(1);
    EXPECT_FALSE(bob->Challenges.HasPendingChallengeRequest()) << "The tournament could end without a winner.";
    EXPECT_FALSE(ann->Challenges.HasPendingChallengeRequest());
}

TEST_F(SocialServerTest, OnlyFriendsCanChallengeThePlayer)
{
    std::optional<ErrorMessageType> error;
    ann->Challenges.OnError.Add([&](std::optional<ErrorMessageType> reason) { error = reason; });
    ChallengeBob();
    EXPECT_EQ(error, ErrorMessageType::TournamentInvalidOpponent);
    EXPECT_FALSE(bob->Challenges.HasPendingChallengeRequest());
}

}

}
