#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using Views::SpeechDialogStateUiView;

void Speak(PlayedGame& game, Controllers::SpeechDialogStateArgs args)
{
    game.WaitForHome();
    game.Machine().CurrentState()->PushState(Controllers::NewSpeechDialogState(game.Context(), std::move(args)));
}

TEST(SpeechDialog, NamesCannotContainMarkup)
{
    PlayedGame game;
    Speak(game, {.DialogId = "Pvp_intro", .DynamicParams = {"<size=400>Bo"}}); // greets the player by name
    const std::string text = game.WaitFor<SpeechDialogStateUiView>().Text();
    EXPECT_EQ(text.find("<size=400>"), std::string::npos) << "This markup would enlarge the text.";
    EXPECT_NE(text.find("Bo!"), std::string::npos);
}

TEST(SpeechDialog, ShowsItsLinesInTurn)
{
    PlayedGame game;
    Speak(game, {.DialogId = "Pvp_intro", .DynamicParams = {"Bo"}});
    const SpeechDialogStateUiView& dialog = game.WaitFor<SpeechDialogStateUiView>();
    EXPECT_NE(dialog.Text().find("Bo!"), std::string::npos);

    game.Tap(dialog, "continueButton");
    EXPECT_FALSE(game.IsReady()) << "Touch is locked for a moment, so that a second tap does not skip the new line.";
    EXPECT_TRUE(dialog.Text().starts_with("Eight commanders"));

    game.WaitUntilReady();
    game.PressBack(); // confirms the last line, as a tap does
    game.WaitUntilGone<SpeechDialogStateUiView>();
}

TEST(SpeechDialog, StopsTimeUntilAnotherScreenOpens)
{
    PlayedGame game;
    Speak(game, {.DialogId = "AbilityBattle"}); // a dialog during a battle
    game.WaitFor<SpeechDialogStateUiView>();
    EXPECT_EQ(Host::Platform::Current().frames.Scale().Effective(), 0);

    game.Machine().PresentState(Controllers::NewHomeState(game.Context()));
    game.WaitUntilGone<SpeechDialogStateUiView>();
    EXPECT_EQ(Host::Platform::Current().frames.Scale().Effective(), 1);
}

}

}
