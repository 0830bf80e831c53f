#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Gives every champion and hero somebody to fight.
class EnemyAssignmentSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override { candidates.reserve(128); }
    void Run() override;

private:
    // A champion who may be chosen. In a horde many ask at every tick, so what they compare lies close together.
    struct Candidate
    {
        int x;
        int y;
        const TeamComponent* team;
        ChampionComponent* champion;
    };

    void UpdateChampionsEnemies();
    void UpdateHeroesEnemies();
    void FindCandidates();
    ChampionComponent* GetClosestEnemy(const ChampionComponent& toChampion) const;

    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<HeroComponent> heroEntitiesFilter = world.GetFilter<HeroComponent>();
    std::vector<Candidate> candidates; // In this tick; empty until somebody asks.
};

}
