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
#include "Tovrask.Bravadon.Data/UserData.h"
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
#include "Tovrask.Bravadon.Views/Tournaments/TournamentBestOfXLeaderboardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace LocalServer::Testing;
using Logic::SocialTournamentState;

// In most of these tests, the player fights against Bob. The test decides what Bob does.
class FriendlyChallengeTest : public FriendsTest
{
protected:
    using Score = std::pair<int, int>; // won and lost duels

    // The server and the game wait this long for a player who has lost the connection.
    static constexpr int SecondsToReturn = 60;

    // The list of friends must be open, and a friend must be online.
    void Challenge(const std::string& kind, const std::string& wins, const std::string& champions = "5")
    {
        game->Tap(game->WaitFor<Views::OnlineUserCellUiView>(), "battleButton");
        game->WaitFor<Views::FriendlyChallengeSelectionStateUiView>();
        game->Tap(kind);
        game->WaitFor<Views::FriendlyChallengeSettingsStateUiView>();
        game->Tap(wins);
        game->Tap(champions);
        game->Tap("Challenge");
        if (Screen() == "TooltipState")
            game->PressBack();
        game->WaitForScreen("FriendlyChallengeSentState");
    }

    void BobChallenges(int rounds = 1, int champions = 5)
    {
        const auto rules = New<Networking::SocialTournamentParams>();
        rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
        rules->NumberOfRounds = rounds;
        rules->NumberOfChampions = champions;
        Bob().Challenges.CreateChallengeRequest(PlayerId(), rules);
    }

