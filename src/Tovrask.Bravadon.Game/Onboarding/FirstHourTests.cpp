#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesMapStateController.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BattleStartController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Game/MainScene.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TournamentTutorialModel.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Onboarding/StagePreBattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHeroSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialOverlayUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

#include <fstream>
#include <regex>
#include <set>

namespace Tovrask::Bravadon::Game
{

namespace
{

const std::pair<const char*, std::string> Heroes[] = {{"heroOne", "EmpireHero"}, {"heroTwo", "ForestHero"}};

// Returns the steps of the tutorial that the game has reported. p1 is the step's name, p2 is the game mode, and p3 is
// the step's number. Times and the tournament's results are left out, because they vary.
std::vector<std::string> TakeReportedSteps(EventCollector& events)
{
    const std::regex variableParts("^tutorial-info/(tutorial )?| p4=\\d+|(ed-tournament) .*");
    std::vector<std::string> steps = events.Take({"tutorial-info"});
    for (std::string& step : steps)
        step = std::regex_replace(step, variableParts, "$2");
    return steps;
}

// Returns whether the battle has a winner, but its screen is still open.
bool HasBattleEnded(const PlayedGame& game)
{
    const auto* battle = dynamic_cast<Controllers::BattleStateController*>(game.Machine().CurrentState());
    return battle && battle->SimulationController()->ViewSystemData().GetSimulationState() ==
                         Simulation::SimulationState::EndBattle;
}

void HoldSkipButton(PlayedGame& game, double seconds = 2.5) // The button must be held for two seconds.
{
    const QObject& overlay = game.WaitFor<Views::TutorialOverlayUiView>();
    const QPoint button = game.test.CenterOf(Need(overlay.property("skipTutorialButton").value<QQuickItem*>()));
    game.test.Press(button);
    game.Pass(seconds);
    game.test.Release(button);
}

void MakeProgress(Data::PlayerUserData& player)
{
    player.Statistics->GlobalStatistics->BattlesPlayed = 3;
    player.Settings->MusicEnabled = false;
    Logic::SetChampionLevel(player, "EmpireKnight", 4);
}

// Expects what MakeProgress has changed.
void ExpectProgress(const Data::PlayerUserData& player)
{
    EXPECT_EQ(player.Statistics->GlobalStatistics->BattlesPlayed, 3);
    EXPECT_FALSE(player.Settings->MusicEnabled);
    EXPECT_EQ(Logic::GetChampionLevel(player, "EmpireKnight"), 4);
}

void SetGold(Data::PlayerUserData& player, int earned, int purchased)
{
    player.Currencies["SoftCurrency"]->Balance = earned + purchased;
    const auto purchase = New<Data::IapStatisticData>();
    purchase->Date = DateTime::UtcNow();
    purchase->Goods["SoftCurrency"] = purchased;
    player.Statistics->IapStatistics->IapPurchases.Add(purchase);
}

TEST(FirstHour, LeadsThroughAllStepsToTheHomeScreen)
{
    PlayedGame game({}, {.playsPrologue = true});
    game.WaitUntil([&] { return game.Scene().HasStarted(); });
    EventCollector events;
    Beginner beginner(game);
    beginner.PlayUntil([&] { return game.Context().Application.OnboardingContext.WasPrologueDone(); });
    beginner.PlayUntil([&] { return game.Screen() == "HomeState" || game.Find<Views::TutorialOverlayUiView>(); });
    ASSERT_EQ(game.Screen(), "HomeState") << "The first tournament must not have a skip button.";

    const std::vector<std::string> steps = TakeReportedSteps(events);
    const auto lastReward = std::ranges::find(steps, "p1=collect-reward-7 p2=prologue p3=82");
    EXPECT_EQ(std::distance(steps.begin(), lastReward), 81 - 17)
        << "Of the first 81 steps, 17 appear only after a defeat.";
    EXPECT_EQ(std::vector(lastReward, steps.end()),
        (std::vector<std::string>{
            "p1=collect-reward-7 p2=prologue p3=82",
            R"(finish-prolog {"nbWins":7,"nbLosses":0})",
            "p1=finish-prolog p2=prologue p3=83",
            "p1=dialog-sequence-18 p2=classic p3=84",
            "p1=enter-name p2=classic p3=85",
            "p1=enter-tournament p2=classic p3=86",
            "p1=dialog-sequence-19 p2=classic p3=87",
            "p1=artifact-selected p2=classic p3=88",
            "p1=finish-tournament p2=classic p3=89",
            "finished-tournament",
            "p1=finish-tutorial p2=classic p3=90",
        }));
    EXPECT_EQ(game.Player().Onboarding->NumberOfLosses, 0);
    EXPECT_TRUE(game.Player().Onboarding->IsInitialTutorialDone());

    game.Pass(10); // The hand appears after five seconds.
    EXPECT_TRUE(game.Find<Views::TutorialHandUiView>()) << "A hand shows how to start the next tournament.";
}

TEST(FirstHour, TheFirstChoiceNamesBothHeroes)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner(game).PlayUntil("TutorialHeroSelectionState");
    const QObject& screen = *game.Find<Views::TutorialHeroSelectionStateUiView>();
    const std::tuple<const char*, const char*, const char*> choices[] = {
        {"heroOne", "EmpireHero", "Marshal Aldric"},
        {"heroTwo", "ForestHero", "Warden Sylva"},
    };
    for (const auto& [choice, hero, name] : choices)
    {
        const QObject& card = *screen.property(choice).value<QObject*>();
        EXPECT_EQ(card.property("portrait").value<Views::Figure*>()->Character().toStdString(), hero);
        EXPECT_EQ(card.property("nameText").value<Host::TextComponent*>()->Text(), name);
    }
}

TEST(FirstHour, APopupPresentsTheFirstBattle)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner(game).PlayUntil("StagePreBattleState");
    EXPECT_TRUE(game.Shows("The broken gate")) << "the name of this battle";
    EXPECT_TRUE(game.Shows("Battle 1 of 7"));
    EXPECT_TRUE(game.Shows("Three of the Countess's undead have shuffled into the yard."))
        << "the story of this battle";
    EXPECT_TRUE(game.Shows("Hint: Use all of your champions."));
    EXPECT_EQ(game.FindAll<Views::StagePopupFighterUiView>().size(), 3) << "the three enemies of this battle";
}

