#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Casts a champion's active ability when its mana is full, and runs it for its duration.
class ActiveAbilitySystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    bool ShouldActivateAbility(const ChampionComponent& champion, const ActiveAbilityComponent& activeAbility) const;
    bool CanActivateAbility(const ActiveAbilityComponent& activeAbility) const;
    void ActivateAbility(ActiveAbilityComponent& activeAbility);
    void DeactivateAbility(ActiveAbilityComponent& activeAbility, ChampionComponent& champion);

    Filter<ChampionComponent, ActiveAbilityComponent> activeAbilityFilter =
        world.GetFilter<ChampionComponent, ActiveAbilityComponent>();
};

}
