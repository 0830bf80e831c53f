#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/FriendsTest.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHandler.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDraftStateUiView.h"
#include "Tovrask.Bravadon.Views/Challenges/ChallengeUiViews.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace LocalServer::Testing;
using Logic::SocialTournamentState;

class FriendlyChallengeTest : public FriendsTest
{
protected:
    // The list of friends must be open, and a friend must be online.
    void Challenge(const std::string& kind, const std::string& wins)
    {
        game->Tap(game->WaitFor<Views::OnlineUserCellUiView>(), "battleButton");
        game->WaitFor<Views::FriendlyChallengeSelectionStateUiView>();
        game->Tap(kind);
        game->WaitFor<Views::FriendlyChallengeSettingsStateUiView>();
        game->Tap(wins);
        game->Tap("Challenge");
        if (Screen() == "TooltipState")
            game->PressBack();
        game->WaitForScreen("FriendlyChallengeSentState");
    }

    void BobChallenges(int rounds, int champions = 5)
    {
        const auto rules = New<Networking::SocialTournamentParams>();
        rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
        rules->NumberOfRounds = rounds;
        rules->NumberOfChampions = champions;
        Bob().Challenges.CreateChallengeRequest(PlayerId(), rules);
    }

    void FinishDraft()
    {
        const auto& draft = game->WaitFor<Views::ArmyDraftStateUiView>();
        game->WaitUntil([&] { return !draft.IsPlayingDraftAnimation(); }, "the cards");
        game->Tap(draft, "continueButton");
        game->WaitUntilGone<Views::ArmyDraftStateUiView>();
    }

    void EnterDraftWithBob(int rounds = 1)
    {
        BobChallenges(rounds);
        game->WaitUntil([this] { return Screen() == "FriendlyChallengeRequestState"; });
        game->Tap("Accept");
        game->WaitFor<Views::ArmyDraftStateUiView>();
    }

    void AcceptBobsChallenge(int rounds)
    {
        EnterDraftWithBob(rounds);
        FinishDraft();
        game->WaitForScreen("LoadingState");
    }

    Logic::SocialTournamentHandler& BobsTournament() { return *Bob().Challenges.GetActiveTournament(); }

    // Bob uses the player's army without one champion.
    Ref<Networking::ArmySchema> BobsArmy() const
    {
        const auto army = Clone(Player().Army);
        army->ClearHeroArtifacts();
        army->Champions.RemoveAt(0);
        return Logic::ToSchema<Networking::ArmySchema>(army.Get());
    }

    void PlaceArmy()
    {
        game->WaitUntil(
            [this] { return Screen() != "LoadingState" && Screen() != "SocialDisconnectState"; }, "the round");
        GoOnUntil("TournamentState");
        FillBoard();
        game->Tap("Battle");
        game->WaitForScreen("LoadingState");
    }

    void CutConnectionWhile(const std::function<void()>& bobGoesOn)
    {
        game->Http().reachability = Host::Reachability::None;
        Pass(2);
        bobGoesOn();
        game->Http().reachability = Host::Reachability::LocalNetwork;
        game->WaitUntil(
            [this] { return Social().IsSocialAvailable() && Bob().IsSocialAvailable(); }, "the connections");
    }

    static std::pair<int, int> Standings(Logic::SocialContext& social, const std::string& friendId)
    {
        const auto standings = social.Friends.GetTotalBattleStandings(friendId);
        return {standings->WinCount, standings->DefeatCount};
    }
};

TEST_F(FriendlyChallengeTest, AnInventedFriendPlaysADraftDuelToItsEnd)
{
    MakeFriends(game->Server(), Uid(), 8);
    Player().BattlePass->HasPremium = true; // The premium pass lends an artifact, which may be used in challenges.
    OpenFriendList();
    EventCollector events;
    Challenge("Draft duel", "2");
    FinishDraft();
    const std::string friendId = Tournament().CurrentOpponent->SocialId;
    Player().Social->StaminaTutorialShown = true;
    game->WaitForScreen("TournamentState");
    ArrangeArmyByHand();
    EXPECT_TRUE(Player().Social->StaminaTutorialInFirstSocialTournamentShown);

    GoOnUntil("TournamentRewardState");
    const bool hasWon = !Player().IsEliminated();
    EXPECT_EQ(events.TakeOutline({"friendly-tournament", "friendly-tournament-info"}),
        (std::vector<std::string>{
            "friendly-tournament/request-sent p1=draft",
            "friendly-tournament/enter p1=draft p2=draftDuel",
            "friendly-tournament-info/army-info p1=draft",
            std::string("friendly-tournament/finish p1=draft p2=") + (hasWon ? "win" : "defeat"),
        }));
    EXPECT_GE(Tournament().Battles.size(), 2u);
    EXPECT_EQ(Standings(Social(), friendId), std::pair(int(hasWon), int(!hasWon)));
    GoOnUntil("HomeState");
    EXPECT_FALSE(Social().Challenges.HasPendingChallengeRequest());
}