TEST(FirstHour, ContinuesWithMusicWhereverTheGameWasKilled)
{
    Host::Testing::MemoryFiles files;
    std::set<std::pair<std::string, int>> places; // the screens and steps at which the game was killed
    bool hasWonTournamentBattle = false;
    while (!hasWonTournamentBattle)
    {
        PlayedGame game(files, {.playsPrologue = true});
        const std::string firstScreen = game.Screen();
        game.Pass(0.2);
        EXPECT_TRUE(game.Context().MusicController.IsPlaying()) << "There must be music on " << firstScreen;

        // The player goes on to the next place at which the game was not killed yet.
        Beginner beginner(game);
        beginner.heroChoice = "heroTwo"; // The test above plays the whole prologue with the other hero.
        const auto place = [&]
        { return std::pair(game.Machine().CurrentState()->Id(), game.Player().Onboarding->CurrentPrologueStep); };
        beginner.PlayUntil([&] { return !places.contains(place()); });
        places.insert(place());
        files = game.Files(); // The next game continues from here, as if this one had been killed.

        EXPECT_EQ(game.Player().Onboarding->NumberOfLosses, 0) << "A killed game is no defeat.";
        EXPECT_FALSE(game.Player().Onboarding->IsInitialTutorialDone()) << game.Screen();
        hasWonTournamentBattle = game.Screen() == "BattleRewardState";
        if (hasWonTournamentBattle)
            EXPECT_TRUE(Logic::IsChampionObtained(game.Player(), "IceKnight"))
                << "The map gives this champion, even if the game was killed there.";
    }
}