    // The player challenges a friend whom the server plays. Two wins decide the duel.
    void StartDraftDuel()
    {
        MakeFriends(game->Server(), Uid(), 1);
        Player().Social->StaminaTutorialShown = true; // Its tooltip would cover the board.
        OpenFriendList();
        Challenge("Draft duel", /*wins=*/"2");
        FinishDraft();
        game->WaitForScreen("TournamentState");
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

    void AcceptBobsChallenge(int rounds = 1)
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

    // Both players are ready, and their only battle begins.
    void StartDuelWithBob()
    {
        AcceptBobsChallenge();
        BobsTournament().FinishChampionPoolSelection();
        PlaceArmy();
        BobsTournament().FinishArmyPlacement(BobsArmy());
    }

    void FinishBobsBattle(bool hasBobWon)
    {
        BobsTournament().FinishBattle(hasBobWon ? Data::BattleResult::Won : Data::BattleResult::Lost);
    }

    void LetBobDecline()
    {
        Bob().Challenges.DenyChallengeRequest();
        ExchangeMessages();
        EXPECT_EQ(Screen(), "MessageBoxState") << "A message says that Bob has declined.";
        game->PressBack();
    }

    // Bob leaves the screens of the last duel, so that he can play the next one.
    void MakeBobReadyForTheNextDuel()
    {
        Bob().Challenges.DisposeActiveTournament();
        ExchangeMessages();
    }

    // Within this time, all messages reach the server and the other player, and the screens show them.
    void ExchangeMessages() { Pass(1); }

    // Bob's device opens the board of the accepted duel. Bob's board uses the same model as the game, but no screen.
    std::unique_ptr<Logic::TournamentStateModel> OpenBobsBoard()
    {
        const auto draft = Clone(Tournament().Parameters->CustomArmyCollection);
        const Logic::FriendlyChallengeAcceptedModel accepted(bob->application);
        Logic::TournamentContext& tournaments = bob->application.Tournament;
        tournaments.Handler.CreateAndSetTournament(accepted.GetOpponent({}, PlayerId(), *draft),
            accepted.GetTournamentParameters(*BobsTournament().GetChallengeData(), draft));
        tournaments.Handler.StartTournament(*tournaments.ConfigurationProvider.GetCurrentConfig());
        auto board = std::make_unique<Logic::TournamentStateModel>(
            bob->user, bob->application, /*hasRewardsToGive=*/false, /*blockTouchOnEnter=*/false);
        board->PrepareArmies();
        return board;
    }

    // Returns everything that the result of the battle depends on.
    static std::string DescribeBattle(Logic::TournamentStateModel& board)
    {
        std::string battle = Format(
            "{0} {1} {2}", board.ArenaId(), board.GetSimulationRandomSeed(), At(board.GetUnlockedArtifacts(), 0)->id);
        const auto [teamA, teamB] = board.PrepareBattleArmies();
        return battle + WriteJson(teamA.Get(), {.memberNames = true}) + WriteJson(teamB.Get(), {.memberNames = true});
    }

    void CloseOffersAtHome()
    {
        Pass(3); // Within this time, offers open by themselves.
        while (Screen() != "HomeState")
            game->PressBack();
    }

    // Expects the warning before the player leaves the game. The player then stays in the game.
    void ExpectWarningOfDefeat()
    {
        game->PressBack();
        game->WaitForScreen("MessageBoxState");
        EXPECT_TRUE(std::ranges::any_of(game->FindAll<Host::TextComponent>(),
            [](const auto* text) { return text->Text() == "This counts as a loss."; }));
        game->Tap("No");
    }

    void DisconnectBobForTooLong()
    {
        Bob().StopConnection();
        Pass(SecondsToReturn + 1);
        Bob().StartConnection();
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

    static Score ScoreOfOneDuel(bool hasWon) { return hasWon ? Score(1, 0) : Score(0, 1); }

    static Score Standings(Logic::SocialContext& social, const std::string& friendId)
    {
        const auto standings = social.Friends.GetTotalBattleStandings(friendId);
        return {standings->WinCount, standings->DefeatCount};
    }
};

TEST_F(FriendlyChallengeTest, APlayedDraftDuelIsCountedAndReported)
{
    Player().BattlePass->HasPremium = true; // The premium pass lends an artifact. With it, the duel still counts.
    EventCollector events;
    StartDraftDuel();
    EXPECT_EQ(Logic::GetArtifactCount(Player().Army->Artifacts, "GamblersDie"), 1);
    const std::string friendId = Tournament().CurrentOpponent->SocialId;

    ArrangeArmyByHand(); // checks that champions can be placed, moved and removed
    EXPECT_TRUE(Player().Social->StaminaTutorialInFirstSocialTournamentShown)
        << "After the first champion was placed, a hint explains stamina.";

    GoOnUntil("TournamentRewardState");
    const bool hasWon = !Player().IsEliminated();
    EXPECT_GE(Tournament().Battles.size(), 2u) << "Two wins decide the duel.";
    EXPECT_EQ(Standings(Social(), friendId), ScoreOfOneDuel(hasWon));
    EXPECT_EQ(events.TakeOutline({"friendly-tournament", "friendly-tournament-info"}),
        (std::vector<std::string>{
            "friendly-tournament/request-sent p1=draft",
            "friendly-tournament/enter p1=draft p2=draftDuel",
            "friendly-tournament-info/army-info p1=draft",
            std::string("friendly-tournament/finish p1=draft p2=") + (hasWon ? "win" : "defeat"),
        }));

    GoOnUntil("HomeState");
    EXPECT_FALSE(Social().Challenges.HasPendingChallengeRequest());
}

TEST_F(FriendlyChallengeTest, ARequestShowsTheFriendAndTheRules)
{
    BefriendBob();
    BobChallenges(/*rounds=*/3, /*champions=*/7);
    game->WaitForScreen("FriendlyChallengeRequestState");
    game->WaitUntil([this] { return game->Shows("Bob wants a duel!"); }, "the name of the friend");
    EXPECT_TRUE(game->Shows("Fair fight")) << "the kind of duel";
    EXPECT_TRUE(game->Shows("Best of 3, with 7 champions"));
    EXPECT_FALSE(game->Shows("You can continue your tournament after the duel.")) << "No tournament is running.";
}

// Bob is ready at once, so only the player's time counts.
TEST_F(FriendlyChallengeTest, ClocksLimitTheDraftAndThePlacement)
{
    BefriendBob();
    EnterDraftWithBob();
    BobsTournament().FinishChampionPoolSelection();
    for (const char* screen : {"ArmyDraftState", "TournamentState"})
    {
        game->WaitForScreen(screen);
        game->WaitUntil([this] { return game->Shows("00:02"); }, "the last two seconds on the clock");
        EXPECT_EQ(Screen(), screen) << "This screen must show its own clock.";
        Pass(3);
        EXPECT_NE(Screen(), screen) << "The time is up.";
    }
}

TEST_F(FriendlyChallengeTest, ASentChallengeShowsBothPlayersAndAClock)
{
    BefriendBob();
    OpenFriendList();
    Challenge("Draft duel", /*wins=*/"2");
    const auto& popup = game->WaitFor<Views::FriendlyChallengeSentStateUiView>();
    const auto nameOf = [&](const char* player)
    {
        const auto& side = *popup.property(player).value<Views::PlayerAvatarNameUiView*>();
        return side.property("playerNameText").value<Host::TextComponent*>()->Text();
    };
    EXPECT_TRUE(nameOf("userAvatarNameUiView").ends_with(Player().User->Name)) << "A flag may stand before the name.";
    EXPECT_EQ(nameOf("friendAvatarNameUiView"), "Bob");
    EXPECT_TRUE(game->Shows("Draft duel"));
    game->WaitUntil([this] { return game->Shows("00:05"); }, "the fifth second of waiting for the answer");
}

TEST_F(FriendlyChallengeTest, AnExhaustedChampionCannotBePlaced)
{
    Player().Social->StaminaTutorialInFirstSocialTournamentShown = true; // Its hint would cover the board.
    StartDraftDuel();
    auto& card = *game->Find<Views::ChampionCardUiView>();
    const auto stamina = Tournament().ChampionsStamina.At(card.ChampionId());
    EXPECT_EQ(card.Find<Views::ChampionStaminaUiView>()->property("current"), stamina->Current)
        << "The card shows how many battles the champion can still fight.";
    PlaceByHand(*game, card.ChampionId());
    stamina->Current = 0;

    game->Tap(card);
    const auto& page = game->WaitFor<Views::ChampionDetailsStateUiView>();
    const auto shows = [&](const char* button)
    { return page.property(button).value<Views::ButtonComponent*>()->IsActive(); };
    EXPECT_TRUE(shows("inUseButton")) << "The exhausted champion is still on the board.";

    game->Tap(page, "nextButton");
    game->WaitUntil([&] { return shows("useButton"); }, "the next champion, which can be placed");

    // The exhausted champion leaves the board and cannot return.
    game->WaitUntilAtRest();
    Player().Army->Champions.Clear();
    game->Tap(page, "previousButton");
    game->WaitUntil([&] { return !shows("useButton"); }, "the exhausted champion, which cannot be placed");
    EXPECT_FALSE(shows("inUseButton"));
}

TEST_F(FriendlyChallengeTest, LostConnectionsDoNotChangeTheResult)
{
    BefriendBob();
    AcceptBobsChallenge(/*rounds=*/3);
    CutConnectionWhile([this] { BobsTournament().FinishChampionPoolSelection(); });

    // The connection is lost again while the player looks at the board.
    game->WaitForScreen("TournamentState");
    CutConnectionWhile([this] { EXPECT_EQ(Screen(), "SocialDisconnectState"); });

    int wins = 0;
    int defeats = 0;
    while (wins < 2 && defeats < 2) // With three rounds, two wins decide the duel.
    {
        PlaceArmy();
        const Ref<Networking::ArmySchema> army = BobsArmy();
        CutConnectionWhile([&] { BobsTournament().FinishArmyPlacement(army); });
        game->WaitForScreen("BattleState");
        GoOnUntil("TournamentBestOfXLeaderboardState");
        if (const auto& opponent = Tournament().CurrentOpponent) // null after the deciding battle
            EXPECT_EQ(opponent->Battles.back()->Army->Champions.size(), army->Champions.size())
                << "Bob's army has arrived completely.";

        const bool hasWon = Tournament().Battles.back()->Result == Data::BattleResult::Won;
        ++(hasWon ? wins : defeats);
        EXPECT_EQ(
            game->WaitFor<Views::TournamentBestOfXLeaderboardStateUiView>().Score(), Format("{0}:{1}", wins, defeats));
        GoOn();
        ExchangeMessages();
        CutConnectionWhile([&] { FinishBobsBattle(!hasWon); });
    }

    game->WaitForScreen("TournamentRewardState");
    ExchangeMessages();
    const bool hasWonDuel = wins == 2;
    EXPECT_EQ(Player().IsEliminated(), !hasWonDuel);
    EXPECT_EQ(BobsTournament().State(), SocialTournamentState::Ended);
    EXPECT_EQ(Standings(Social(), bob->Id()), ScoreOfOneDuel(hasWonDuel));
    EXPECT_EQ(Standings(Bob(), PlayerId()), ScoreOfOneDuel(!hasWonDuel));
}

TEST_F(FriendlyChallengeTest, ThePlayerNeedNotWaitForTheFriendsReport)
{
    BefriendBob();
    StartDuelWithBob();
    game->WaitForScreen("BattleState");
    GoOnUntil("TournamentEndState");
    EXPECT_TRUE(game->Shows("Waiting for your opponent…"));
    const bool hasWon = !Player().IsEliminated();

    // The player's game waits 30 seconds for Bob's report of the battle. Then it shows the score with this duel.
    Pass(30 + 1);
    const QVariant score = game->WaitFor<Views::TournamentRewardStateUiView>().property(
        hasWon ? "standingsWinsText" : "standingsLossesText");
    game->WaitUntil([&] { return score.value<Host::TextComponent*>()->Text() == "1"; }, "the score with this duel");
    GoOnUntil("HomeState");
    EXPECT_FALSE(Player().IsInTournament());

    // The server waits some minutes longer before it counts the duel.
    EXPECT_EQ(Standings(Social(), bob->Id()), Score(0, 0)) << "Bob's report may still arrive.";
    Pass(300);
    EXPECT_EQ(Standings(Social(), bob->Id()), ScoreOfOneDuel(hasWon)) << "The server no longer waits for the report.";
}

// Bob does not have to wait for an idle player.
TEST_F(FriendlyChallengeTest, TheResultClosesAfterTenSeconds)
{
    BefriendBob();
    StartDuelWithBob();
    GoOnUntil("BattleOverState");
    Pass(7);
    EXPECT_EQ(Screen(), "BattleOverState") << "The player still has time to read the result.";
    Pass(4);
    EXPECT_EQ(Screen(), "TournamentBestOfXLeaderboardState") << "The player does not have to tap.";
    game->WaitForScreen("TournamentEndState"); // The standings also close without a tap.
}

TEST_F(FriendlyChallengeTest, ClosingTheGameOnTheResultKeepsTheScore)
{
    BefriendBob();
    StartDuelWithBob();
    GoOnUntil("BattleOverState");
    ExchangeMessages();
    const bool hasWon = !Player().IsEliminated();

    Social().StopConnection(); // as if the player had closed the game
    Pass(SecondsToReturn + 1); // The server no longer waits for the player.
    FinishBobsBattle(!hasWon);
    ExchangeMessages();
    EXPECT_EQ(Standings(Bob(), PlayerId()), ScoreOfOneDuel(!hasWon));
}

// If the two reports of a battle contradict each other, the server calculates the battle again.
TEST_F(FriendlyChallengeTest, AFalseReportDoesNotChangeTheResult)
{
    BefriendBob();
    Score score;
    for (int duel = 0; duel < 4; ++duel) // In a single duel, the server could be right by chance.
    {
        AcceptBobsChallenge();
        BobsTournament().FinishChampionPoolSelection();
        PlaceArmy();

        // Bob has other champions in each duel, so that the battles differ.
        const Ref<Networking::ArmySchema> army = BobsArmy();
        const auto& dealt = Tournament().Parameters->CustomArmyCollection->Champions;
        for (size_t place = 0; place < army->Champions.size(); ++place)
            army->Champions[place]->Id = dealt[place + static_cast<size_t>(duel)]->Id;
        BobsTournament().FinishArmyPlacement(army);
        GoOnUntil("BattleOverState");
        ExchangeMessages();

        // The player's game reports the true result. Bob claims that he has the same result.
        const bool hasWon = !Player().IsEliminated();
        FinishBobsBattle(hasWon);
        GoOnUntil("HomeState");
        MakeBobReadyForTheNextDuel();

        ++(hasWon ? score.first : score.second);
        EXPECT_EQ(Standings(Social(), bob->Id()), score) << "Only the true results count.";
    }
}

// Each device calculates the battle itself, so both devices need the same data.
TEST_F(FriendlyChallengeTest, BothDevicesBeginTheSameBattle)
{
    Player().League->UnlockedLeagues.Add("ForestLeague"); // Bob has not unlocked this league.
    BefriendBob();
    AcceptBobsChallenge();
    EXPECT_TRUE(Tournament().Parameters->PlayAsTeamB) << "Bob is team A, because the challenge is his.";
    const auto bobsBoard = OpenBobsBoard();
    Spawn(bobsBoard->SynchronizeRoundAsync());
    PlaceArmy();

    // Bob places his army and adds two copies of the only artifact that may be used in duels.
    bobsBoard->Player.Army->SwapChampions(Logic::FromSchema<Data::ArmyData>(BobsArmy().Get())->Champions);
    Logic::AddArtifact(bobsBoard->Player.Army->Artifacts, "GamblersDie", 2);
    Spawn(bobsBoard->SynchronizeArmiesAsync());
    game->WaitUntil([&] { return bobsBoard->StartBattleOnEnter && Board().Model().StartBattleOnEnter; }, "the armies");

    EXPECT_EQ(DescribeBattle(Board().Model()), DescribeBattle(*bobsBoard));
}

TEST_F(FriendlyChallengeTest, AnEarlyEndShowsAMessageAndLeadsHome)
{
    const auto sendStrongArmy = [this]
    {
        const auto army = BobsArmy();
        army->Champions[0]->Level++; // In duels, all champions have the same level.
        BobsTournament().FinishArmyPlacement(army);
    };
    const auto sendArtifact = [this]
    {
        Logic::AddArtifact(Player().Army->Artifacts, "FrostBell", 1); // Bob's army is a copy of this one.
        BobsTournament().FinishArmyPlacement(BobsArmy());
    };
    const auto disconnectPlayerForTooLong = [this]
    {
        game->Http().reachability = Host::Reachability::None;
        Pass(SecondsToReturn + 1);
    };
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"Bob gives up", [this] { BobsTournament().ForfeitTournament(); }},
        {"Bob's army is too strong", sendStrongArmy},
        {"Bob's army has an artifact, which is not allowed", sendArtifact},
        {"Bob stays away", [this] { DisconnectBobForTooLong(); }},
        {"the player stays away", disconnectPlayerForTooLong},
    };
    BefriendBob();
    for (const auto& [name, end] : ends)
    {
        AcceptBobsChallenge();
        BobsTournament().FinishChampionPoolSelection();
        PlaceArmy();

        end();
        ExchangeMessages();
        ASSERT_EQ(Screen(), "MessageBoxState") << name;

        game->PressBack();
        game->WaitUntil([this] { return game->Machine().RootState()->Id() == "HomeState"; }, "home");
        EXPECT_FALSE(Player().IsInTournament()) << name;

        CloseOffersAtHome();
        MakeBobReadyForTheNextDuel();
    }
}