TEST_F(FriendlyChallengeTest, AnExhaustedChampionIsNotOfferedForTheBoard)
{
    MakeFriends(game->Server(), Uid(), 8);
    Player().Social->StaminaTutorialShown = Player().Social->StaminaTutorialInFirstSocialTournamentShown = true;
    OpenFriendList();
    Challenge("Draft duel", "2");
    FinishDraft();
    game->WaitForScreen("TournamentState");
    const auto& card = *game->Find<Views::ChampionCardUiView>();
    PlaceByHand(*game, card.ChampionId());
    Tournament().ChampionsStamina.At(card.ChampionId())->Current = 0;
    game->Tap(card);
    const auto& page = game->WaitFor<Views::ChampionDetailsStateUiView>();
    const auto shows = [&](const char* button)
    { return page.property(button).value<Views::ButtonComponent*>()->IsActive(); };
    EXPECT_TRUE(shows("inUseButton")) << "The champion is still on the board.";
    game->Tap(page, "nextButton");
    game->WaitUntil([&] { return shows("useButton"); }, "the next champion");

    game->Pass(1);
    Player().Army->Champions.Clear();
    game->Tap(page, "previousButton");
    game->WaitUntil([&] { return !shows("useButton"); }, "the exhausted one");
    EXPECT_FALSE(shows("inUseButton"));
}

TEST_F(FriendlyChallengeTest, TwoPlayersReachTheSameEndThoughEachWaitLosesItsConnection)
{
    BefriendBob();
    AcceptBobsChallenge(3);
    EXPECT_TRUE(Tournament().Parameters->PlayAsTeamB);
    CutConnectionWhile([this] { BobsTournament().FinishChampionPoolSelection(); });
    for (bool isOver = false; !isOver;)
    {
        PlaceArmy();
        const Ref<Networking::ArmySchema> army = BobsArmy();
        CutConnectionWhile([&] { BobsTournament().FinishArmyPlacement(army); });
        game->WaitForScreen("BattleState");
        GoOnUntil("TournamentBestOfXLeaderboardState");
        EXPECT_EQ(
            Tournament().CurrentOpponent ? Tournament().CurrentOpponent->Battles.back()->Army->Champions.size() : 4,
            4u);
        const bool hasWon = Tournament().Battles.back()->Result == Data::BattleResult::Won;
        GoOn();
        Pass(1);
        isOver = Screen() == "TournamentEndState";
        CutConnectionWhile(
            [&] { BobsTournament().FinishBattle(hasWon ? Data::BattleResult::Lost : Data::BattleResult::Won); });
    }

    game->WaitForScreen("TournamentRewardState");
    Pass(2);
    const int wins = !Player().IsEliminated();
    EXPECT_EQ(BobsTournament().State(), SocialTournamentState::Ended);
    EXPECT_EQ(Standings(Social(), bob->Id()), std::pair(wins, 1 - wins));
    EXPECT_EQ(Standings(Bob(), PlayerId()), std::pair(1 - wins, wins));
}

TEST_F(FriendlyChallengeTest, WhoeverHasFoughtTheLastBattleNeedNotWaitForAFriendWhoNeverGoesOn)
{
    BefriendBob();
    AcceptBobsChallenge(1);
    BobsTournament().FinishChampionPoolSelection();
    PlaceArmy();
    BobsTournament().FinishArmyPlacement(BobsArmy());
    game->WaitForScreen("BattleState");
    GoOnUntil("TournamentEndState");
    const bool hasWon = !Player().IsEliminated();
    const std::pair result(int(hasWon), int(!hasWon));
    Pass(31);
    const QVariant score = game->WaitFor<Views::TournamentRewardStateUiView>().property(
        hasWon ? "standingsWinsText" : "standingsLossesText");
    game->WaitUntil([&] { return score.value<Host::TextComponent*>()->Text() == "1"; }, "the score with this duel");
    GoOnUntil("HomeState");
    EXPECT_FALSE(Player().IsInTournament());
    EXPECT_EQ(Standings(Social(), bob->Id()), std::pair(0, 0))
        << "The friend may still continue, so this duel does not count yet.";

    Pass(300);
    EXPECT_EQ(Standings(Social(), bob->Id()), result);
}