TEST(FirstHour, AfterTwoDefeatsTheGamePlacesTheArmy)
{
    constexpr int Stage = 3;
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    const auto progress = [&] { return game.Player().Onboarding; };
    beginner.PlayUntil([&] { return progress()->PrologueStage == Stage && game.Screen() == "TournamentState"; });
    game.WaitUntilAtRest();

    // The player loses two battles with a single champion.
    BoardOf(game).Model().ClearPlayerFormation();
    beginner.Place("EmpireKnight", 0, 3);
    for (int defeats = 1; defeats <= 2; ++defeats)
    {
        game.WaitUntilAtRest();
        ASSERT_EQ(std::ssize(game.Player().Army->Champions), 1) << "After the first defeat, the army stays the same.";
        BoardOf(game).BattleStart().StartBattle();
        beginner.PlayUntil([&] { return progress()->NumberOfLosses == defeats; });
        beginner.PlayUntil("TournamentState");
        EXPECT_EQ(progress()->PrologueStage, Stage);
    }

    game.Pass(2); // Meanwhile, the game fills the board.
    EXPECT_EQ(std::ssize(game.Player().Army->Champions), progress()->UnlockedArmySize);
    beginner.PlayUntil([&] { return progress()->PrologueStage > Stage; });
    EXPECT_EQ(progress()->NumberOfLosses, 2) << "The new army must win.";
    EXPECT_TRUE(game.Player().ChampionStatistics.Contains("EmpireKnight"))
        << "Without a record of its battles, the champion's next cards could be marked as new.";
}

TEST(FirstHour, ArmyStaysAndCanBeUpgradedBetweenStages)
{
    constexpr int WonStages = 4; // The reward of the fourth stage is enough cards for an upgrade of EmpireKnight.
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    beginner.PlayUntil(
        [&] { return game.Player().Onboarding->PrologueStage == WonStages && game.Screen() == "TournamentState"; });
    game.WaitUntilAtRest();
    EXPECT_EQ(std::ssize(game.Player().Army->Champions), game.Player().Onboarding->UnlockedArmySize)
        << "The champions of the last stage are still on the board.";

    game.Tap(Need(BoardOf(game).ArmyPlacement().ChampionPanel().GetChampionCard("EmpireKnight")));
    game.Tap(game.WaitFor<Views::ChampionDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(Logic::GetChampionLevel(game.Player(), "EmpireKnight"), 2);
}

TEST(FirstHour, GoldOfAWonStageFliesToTheTopBar)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    beginner.PlayUntil("BattleOverState");
    beginner.GoOn(); // to a dialog about the victory
    beginner.GoOn(); // back to the result
    const auto isGoldShown = [&]
    {
        const Views::CurrencyStatusUiView& bar = game.Context().CurrencyStatusController->UiView();
        return bar.GetCurrencyHolderById("SoftCurrency")->isVisible();
    };
    EXPECT_FALSE(isGoldShown());
    beginner.Act(); // taps "Continue"
    game.WaitUntil(isGoldShown, "the gold");
}

TEST(FirstHour, TheLastStageShowsBothHeroes)
{
    constexpr int LastStage = 6; // The first stage has the number 0.
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    const auto countHeroes = [&] { return game.FindAll<Views::HeroWorldView>().size(); };
    beginner.PlayUntil(
        [&] { return game.Player().Onboarding->PrologueStage == LastStage && game.Screen() == "TournamentState"; });
    EXPECT_EQ(countHeroes(), 1u) << "The player's hero has not been introduced yet.";

    // After the introduction, a popup shows the opponent's army. The hero comes first, and only the hero has a level.
    beginner.PlayUntil("StagePreBattleState");
    const QObject& opponentHero = *game.Find<Views::StagePopupFighterUiView>();
    EXPECT_EQ(opponentHero.property("level").value<Host::TextComponent*>()->Text(), "1");

    beginner.PlayUntil("TournamentState");
    EXPECT_EQ(countHeroes(), 2u);
}