TEST_F(FriendlyChallengeTest, APlayerWithoutAnArmyLosesButCanBeChallengedAgain)
{
    BefriendBob();
    AcceptBobsChallenge();
    BobsTournament().FinishChampionPoolSelection();
    game->WaitForScreen("TournamentState");
    ExpectWarningOfDefeat();
    game->WaitForScreen("TournamentState");

    // The player places no champions until a message says that the time is up.
    game->WaitForScreen("MessageBoxState");
    EXPECT_EQ(BobsTournament().State(), SocialTournamentState::OpponentForfeit)
        << "Bob does not have to wait until the player closes the message.";

    // Bob already sends the next challenge.
    Bob().Challenges.DisposeActiveTournament();
    BobChallenges();
    ExchangeMessages();
    game->PressBack(); // closes the message
    game->WaitForScreen("FriendlyChallengeRequestState");
    EXPECT_FALSE(Player().IsInTournament());
    EXPECT_TRUE(Bob().Challenges.HasPendingChallengeRequest())
        << "The end of the lost duel must not end Bob's new challenge.";
    EXPECT_EQ(Standings(Social(), bob->Id()), Score(0, 1));
}

TEST_F(FriendlyChallengeTest, LeavingTheDraftEndsTheDuelForBoth)
{
    BefriendBob();
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"Bob gives up", [this] { BobsTournament().ForfeitTournament(); }},
        {"Bob stays away", [this] { DisconnectBobForTooLong(); }},
    };
    for (const auto& [name, end] : ends)
    {
        EnterDraftWithBob();
        end();
        ExchangeMessages();
        ASSERT_EQ(Screen(), "MessageBoxState") << name;

        Pass(90); // The time for the draft runs out, which must have no effect now.
        game->PressBack();
        game->WaitForScreen("FriendListState");
        EXPECT_FALSE(Player().IsInTournament()) << name;
        EXPECT_FALSE(Social().Challenges.HasActiveTournament()) << name;
        MakeBobReadyForTheNextDuel();
    }
    EXPECT_EQ(Standings(Social(), bob->Id()), Score(2, 0)) << "The player has won both duels.";
    game->PressBack();
    EXPECT_EQ(Screen(), "HomeState") << "There is no other screen below the list.";

    // This time, the player leaves.
    OpenFriendList();
    EnterDraftWithBob();
    ExpectWarningOfDefeat();
    game->Present(Controllers::NewHomeState);
    game->WaitUntilGone<Views::ArmyDraftStateUiView>();
    EXPECT_FALSE(Social().Challenges.HasActiveTournament())
        << "Leaving the screen must end the tournament, because nothing else does.";
    game->WaitUntil(
        [this] { return BobsTournament().State() == SocialTournamentState::OpponentForfeit; }, "news for Bob");
}