TEST_F(FriendlyChallengeTest, WhoeverClosesTheGameOverTheLastResultGivesNothingUp)
{
    BefriendBob();
    AcceptBobsChallenge(1);
    BobsTournament().FinishChampionPoolSelection();
    PlaceArmy();
    BobsTournament().FinishArmyPlacement(BobsArmy());
    GoOnUntil("BattleOverState");
    Pass(1);
    const bool hasWon = !Player().IsEliminated();
    Social().StopConnection();
    Pass(61);
    BobsTournament().FinishBattle(hasWon ? Data::BattleResult::Lost : Data::BattleResult::Won);
    Pass(1);
    EXPECT_EQ(Standings(Bob(), PlayerId()), std::pair(int(!hasWon), int(hasWon)));
}

// If the two reports of a battle contradict each other, the server calculates the battle again.
TEST_F(FriendlyChallengeTest, AFriendWhoLiesAboutABattleGainsNothing)
{
    BefriendBob();
    std::pair<int, int> standings;
    for (int duel = 0; duel < 4; ++duel)
    {
        AcceptBobsChallenge(1);
        BobsTournament().FinishChampionPoolSelection();
        PlaceArmy();
        const Ref<Networking::ArmySchema> army = BobsArmy();
        const auto& dealt = Tournament().Parameters->CustomArmyCollection->Champions;
        for (size_t place = 0; place < army->Champions.size(); ++place)
            army->Champions[place]->Id = dealt[place + static_cast<size_t>(duel)]->Id;
        BobsTournament().FinishArmyPlacement(army);
        GoOnUntil("BattleOverState");
        Pass(1);
        const bool hasWon = !Player().IsEliminated();
        BobsTournament().FinishBattle(hasWon ? Data::BattleResult::Won : Data::BattleResult::Lost);
        GoOnUntil("HomeState");
        Bob().Challenges.DisposeActiveTournament();
        Pass(1);
        ++(hasWon ? standings.first : standings.second);
        EXPECT_EQ(Standings(Social(), bob->Id()), standings);
    }
}

// Bob uses the same board model as the game, but without a screen. He has unlocked fewer leagues than the player.
TEST_F(FriendlyChallengeTest, BothDevicesBeginTheSameBattle)
{
    Player().League->UnlockedLeagues.Add("ForestLeague");
    BefriendBob();
    AcceptBobsChallenge(1);
    const auto draft = Clone(Tournament().Parameters->CustomArmyCollection);
    const Logic::FriendlyChallengeAcceptedModel accepted(bob->application);
    Logic::TournamentContext& tournaments = bob->application.Tournament;
    tournaments.Handler.CreateAndSetTournament(accepted.GetOpponent({}, PlayerId(), *draft),
        accepted.GetTournamentParameters(*BobsTournament().GetChallengeData(), draft));
    tournaments.Handler.StartTournament(*tournaments.ConfigurationProvider.GetCurrentConfig());
    Logic::TournamentStateModel bobsBoard(bob->user, bob->application, false, false);
    bobsBoard.PrepareArmies();
    Spawn(bobsBoard.SynchronizeRoundAsync());
    PlaceArmy();

    bobsBoard.Player.Army->SwapChampions(Logic::FromSchema<Data::ArmyData>(BobsArmy().Get())->Champions);
    Logic::AddArtifact(bobsBoard.Player.Army->Artifacts, "GamblersDie", 2);
    Spawn(bobsBoard.SynchronizeArmiesAsync());
    game->WaitUntil([&] { return bobsBoard.StartBattleOnEnter && Board().Model().StartBattleOnEnter; }, "the armies");

    const auto describeBattle = [](Logic::TournamentStateModel& board)
    {
        std::string battle = Format(
            "{0} {1} {2}", board.ArenaId(), board.GetSimulationRandomSeed(), At(board.GetUnlockedArtifacts(), 0)->id);
        const auto [teamA, teamB] = board.PrepareBattleArmies();
        return battle + WriteJson(teamA.Get(), {.memberNames = true}) + WriteJson(teamB.Get(), {.memberNames = true});
    };
    EXPECT_EQ(describeBattle(Board().Model()), describeBattle(bobsBoard));
}