TEST(FirstHour, MissedDialogDoesNotAppearForAnotherChampion)
{
    // The game is killed after the upgrade of EmpireBlademaster, before a dialog explains this champion.
    Host::Testing::MemoryFiles files;
    {
        PlayedGame game({}, {.playsPrologue = true});
        Beginner beginner(game);
        beginner.PlayUntil(
            [&] { return game.Player().Onboarding->IsStepDone(Data::PrologueTutorialStep::UpgradeClicked); });
        game.Pass(0.5); // The dialog appears 1.5 seconds after the upgrade.
        files = game.Files();
    }

    // In the next game, the player looks at another champion.
    PlayedGame game(files, {.playsPrologue = true});
    Beginner(game).PlayUntil(
        [&] { return game.Player().Onboarding->PrologueStage == 1 && game.Screen() == "TournamentState"; });
    game.WaitUntilAtRest();
    game.Tap(Need(BoardOf(game).ArmyPlacement().ChampionPanel().GetChampionCard("EmpireKnight")));
    game.Pass(2);
    EXPECT_EQ(game.Screen(), "ChampionDetailsState") << "No dialog covers the champion.";
}

TEST(FirstHour, TheCardOfASpeakingChampionHidesItsPicture)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner(game).PlayUntil(
        [&] { return game.Player().Onboarding->IsStepDone(Data::PrologueTutorialStep::UpgradeClicked); });
    const auto& card = game.Find<Views::ChampionDetailsStateUiView>()->Card();
    const auto& picture = Need(card.property("championTexture").value<QQuickItem*>());
    game.WaitForScreen("SpeechDialogState"); // The champion says thanks for the upgrade.
    game.WaitUntilAtRest();
    EXPECT_EQ(picture.opacity(), 0) << "The champion must not stand there twice.";

    game.PressBack();
    game.WaitForScreen("ChampionDetailsState");
    game.WaitUntilAtRest();
    EXPECT_EQ(picture.opacity(), 1);
}

TEST(FirstHour, BackKeyClosesScreensBeforeAskingToQuit)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    // Before the player can place the first champion, an introduction covers the board.
    beginner.PlayUntil(
        [&]
        {
            return game.Player().Onboarding->IsStepDone(Data::PrologueTutorialStep::PlaceChampion1) &&
                   game.Screen() == "TournamentState";
        });
    game.Tap(game.WaitFor<Views::TournamentStateUiView>(), "infoButton");
    EXPECT_EQ(game.Screen(), "StagePreBattleState");
    game.PressBack();
    EXPECT_EQ(game.Screen(), "TournamentState");
    game.PressBack();
    EXPECT_EQ(game.Screen(), "MessageBoxState");
    game.Tap("Yes");
    game.WaitUntil([&] { return game.WantsToQuit(); }, "the end of the game");
}

TEST(FirstHour, BattleResultWaitsUntilTheQuitMessageIsClosed)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    beginner.PlayUntil("BattleState");
    game.WaitUntil([&] { return HasBattleEnded(game); }, "the end of the battle");
    game.PressBack();
    game.Pass(5); // Without the message, the battle's result would appear in this time.
    EXPECT_EQ(game.Screen(), "MessageBoxState");

    game.Tap("No");
    beginner.PlayUntil("BattleOverState");
}

TEST(FirstHour, IsSkippedOnlyIfTheButtonIsHeldForTwoSeconds)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner(game).PlayUntil("TournamentState");
    const auto isSkipped = [&] { return game.Player().Onboarding->IsInitialTutorialDone(); };
    HoldSkipButton(game, 1.5);
    game.Pass(3);
    EXPECT_FALSE(isSkipped()) << "The player has released the button too early.";

    HoldSkipButton(game, 1.5);
    EXPECT_FALSE(isSkipped()) << "The time of the first attempt must not count.";

    game.Pass(3);
    HoldSkipButton(game);
    EXPECT_TRUE(isSkipped());
}