TEST_F(FriendlyChallengeTest, TheNextChallengeShowsTheScore)
{
    BefriendBob();
    EnterDraftWithBob();
    BobsTournament().ForfeitTournament(); // The player wins the duel.
    ExchangeMessages();
    game->PressBack(); // closes the message that Bob has given up
    MakeBobReadyForTheNextDuel();

    game->Tap(game->WaitFor<Views::OnlineUserCellUiView>(), "battleButton");
    game->WaitFor<Views::FriendlyChallengeSelectionStateUiView>();
    EXPECT_TRUE(game->Shows("Challenge Bob"));
    EXPECT_TRUE(game->Shows("Won 1, lost 0"));
}

TEST_F(FriendlyChallengeTest, KillingTheGameInADuelKeepsThePausedTournament)
{
    const std::string friendId = MakeFriends(game->Server(), Uid(), 1).front();
    bob.reset(); // Bob's device uses the server, which ends when the game is killed.
    game->StartTournament();
    const std::string pausedId = Tournament().Id;
    const std::string army = WriteJson(Player().Army.Get(), {.memberNames = true});

    // A duel interrupts the tournament.
    ChallengePlayer(game->Server(), Uid(), friendId, /*rounds=*/3);
    game->WaitUntil(
        [this] { return game->Shows("You can continue your tournament after the duel."); }, "the explanation");
    game->Tap("Accept");
    FinishDraft();
    game->WaitForScreen("TournamentState");
    FillBoard();
    GoOnUntil("BattleState");

    Kill();
    game->WaitUntil([&] { return Screen() == "MessageBoxState"; }, "the message that the old tournament continues");
    EXPECT_EQ(Tournament().Id, pausedId);
    EXPECT_EQ(WriteJson(Player().Army.Get(), {.memberNames = true}), army);
    EXPECT_EQ(Player().Tournaments.size(), 1u) << "The duel has ended.";
}