TEST_F(FriendlyChallengeTest, WhateverEndsATournamentEarlyIsToldAndLeadsHome)
{
    const auto cheat = [this]
    {
        const auto army = BobsArmy();
        army->Champions[0]->Level++;
        BobsTournament().FinishArmyPlacement(army);
    };
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"Bob gives up", [this] { BobsTournament().ForfeitTournament(); }},
        {"Bob's army is too strong", cheat},
        {"Bob brings a curse",
            [this]
            {
                Logic::AddArtifact(Player().Army->Artifacts, "FrostBell", 1);
                BobsTournament().FinishArmyPlacement(BobsArmy());
            }},
        {"Bob stays away", [this] { Bob().StopConnection(), Pass(61), Bob().StartConnection(); }},
        {"the player stays away", [this] { game->Http().reachability = Host::Reachability::None, Pass(61); }},
    };
    BefriendBob();
    for (const auto& [name, end] : ends)
    {
        AcceptBobsChallenge(1);
        BobsTournament().FinishChampionPoolSelection();
        PlaceArmy();
        end();
        Pass(2);
        ASSERT_EQ(Screen(), "MessageBoxState") << name;
        game->PressBack();
        game->WaitUntil([this] { return game->Machine().RootState()->Id() == "HomeState"; }, "home");
        for (Pass(3); Screen() != "HomeState"; Pass(1))
            game->PressBack(); // closes an offer
        EXPECT_FALSE(Player().IsInTournament()) << name;
        Bob().Challenges.DisposeActiveTournament();
        Pass(1);
    }
}

TEST_F(FriendlyChallengeTest, LeavingTheGameOrHavingNobodyReadyInTimeIsCalledADefeat)
{
    const auto expectWarning = [this]
    {
        game->PressBack();
        game->WaitForScreen("MessageBoxState");
        EXPECT_TRUE(std::ranges::any_of(game->FindAll<Host::TextComponent>(),
            [](const auto* text) { return text->Text() == "It counts as a defeat."; }));
        game->Tap("No");
    };
    BefriendBob();
    EnterDraftWithBob();
    expectWarning();
    FinishDraft();
    BobsTournament().FinishChampionPoolSelection();
    game->WaitForScreen("TournamentState");
    expectWarning();
    game->WaitForScreen("TournamentState");

    game->WaitForScreen("MessageBoxState");
    EXPECT_EQ(BobsTournament().State(), SocialTournamentState::OpponentForfeit) << "Bob is told at once.";

    Bob().Challenges.DisposeActiveTournament();
    BobChallenges(3);
    Pass(1);
    game->PressBack();
    game->WaitForScreen("FriendlyChallengeRequestState");
    EXPECT_FALSE(Player().IsInTournament());
    EXPECT_TRUE(Bob().Challenges.HasPendingChallengeRequest())
        << "Bob has challenged the player again in the meantime.";
    EXPECT_EQ(Standings(Social(), bob->Id()), std::pair(0, 1));
}

TEST_F(FriendlyChallengeTest, WhoeverLeavesDuringTheDraftKeepsNobodyWaiting)
{
    BefriendBob();
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"Bob gives up", [this] { BobsTournament().ForfeitTournament(); }},
        {"Bob stays away", [this] { Bob().StopConnection(), Pass(61), Bob().StartConnection(); }},
    };
    for (const auto& [name, end] : ends)
    {
        EnterDraftWithBob();
        end();
        Pass(2);
        ASSERT_EQ(Screen(), "MessageBoxState") << name;
        Pass(90); // The time for the draft ends.
        game->PressBack();
        game->WaitForScreen("FriendListState");
        EXPECT_FALSE(Player().IsInTournament()) << name;
        EXPECT_FALSE(Social().Challenges.HasActiveTournament()) << name;
        Bob().Challenges.DisposeActiveTournament();
        Pass(1);
    }
    EXPECT_EQ(Standings(Social(), bob->Id()), std::pair(2, 0));

    game->PressBack();
    EXPECT_EQ(Screen(), "HomeState") << "There is no other screen below the list.";
    OpenFriendList();
    EnterDraftWithBob();
    game->Present(Controllers::NewHomeState);
    game->WaitUntilGone<Views::ArmyDraftStateUiView>();
    EXPECT_FALSE(Social().Challenges.HasActiveTournament())
        << "Leaving the screen must end the tournament, because nothing else does.";
    game->WaitUntil(
        [this] { return BobsTournament().State() == SocialTournamentState::OpponentForfeit; }, "news for Bob");
}

TEST_F(FriendlyChallengeTest, ARunningTournamentWaitsForTheChallengeEvenIfTheGameIsKilled)
{
    const std::string friendId = MakeFriends(game->Server(), Uid(), 1).front();
    bob.reset();
    game->StartTournament();
    const std::string paused = Tournament().Id;
    const std::string army = WriteJson(Player().Army.Get(), {.memberNames = true});
    ChallengePlayer(game->Server(), Uid(), friendId, 3);
    game->Tap("Accept");
    FinishDraft();
    game->WaitForScreen("TournamentState");
    FillBoard();
    GoOnUntil("BattleState");

    Kill();
    game->WaitUntil([&] { return Screen() == "MessageBoxState"; }, "the message that the old tournament continues");
    EXPECT_EQ(Tournament().Id, paused);
    EXPECT_EQ(WriteJson(Player().Army.Get(), {.memberNames = true}), army);
    EXPECT_EQ(Player().Tournaments.size(), 1u);
}