TEST(FirstHour, SkippingKeepsAllProgressAndAnEasyFirstTournament)
{
    constexpr int EarnedGold = 4000;
    constexpr int PurchasedGold = 1000;
    for (const auto& [choice, hero] : Heroes)
    {
        PlayedGame game({}, {.playsPrologue = true});
        Beginner beginner(game);
        beginner.heroChoice = choice;
        beginner.PlayUntil(hero == "EmpireHero" ? "TournamentState" : "BattleState"); // Both have a skip button.

        MakeProgress(game.Player());
        // If a player declines another saved game, the purchases of that game are still added to this game.
        SetGold(game.Player(), EarnedGold, PurchasedGold);

        // The game continues with a prepared saved game, which receives the player's progress.
        HoldSkipButton(game);
        EXPECT_EQ(game.Machine().RootState()->Id(), "HomeState");
        EXPECT_EQ(game.Player().Army->Hero->Id, hero);
        EXPECT_TRUE(game.Player().Onboarding->IsInitialTutorialDone());
        ExpectProgress(game.Player());
        EXPECT_EQ(game.Player().Statistics->GameModeStatistics["prologue"]->GeneralStatistics->BattlesWon, 0)
            << "The battles of the prepared saved game do not count.";

        // The prepared saved game receives earned goods and purchases separately.
        EXPECT_EQ(Logic::GetCurrencyBalance(game.Player(), "SoftCurrency"), EarnedGold + PurchasedGold)
            << "Purchased gold must not also count as earned gold.";
        EXPECT_GT(Logic::GetCurrencyBalance(game.Player(), "PremiumCurrency"), 0)
            << "The player gets the same gems as other players.";

        beginner.PlayUntil("SetPlayerNameState");
        beginner.PlayUntil("TournamentState");
        EXPECT_LT(BoardOf(game).Model().Enemy.Army->Champions.size(), game.Player().Army->Champions.size())
            << "The first tournament is as easy as for players who have played the prologue.";
    }
}

TEST(FirstHour, ANamedPlayerCanEnterTheFirstTournament)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    beginner.PlayUntil("TournamentState");
    HoldSkipButton(game);
    beginner.PlayUntil("PvpUnlockedPopupState");
    EXPECT_TRUE(game.Shows("Sign up")) << "First, this button asks for the player's name.";

    beginner.PlayUntil("SetPlayerNameState");
    beginner.PlayUntil("SpeechDialogState"); // The dialog opens above the popup with the button.
    EXPECT_TRUE(game.Shows("Enter")) << "Now, the same button starts the tournament.";
}

// Writes the prepared players, with which the game continues after a skipped first hour. Run this test in the project's
// folder whenever the first hour of the game has changed.
TEST(FirstHour, DISABLED_WritesThePreparedPlayers)
{
    for (const auto& [choice, hero] : Heroes)
    {
        PlayedGame game({}, {.playsPrologue = true});
        Beginner beginner(game);
        beginner.heroChoice = choice;
        // Stops before the first tournament, so that this tournament is as easy as for players who have played the
        // prologue.
        beginner.PlayUntil("PvpUnlockedPopupState");
        auto& map = *As<Controllers::LeaguesMapStateController>(game.Machine().RootState());
        map.Model().CheckForUnobtainedUnlockablesAndAddThem(); // The map does this when it closes.
        game.Player().Onboarding->MarkAllStepsAsDone();
        game.Context().Application.OnboardingContext.SetArtifactsIntroAsDone();
        const auto state = Logic::ToUserState(game.Player(), *game.Context().Application.Catalogs.CurrenciesCatalog);
        std::ofstream("content/players/" + hero + ".player") << WriteJson(state, Storage::BackendDocuments) << '\n';
    }
}

}

}