TEST_F(FriendlyChallengeTest, AChallengeWaitsWhileABattleBegins)
{
    BefriendBob();
    game->StartTournament();
    const auto artifact = New<Data::ArtifactData>();
    artifact->Id = "GiantsBelt"; // Before the battle, an animation shows this artifact for a second.
    Board().Model().SelectPlayerArtifacts({artifact});
    FillBoard();

    game->Tap("Battle");
    BobChallenges(); // during the animation
    game->WaitForScreen("BattleState");
    EXPECT_TRUE(Bob().Challenges.HasPendingChallengeRequest()) << "The player can still answer.";
}

TEST_F(FriendlyChallengeTest, AcceptingAReplacedChallengeOpensTheDraft)
{
    const std::string friendId = MakeFriends(game->Server(), Uid(), 1).front();
    OpenFriendList();
    ChallengePlayer(game->Server(), Uid(), friendId, /*rounds=*/1);
    const auto& request = game->WaitFor<Views::FriendlyChallengeRequestStateUiView>();
    Pass(2); // The popup loads the friend's profile.

    // The second challenge replaces the first one. The player accepts before the popup of the second one opens.
    ChallengePlayer(game->Server(), Uid(), friendId, /*rounds=*/3);
    game->test.Tap(*request.property("confirmButton").value<QQuickItem*>());
    game->WaitFor<Views::ArmyDraftStateUiView>();
}

