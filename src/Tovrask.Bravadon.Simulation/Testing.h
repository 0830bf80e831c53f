#pragma once

#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Handlers/DeathHandler.h"
#include "Tovrask.Bravadon.Simulation/Handlers/DynamicManaHandler.h"
#include "Tovrask.Bravadon.Simulation/Handlers/HealthHandler.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"
#include "Tovrask.Bravadon.Simulation/Systems/AttackSystem.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Simulation
{

// A board with two teams, on which hits cause damage. Nothing else happens by itself. Each test creates and runs the
// systems that it needs.
struct BattleTest : testing::Test, IGameModeSystem
{
    SimulationSignals signals;
    BattleSpecification battleSpecification;
    SynergyProvider synergyProvider{{}};
    SimulationSystemData data{Fix::Ratio(1, 60), signals, battleSpecification, synergyProvider, false};
    EntityFactory factory{data, signals};
    AttackSystem attackSystem{data, signals, factory};
    bool isBattleOver = false;

    BoardSpecification boardSpecification;
    ChampionLevelMultipliersSpecification levels;
    MeleeAttackSpecification attack;
    ChampionSpecification knight; // With 100 health and 10 attack; it always hits and never dodges.
    TeamComponent& top = factory.CreateTeam("top", TileSide::Top);
    TeamComponent& bottom = factory.CreateTeam("bottom", TileSide::Bottom);

    BattleTest()
    {
        boardSpecification.Width = 7;
        boardSpecification.Height = 10;
        boardSpecification.TileSize = 1;
        data.Board = &factory.CreateBoard(boardSpecification, "arena");
        data.DamageSystem = &attackSystem;
        data.HealthHandler = std::make_unique<HealthHandler>(factory);
        data.ManaHandler = std::make_unique<DynamicManaHandler>(battleSpecification, factory);
        data.DeathHandler = std::make_unique<DeathHandler>(signals, factory, *data.Board);
        data.BindGameModeSystem(*this);

        attack.IsAutoAttack = true;
        attack.DamageOfAttackMultiplier = 1;
        levels.AttackMultiplier = levels.HealthMultiplier = {1};
        knight.LevelMultipliers = &levels;
        knight.AttackSpecification = &attack;
        knight.MaxHealth = knight.MaxMana = 100;
        knight.Attack = 10;
        knight.AttackRatePerSecond = 1;
        knight.AttackRange = 1;
        knight.Speed = 2;
        knight.HitChancePercentage = 100;
    }

    bool IsBattleOver() const override { return isBattleOver; }

    ChampionComponent& Add(int x, int y, TeamComponent& team, const ChampionSpecification& specification)
    {
        return factory.CreateChampion(x, y, FixVec2::UnitY, &team, "champion", specification, 1);
    }
    ChampionComponent& Add(int x, int y, TeamComponent& team) { return Add(x, y, team, knight); }

    template<Component T>
    int Count()
    {
        return data.EcsWorld.GetFilter<T>().Count();
    }

    // Returns the number of ticks that the battle needs for this time. Because of rounding, 60 ticks are slightly
    // shorter than a second, so one more tick is needed.
    static constexpr int Seconds(int seconds) { return 60 * seconds + 1; }

    // Returns how many random numbers the battle draws during the action, at most 10.
    template<class Action>
    int CountRandomNumbers(Action&& action)
    {
        constexpr int seed = 5;
        data.Random.SetSeed(seed);
        action();
        const Fix next = data.Random.GetValue();

        FixedPoint::RandomProvider sameNumbers;
        sameNumbers.SetSeed(seed);
        int count = 0;
        while (count < 10 && sameNumbers.GetValue() != next)
            ++count;
        return count;
    }
};

}
