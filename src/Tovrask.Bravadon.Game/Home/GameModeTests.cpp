/*
 * Follows ranked mode from locked to chosen to ended, mostly by reading the player's
 * SelectedTournamentTypeId, which is "classic" or "classicRanked". The fixture brings a game to
 * the home screen. Tests that need ranked mode then call ChooseRankedInASeasonOf, which sets the
 * season's end, unlocks the mode and taps it. What follows depends on how much of the season is
 * left when the player waits, taps or returns.
 */
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

class ModeSelectionTest : public testing::Test
{
protected:
    void SetUp() override { game.WaitForHome(); }

    void ChooseRankedInASeasonOf(TimeSpan length)
    {
        // A reference, so the new end date goes into the configuration of the running game and not
        // into a copy.
        auto& season = *game.Context().Application.Configurations.InitializationConfig->RankedSeasonConfiguration;
        Logic::SetEndDate(season, DateTime::UtcNow() + length);
        // The id is read at this moment, so a test that renames the season must do it before
        // calling this function.
        game.Player().RankedMode->CurrentRankedSeasonId = season.SeasonId;
        Logic::PersistUnlockedState(game.Player(), "ranked-mode");
        game.Present(Controllers::NewHomeState);
        game.Tap("OK"); // closes the introduction to ranked mode
        EXPECT_TRUE(game.Player().GameModesData->HasUserSeenRankUnlock);
        game.WaitUntilAtRest();
        game.Tap("Ranked");
        // A failed ASSERT leaves only this function. The calling test is marked as failed but
        // still runs on.
        ASSERT_EQ(game.Player().SelectedTournamentTypeId, "classicRanked");
    }

    // GoogleTest builds a new fixture for each test, so no unlocked mode or changed season reaches
    // the next one.
    PlayedGame game;
};

TEST_F(ModeSelectionTest, LockedRankedModeOnlyShowsATooltip)
{
    game.Tap("Ranked");
    game.WaitFor<Views::TooltipStateUiView>();
    EXPECT_EQ(game.Player().SelectedTournamentTypeId, "classic");
    EXPECT_FALSE(game.Player().GameModesData->HasUserSeenRankUnlock);
}

TEST_F(ModeSelectionTest, RankedModeEndsWithItsSeasonBelowAMessage)
{
    ChooseRankedInASeasonOf(TimeSpan::FromSeconds(12)); // just long enough to choose the mode

    game.PressBack(); // A message asks whether to quit. It stops the game's time.
    game.WaitForScreen("MessageBoxState");
    EXPECT_EQ(game.Player().SelectedTournamentTypeId, "classicRanked") << "The season has not ended yet.";
    // The message box is still open here, so the mode has to change back without any tap by the
    // player.
    game.WaitUntil([this] { return game.Player().SelectedTournamentTypeId == "classic"; }, "the end of the season");
}

TEST_F(ModeSelectionTest, RankedModeShowsItsSeasonAndTheTimeLeft)
{
    game.Context().Application.Configurations.InitializationConfig->RankedSeasonConfiguration->SeasonId = "Season2";
    ChooseRankedInASeasonOf(TimeSpan::FromDays(5));
    game.Pass(0.5); // until the notification is visible
    EXPECT_TRUE(game.Shows("Season 2 is live"));
    // The remaining time is rounded down to whole hours: five days less a few seconds are 4 days,
    // 23 hours and 59 minutes, shown as "4d 23h".
    EXPECT_TRUE(game.Shows("Ends in 4d 23h")) << "A few seconds of the five days have passed.";
}

TEST_F(ModeSelectionTest, QuickTapsStartNoRankedTournament)
{
    ChooseRankedInASeasonOf(TimeSpan::FromMinutes(10));
    // The position is kept so that the taps below can go straight to this point, without the
    // waiting that game.Tap does.
    const QPoint battle = game.WaitForPoint(game.Find<Views::NavigationUiView>()->StartButtonHintPosition());
    const auto tap = [&]
    {
        game.test.Press(battle);
        game.test.Release(battle);
        game.Pass(0.2);
    };
    Controllers::GoTo(game.Context(), game.Machine(), {"LeaguesMapState"});
    game.WaitForScreen("LeaguesMapState");
    tap();
    game.WaitForScreen("HomeState"); // From the map, the battle button leads home.
    // Five taps, each followed by 0.2 seconds, cover about the first second after the return home.
    for (int taps = 0; taps < 5; ++taps)
        tap();
    EXPECT_EQ(game.Screen(), "HomeState") << "A ranked tournament cannot be left, so the button ignores taps at first.";

    game.Tap("Battle"); // waits until the button accepts taps
    game.WaitUntil([this] { return game.Player().IsInTournament(); }, "the tournament");
}

TEST_F(ModeSelectionTest, TheBattleButtonStartsNoRankedTournamentAfterTheSeason)
{
    ChooseRankedInASeasonOf(TimeSpan::FromMinutes(10));
    // Eleven minutes outlast the season of ten, so it ends while ranked mode is still the chosen
    // one.
    game.PassTime(TimeSpan::FromMinutes(11)); // The phone slept until the season was over.

    game.Tap("Battle");
    game.Tap("No season right now. The next one starts soon.");
    game.WaitUntilAtRest();
    EXPECT_EQ(game.Player().SelectedTournamentTypeId, "classic");
    EXPECT_TRUE(game.Find<Views::HomeStateUiView>());
}

}

}
