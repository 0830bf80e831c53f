#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// In every tick, removes the logical modifiers that have lost their owner. When the battle ends, removes its
// projectiles, modifiers and hazards.
class ClearBattleSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override;
    void Run() override;

    void DestroyBoardEntities();
    void DestroyPlayerChampionEntities(); // destroys all champions that currently fight for the bottom side

private:
    void ClearLogicalModifiers();
    int CountChanges() const;
    void CleanupBattleEntities();
    void OnSimulationStateChanged(SimulationState newState);

    Filter<ModifierComponent> modifiersFilter = world.GetFilter<ModifierComponent>();
    Filter<ProjectileComponent> projectileFilter = world.GetFilter<ProjectileComponent>();
    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<LogicalModifierComponent> logicalModifierFilter = world.GetFilter<LogicalModifierComponent>();
    Filter<HeroComponent> heroesFilter = world.GetFilter<HeroComponent>();
    Filter<TileModifierUnitComponent> tileModifiers = world.GetFilter<TileModifierUnitComponent>();
    // Like champions and heroes, these actors can own logical modifiers.
    Filter<ArtifactComponent> artifactsFilter = world.GetFilter<ArtifactComponent>();
    Filter<SynergyComponent> synergiesFilter = world.GetFilter<SynergyComponent>();
    Filter<BattleModifierComponent> battleModifiersFilter = world.GetFilter<BattleModifierComponent>();
    int changesAtLastSearch = 0; // what CountChanges returned before the last search for lost owners
};

}
