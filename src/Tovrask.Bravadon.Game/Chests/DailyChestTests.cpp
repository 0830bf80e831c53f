/*
 * Checks how the daily chest collects points and when it shows its cooldown, once through a won
 * battle and twice on the model alone. The model works on the data of the current player, so a
 * test can change that data directly and read the effect through the same model.
 */
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using DailyChestTest = RewardsTest;

TEST_F(DailyChestTest, ABattleFillsTheChestUpToItsLimit)
{
    const Logic::DailyChestModel chest(Context().User, Context().Application);
    ASSERT_EQ(chest.CollectedPoints(), 0);
    // Leaves one point free. The three points of a victory would make RequiredPoints + 2, so the
    // sum must be cut off.
    Give(Currencies().dailyChestCurrency, chest.RequiredPoints - 1);

    game.StartTournament();
    game.StartBattle();
    PlayFast(game);
    game.WaitFor<Views::DailyChestUiView>();

    EXPECT_EQ(chest.CollectedPoints(), chest.RequiredPoints)
        << "A victory gives three points, but only one is missing.";
}

TEST_F(DailyChestTest, AnOpenedChestTakesNoPointsOnTheSameDay)
{
    Logic::DailyChestModel chest(Context().User, Context().Application);
    chest.AddCollectedPoints(3);
    Player().DailyChest->CanCollect = false; // The player has opened the chest of this day.
    // The five points are dropped entirely: the sum stays 3 and does not become 8.
    chest.AddCollectedPoints(5);
    EXPECT_EQ(chest.CollectedPoints(), 3);
}

TEST_F(DailyChestTest, AnOpenedChestPlaysItsCooldownAnimationOnce)
{
    Logic::DailyChestModel chest(Context().User, Context().Application);
    EXPECT_FALSE(chest.ShouldPlayCooldownAnim());
    Player().DailyChest->CanCollect = false; // The player has opened the chest of this day.
    EXPECT_TRUE(chest.ShouldPlayCooldownAnim());
    chest.SetCooldownShown();
    EXPECT_FALSE(chest.ShouldPlayCooldownAnim());
}

}

}
