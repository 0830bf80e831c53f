/*
 * Compares predicted jumps with a battle that is really played. StartPrediction looks up the tile
 * of a champion in the player's team and starts the solver there, while FindShadeAfter plays a
 * battle with the same parameters and reports where the shade stands. Both use the same seed, so
 * they have to agree.
 */
#include "Tovrask.Bravadon.Logic/Battles/JumpModifierSolver.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Simulation/Components/Board.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Logic
{

// The shade jumps, and the warden walks.
struct JumpModifierSolverTest : SteppedTest
{
    Testing::BattleCatalogs catalogs;
    // A copy, because the constructor changes its speed and the shared test armies must stay as
    // they are. The catalog only gets a plain pointer to it, so this member keeps it alive.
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

    // Returns null if the player's champion does not jump.
    Ref<Data::ChampionPositionData> PredictJumpOf(const char* championId)
    {
        const auto prediction = StartPrediction(championId, {});
        Wait(prediction);
        return prediction.Result();
    }

    // Plays the battle for this time, and returns the tile of the player's shade.
    std::pair<int, int> FindShadeAfter(float seconds) const
    {
        // Starts the battle with the same steps as the solver, since a different start could lead
        // to a different course.
        const std::unique_ptr<SimulationModel> battle = CreateSimulationModel(parameters);
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->SetSimulationState(Simulation::SimulationState::Battle);
        battle->TickSimulation(seconds);
        const Simulation::BoardTile& tile = *Need(battle->GetPlayerChampion("shade")).Tile;
        return {tile.X, tile.Y};
    }

    Task<Ref<Data::ChampionPositionData>> StartPrediction(const char* championId, CancellationToken cancellation) const
    {
        const auto& champions = parameters.TeamA->Champions;
        const auto champion =
            std::ranges::find_if(champions, [=](const auto& placed) { return placed->Id == championId; });
        // The champion has to be in the player's team, as the result of the search is used
        // directly.
        const Data::ChampionPositionData& tile = *(*champion)->Position;
        return GetJumpDestination(parameters, tile.X, tile.Y, std::move(cancellation));
    }
};

TEST_F(JumpModifierSolverTest, PredictsWhereAChampionLands)
{
    const auto destination = PredictJumpOf("shade");
    ASSERT_TRUE(destination);
    EXPECT_GE(destination->Y, 5) << "The shade lands on the enemy's half.";
    // After seven seconds the jump is over, and the shade is still on the tile where it landed.
    EXPECT_EQ(std::pair(destination->X, destination->Y), FindShadeAfter(/*seconds=*/7))
        << "In the real battle, the shade jumps after six seconds.";
    // Hashes compare the positions themselves, as each prediction creates a new object.
    EXPECT_EQ(destination->Hash(), PredictJumpOf("shade")->Hash()) << "Each prediction is the same.";
    // Here the simulation runs until the battle ends. The shade does jump in it, but from another
    // tile, which the watcher ignores.
    EXPECT_FALSE(PredictJumpOf("warden")) << "The warden walks and does not jump.";
}

TEST_F(JumpModifierSolverTest, APredictionCanBeCancelled)
{
    const CancellationSource cancellation;
    // Canceled before the start, so the worker throws at its first check, before it creates a
    // simulation. Wait only waits for the end, and the exception appears when the result is read.
    cancellation.Cancel();
    const auto prediction = StartPrediction("shade", cancellation.Token());
    Wait(prediction);
    EXPECT_THROW(prediction.Result(), CanceledException);
}

}
