#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Views/Maintenance/ServerMaintenanceStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(PlayedMaintenance, TheEndGivesOneRewardAndContinuesTheSearch)
{
    constexpr int GoldOfReward = 200;

    PlayedGame game;
    LocalServer::Testing::StartMaintenance(game.Server(), TimeSpan::FromHours(2));
    game.WaitForHome();
    const int gold = Logic::GetCurrencyBalance(game.Player(), "SoftCurrency");

    // The player sees the screen twice, but must get only one reward.
    game.Tap("Battle");
    game.Tap(game.WaitFor<Views::ServerMaintenanceStateUiView>(), "closeButton");
    game.WaitForHome();
    game.Tap("Battle");
    const auto& notice = game.WaitFor<Views::ServerMaintenanceStateUiView>();
    EXPECT_TRUE(notice.CountdownTimerUiView().IsActive()) << "The player must see when the maintenance ends.";

    // The maintenance ends on time. When the countdown on the screen ends, the game searches for opponents again.
    LocalServer::Testing::EndMaintenance(game.Server());
    game.PassTime(TimeSpan::FromHours(2));
    game.WaitUntilGone<Views::ServerMaintenanceStateUiView>();

    // The same screen opens once more and gives the player a reward for the wait.
    game.Tap(game.WaitFor<Views::ServerMaintenanceStateUiView>(), "claimRewardButton");
    game.WaitForBoard();
    game.WaitUntilAtRest();
    EXPECT_FALSE(game.Find<Views::ServerMaintenanceStateUiView>());
    EXPECT_EQ(Logic::GetCurrencyBalance(game.Player(), "SoftCurrency"), gold + GoldOfReward);
}

}
