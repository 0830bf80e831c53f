#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{
// Gives every champion and hero somebody to fight.
class EnemyAssignmentSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void UpdateChampionsEnemies();
    void UpdateHeroesEnemies();
    ChampionComponent* GetClosestEnemy(const ChampionComponent& toChampion) const;

    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<HeroComponent> heroEntitiesFilter = world.GetFilter<HeroComponent>();
};
}
