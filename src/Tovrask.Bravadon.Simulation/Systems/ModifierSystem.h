#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Rebuilds every status and lets each modifier act on it again, unless that would change nothing. Then removes what has
// run out.
class ModifierSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override;
    void Run() override;

private:
    bool AreStatusesSettled();
    // These tell whether the time of some modifiers may be over, or their receiver gone.
    bool AgeModifiers();
    bool RebuildStatuses();
    void ResetChampionsBaseStatus();
    void ResetHeroesBaseStatus();
    void PreUpdateModifiers();
    void PreUpdateModifier(ModifierComponent& modifier);
    bool HaveOthersDied();
    bool UpdateModifiers();
    void UpdateModifier(ModifierComponent& modifier);
    void Rest(ModifierComponent& modifier);
    void DestroyObsoleteModifiers();
    void DeleteDestroyedModifiers();
    void UpdateStackModifiers();
    void OnSimulationStateChanged(SimulationState newState);

    Filter<ChampionComponent> championFilter = world.GetFilter<ChampionComponent>();
    Filter<HeroComponent> heroesFilter = world.GetFilter<HeroComponent>();
    Filter<ModifierComponent> modifiersFilter = world.GetFilter<ModifierComponent>();
    Filter<ModifierComponent, DestroyEntityComponent> modifiersToDestroyFilter =
        world.GetFilter<ModifierComponent, DestroyEntityComponent>();
    Filter<StackModifierComponent> stackModifiers = world.GetFilter<StackModifierComponent>();
    uint64_t hashOfTheDead = 0;
    uint64_t knownState = 0; // Of modifiers and armies.
};

}