TEST_F(FriendlyChallengeTest, ADuelEndsIfTheFriendsProfileCannotBeLoaded)
{
    BefriendBob();
    game->Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.find("/profile/") != path.npos)
            trouble = {.delay = TimeSpan::FromSeconds(3), .status = 503};
    };
    BobChallenges();
    game->WaitFor<Views::FriendlyChallengeRequestStateUiView>();

    // The player accepts before the error arrives. This popup has no button yet, but the player may have tapped the
    // button of an earlier popup.
    Social().Challenges.AcceptChallengeRequest();
    game->WaitUntil([this] { return Social().Challenges.HasActiveTournament(); }, "the tournament");

    game->WaitForScreen("HomeState"); // The error closes the popup.
    EXPECT_FALSE(Social().Challenges.HasActiveTournament());
    game->WaitUntil(
        [this] { return BobsTournament().State() == SocialTournamentState::OpponentForfeit; }, "news for Bob");
}

TEST_F(FriendlyChallengeTest, AFriendReceivesTheChosenRules)
{
    BefriendBob();
    OpenFriendList();
    Challenge("Draft duel", /*wins=*/"3", /*champions=*/"7");
    ExchangeMessages();
    const Networking::SocialTournamentParams& rules = *Bob().Challenges.GetPendingChallengeRequest()->TournamentParams;
    EXPECT_EQ(rules.FriendlyChallengeId, "DraftFriendlyChallenge");
    EXPECT_EQ(rules.NumberOfRounds, 5) << "Three wins decide a duel of five rounds.";
    EXPECT_EQ(rules.NumberOfChampions, 7);
}

