#include "Tovrask.Bravadon.Simulation/Systems/EnemyAssignmentSystem.h"

#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{
void EnemyAssignmentSystem::Run()
{
    if (!simulationData.Lull.IsStandoff)
        UpdateChampionsEnemies();
    UpdateHeroesEnemies();
}

void EnemyAssignmentSystem::UpdateChampionsEnemies()
{
    for (ChampionComponent& champion : championsFilter)
    {
        if (champion.IsDead())
            continue;

        const bool mayChoose = !champion.IsTargetLocked && champion.Pathfinding->HasReachedDestination;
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
    int closestSquare = std::numeric_limits<int>::max();
    for (ChampionComponent& champion : championsFilter)
    {
        if (!champion.AreEnemies(toChampion) || champion.IsDead() ||
            champion.Status.HasOneOf(StatusEffects::Stealth | StatusEffects::Stasis))
            continue;

        // Squares put them in the same order as distances.
        const int columns = toChampion.Tile->X - champion.Tile->X;
        const int rows = toChampion.Tile->Y - champion.Tile->Y;
        const int square = columns * columns + rows * rows;
        if (square >= closestSquare)
            continue;

        closest = &champion;
        closestSquare = square;
    }
    return closest;
}
}
