#include "Tovrask.Bravadon.Simulation/Systems/EnemyAssignmentSystem.h"

#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{
void EnemyAssignmentSystem::Run()
{
    UpdateChampionsEnemies();
    UpdateHeroesEnemies();
}

void EnemyAssignmentSystem::UpdateChampionsEnemies()
{
    for (auto [transform, path, champion] : championsEntitiesFilter)
    {
        if (champion.IsDead())
            continue;

        const bool mayChoose = !champion.IsTargetLocked && path.HasReachedDestination;
        if (mayChoose || !champion.HasValidEnemy())
            champion.AssignEnemy(GetClosestEnemy(champion));
    }
}

void EnemyAssignmentSystem::UpdateHeroesEnemies()
{
    for (HeroComponent& hero : heroEntitiesFilter)
        if (!hero.HasValidEnemy())
            hero.AssignEnemy(GetRandomEnemyChampion(world, simulationData.Random, hero.Team));
}

// Of equally near ones, the first in the filter.
ChampionComponent* EnemyAssignmentSystem::GetClosestEnemy(const ChampionComponent& toChampion) const
{
    ChampionComponent* closest = nullptr;
    Fix closestDistance = Fix::MaxValue;
    for (auto [transform, path, champion] : championsEntitiesFilter)
    {
        if (!champion.AreEnemies(toChampion) || champion.IsDead() ||
            champion.Status.HasEffect(StatusEffects::Stealth) || champion.Status.HasEffect(StatusEffects::Stasis))
            continue;

        const Fix distance = TileDistanceProvider::Euclidean(*toChampion.Tile, *champion.Tile);
        if (distance >= closestDistance)
            continue;

        closest = &champion;
        closestDistance = distance;
    }
    return closest;
}
}