TEST_F(FriendlyChallengeTest, AnEndedChallengeLeavesBothPlayersFree)
{
    BefriendBob();
    OpenFriendList();
    const auto loseConnection = [this]
    {
        CutConnectionWhile([this] { Bob().Challenges.EndPendingChallenge(); });
        EXPECT_EQ(Screen(), "MessageBoxState") << "A message says that the challenge has ended.";
        game->PressBack();
    };
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"the player cancels", [this] { game->Tap("Cancel"); }},
        {"the player loses the connection", loseConnection},
        {"Bob declines", [this] { LetBobDecline(); }},
    };
    for (const auto& [name, end] : ends)
    {
        Challenge("Continue", /*wins=*/"1"); // This button continues with the kind of duel that is already selected.
        ExchangeMessages();
        ASSERT_TRUE(Bob().Challenges.HasPendingChallengeRequest()) << name;

        end();
        ExchangeMessages();
        EXPECT_EQ(Screen(), "FriendListState") << name;
        EXPECT_FALSE(Bob().Challenges.HasPendingChallengeRequest()) << name;
        EXPECT_FALSE(Social().Challenges.HasPendingChallengeRequest()) << name;
    }
}

TEST_F(FriendlyChallengeTest, AfterADeclineThePlayerMustWaitForTwoMinutes)
{
    BefriendBob();
    OpenFriendList();
    const auto canChallenge = [this]
    { return !game->Find<Views::OnlineUserCellUiView>()->CountdownTimer().IsActive(); };
    EXPECT_TRUE(canChallenge());

    Challenge("Fair fight", /*wins=*/"1");
    ExchangeMessages();
    LetBobDecline();
    game->WaitForScreen("FriendListState");
    EXPECT_FALSE(canChallenge());

    Pass(110);
    EXPECT_FALSE(canChallenge());
    Pass(10);
    EXPECT_TRUE(canChallenge());
}

