#include "Tovrask.Bravadon.Logic/Battles/JumpModifierSolver.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Logic
{

// On the player's half, a shade stands on the tile (1, 3), and a warden on (2, 3). Only the shade jumps.
struct JumpModifierSolverTest : SteppedTest
{
    Testing::BattleCatalogs catalogs;
    const Ref<Simulation::ChampionSpecification> jumper = Clone(Simulation::TestArmies().GetChampionById("shade"));
    const SimulationModelCreationParameters parameters{
        .Catalogs = &catalogs,
        .BattleSpecification = Simulation::TestArmies().BattleSpecification,
        .GameModeSpecification = Simulation::TestArmies().GetGameModeSpecificationById("Default"),
        .Seed = 3,
        .TeamA = Testing::MakeArmy("captain", {"shade", "warden"}, /*isUpper=*/false),
        .TeamB = Testing::MakeArmy("gunner", {"warden", "archer"}, /*isUpper=*/true),
        .ArenaId = "arena",
    };

    JumpModifierSolverTest()
    {
        jumper->Speed = 0; // The champion stays on its tile until it jumps.
        std::ranges::find(catalogs.champions.entries, "shade", &Config::ChampionCatalogEntry::id)->specificationConfig =
            jumper.Get();
    }

    Ref<Data::ChampionPositionData> Predict(int x, int y)
    {
        const auto prediction = GetJumpDestination(parameters, x, y, {});
        Wait(prediction);
        return prediction.Result();
    }
};

TEST_F(JumpModifierSolverTest, PredictsWhereAChampionLands)
{
    const auto destination = Predict(1, 3);
    ASSERT_TRUE(destination);
    EXPECT_GE(destination->Y, 5) << "The champion lands on the enemy's half.";
    EXPECT_EQ(destination->Hash(), Predict(1, 3)->Hash()) << "Each prediction is the same.";
    EXPECT_FALSE(Predict(2, 3)) << "The warden walks and does not jump.";
}

TEST_F(JumpModifierSolverTest, APredictionCanBeCancelled)
{
    const CancellationSource cancellation;
    cancellation.Cancel();
    const auto prediction = GetJumpDestination(parameters, 2, 3, cancellation.Token());
    Wait(prediction);
    EXPECT_THROW(prediction.Result(), CanceledException);
}

}
