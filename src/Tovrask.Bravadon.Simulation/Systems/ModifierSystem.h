#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Resets every status and applies all modifiers again, unless that would change nothing. Then removes the modifiers
// that have ended.
class ModifierSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override;
    void Run() override;

private:
    bool UpdateSettledModifiers();
    bool RebuildStatuses();
    void ResetChampionsBaseStatus();
    void ResetHeroesBaseStatus();
    void PreUpdateModifiers();
    void PreUpdateModifier(ModifierComponent& modifier);
    bool HaveDeadChampionsChanged();
    bool UpdateModifiers();
    void UpdateModifier(ModifierComponent& modifier);
    void ContinueCooldown(ModifierComponent& modifier);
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
    uint64_t knownState = 0; // state of modifiers and armies in the last tick
};

}