TEST_F(FriendlyChallengeTest, AChallengeWithAnUnusualArmySizeIsDeclined)
{
    BefriendBob();
    const std::pair<const char*, int> cases[] = {
        {"more champions than any board can hold", 99},
        {"between the two sizes that players can choose, 5 and 7", 6},
    };
    for (const auto& [name, champions] : cases)
    {
        BobChallenges(/*rounds=*/1, champions);
        ExchangeMessages();
        EXPECT_EQ(Screen(), "HomeState") << name;
        EXPECT_FALSE(Bob().Challenges.HasPendingChallengeRequest()) << name;
        game->PassTime(TimeSpan::FromMinutes(2)); // Until then, the game would decline any challenge from Bob.
    }
}

TEST_F(FriendlyChallengeTest, ADeclinedFriendMustWaitForTwoMinutes)
{
    BefriendBob();
    BobChallenges();
    game->WaitForScreen("FriendlyChallengeRequestState");
    game->Tap("Decline");
    game->WaitForHome();

    // For two minutes, Bob's challenges are declined without a popup.
    const auto expectDecline = [this]
    {
        BobChallenges();
        ExchangeMessages();
        EXPECT_EQ(Screen(), "HomeState");
        EXPECT_FALSE(Bob().Challenges.HasPendingChallengeRequest());
    };
    for (int challenge = 0; challenge < 4; ++challenge)
        expectDecline();
    game->PassTime(TimeSpan::FromSeconds(110));
    expectDecline();

    game->PassTime(TimeSpan::FromSeconds(10));
    BobChallenges();
    game->WaitForScreen("FriendlyChallengeRequestState");
}

}

}
