#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{
// Rebuilds every status and lets each modifier act on it again, then removes what has run out.
class ModifierSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override;
    void Run() override;
    void Destroy() override;

private:
    void ResetChampionsBaseStatus();
    void ResetHeroesBaseStatus();
    void PreUpdateModifiers();
    bool HaveOthersDied();
    // Whether the time of some is over, or their receiver gone.
    bool UpdateModifiers();
    void UpdateModifier(ModifierComponent& modifier);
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
};
}