TEST_F(FriendlyChallengeTest, AChallengeWaitsWhileABattleBegins)
{
    BefriendBob();
    game->StartTournament();
    const auto artifact = New<Data::ArtifactData>();
    artifact->Id = "GiantsBelt"; // The animation of this artifact takes a second.
    Board().Model().SelectPlayerArtifacts({artifact});
    FillBoard();
    game->Tap("Battle");
    BobChallenges(1);
    game->WaitForScreen("BattleState");
    EXPECT_TRUE(Bob().Challenges.HasPendingChallengeRequest());
}

TEST_F(FriendlyChallengeTest, AChallengeMayTakeThePlaceOfTheOneThatIsBeingAccepted)
{
    MakeFriends(game->Server(), Uid(), 1);
    const std::string friendId = FriendsOf(game->Server(), Uid()).front();
    OpenFriendList();
    ChallengePlayer(game->Server(), Uid(), friendId, 1);
    const auto& request = game->WaitFor<Views::FriendlyChallengeRequestStateUiView>();
    Pass(2);
    ChallengePlayer(game->Server(), Uid(), friendId, 3);
    game->test.Tap(*request.property("confirmButton").value<QQuickItem*>()); // before the second request is shown
    game->WaitFor<Views::ArmyDraftStateUiView>();
}

TEST_F(FriendlyChallengeTest, AnAcceptedChallengeWhoseChallengerCannotBeShownLeavesThePlayerFree)
{
    BefriendBob();
    game->Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.find("/profile/") != path.npos)
        {
            trouble.delay = TimeSpan::FromSeconds(3);
            trouble.status = 503;
        }
    };
    BobChallenges(1);
    game->WaitFor<Views::FriendlyChallengeRequestStateUiView>();
    // as if the player had tapped "accept" in the popup of an earlier request
    Social().Challenges.AcceptChallengeRequest();
    game->WaitUntil([this] { return Social().Challenges.HasActiveTournament(); }, "the tournament");
    game->WaitForScreen("HomeState");
    EXPECT_FALSE(Social().Challenges.HasActiveTournament());
    game->WaitUntil(
        [this] { return BobsTournament().State() == SocialTournamentState::OpponentForfeit; }, "news for Bob");
}

TEST_F(FriendlyChallengeTest, AChallengeThatComesToNothingLeavesBothFree)
{
    BefriendBob();
    OpenFriendList();
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"the back key", [this] { game->PressBack(); }},
        {"a lost connection",
            [this] { CutConnectionWhile([this] { Bob().Challenges.EndPendingChallenge(); }), game->PressBack(); }},
        {"Bob declines", [this] { Bob().Challenges.DenyChallengeRequest(), Pass(1), game->PressBack(); }},
    };
    for (const auto& [name, end] : ends)
    {
        Challenge("Fair fight", "1");
        Pass(1);
        ASSERT_TRUE(Bob().Challenges.HasPendingChallengeRequest()) << name;
        end();
        Pass(3);
        EXPECT_EQ(Screen(), "FriendListState") << name;
        EXPECT_FALSE(Bob().Challenges.HasPendingChallengeRequest()) << name;
        EXPECT_FALSE(Social().Challenges.HasPendingChallengeRequest()) << name;
    }

    const auto canChallenge = [this]
    { return !game->Find<Views::OnlineUserCellUiView>()->CountdownTimer().IsActive(); };
    EXPECT_FALSE(canChallenge()) << "Bob has just declined.";
    Pass(120);
    EXPECT_TRUE(canChallenge());

    BobChallenges(3, 99);
    Pass(2);
    EXPECT_EQ(Screen(), "FriendListState") << "A challenge with such an army is not shown.";
    EXPECT_FALSE(Bob().Challenges.HasPendingChallengeRequest());
}

TEST_F(FriendlyChallengeTest, AfterDecliningThePlayerIsLeftInPeaceWhateverTheFriendsGameDoes)
{
    BefriendBob();
    int seen = 0;
    for (int challenge = 0; challenge < 10; ++challenge)
    {
        BobChallenges(3);
        Pass(3);
        if (Screen() != "FriendlyChallengeRequestState")
            continue;

        ++seen;
        game->Tap("Decline");
        game->WaitForHome();
    }
    EXPECT_EQ(seen, 1);
}

}

}
