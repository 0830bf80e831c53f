#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Assigns an enemy to every champion and hero.
class EnemyAssignmentSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override { candidates.reserve(128); }
    void Run() override;

private:
    // A champion that can be chosen as an enemy. In battles with many champions, this data is compared very often, so
    // it is stored close together.
    struct Candidate
    {
        int x;
        int y;
        const TeamComponent* team;
        ChampionComponent* champion;
    };

    void UpdateChampionsEnemies();
    void UpdateHeroesEnemies();
    void CollectCandidates();
    ChampionComponent* GetClosestEnemy(const ChampionComponent& toChampion) const;

    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<HeroComponent> heroEntitiesFilter = world.GetFilter<HeroComponent>();
    std::vector<Candidate> candidates; // for the current tick; empty until a champion needs an enemy
};

}
