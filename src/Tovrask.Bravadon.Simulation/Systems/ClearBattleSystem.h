#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Removes rules without an owner in every tick. When the battle ends, removes its projectiles, modifiers and hazards.
class ClearBattleSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override;
    void Run() override;

    void DestroyBoardEntities();
    void DestroyPlayerChampionEntities(); // all champions that fight for the bottom side now

private:
    void ClearLogicalModifiers();
    void CleanupBattleEntities();
    void OnSimulationStateChanged(SimulationState newState);

    Filter<ModifierComponent> modifiersFilter = world.GetFilter<ModifierComponent>();
    Filter<ProjectileComponent> projectileFilter = world.GetFilter<ProjectileComponent>();
    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<LogicalModifierComponent> logicalModifierFilter = world.GetFilter<LogicalModifierComponent>();
    Filter<HeroComponent> heroesFilter = world.GetFilter<HeroComponent>();
    Filter<TileModifierUnitComponent> tileModifiers = world.GetFilter<TileModifierUnitComponent>();
    // The other owners of rules, besides champions and heroes.
    Filter<ArtifactComponent> artifactsFilter = world.GetFilter<ArtifactComponent>();
    Filter<SynergyComponent> synergiesFilter = world.GetFilter<SynergyComponent>();
    Filter<BattleModifierComponent> battleModifiersFilter = world.GetFilter<BattleModifierComponent>();
    int knownChanges = 0; // changes of rules and owners until the last search for rules without an owner
};

}
