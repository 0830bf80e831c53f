#include "Tovrask.Bravadon.Simulation/Systems/EnemyAssignmentSystem.h"

#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

void EnemyAssignmentSystem::Run()
{
    if (!simulationData.Lull.IsStandoff) // In a standoff, all champions keep their enemies.
        UpdateChampionsEnemies();
    UpdateHeroesEnemies();
}

void EnemyAssignmentSystem::UpdateChampionsEnemies()
{
    candidates.clear();
    for (ChampionComponent& champion : championsFilter)
    {
        if (champion.IsDead())
            continue;

        // A champion that fights or walks to its next tile keeps its enemy as long as this enemy is valid.
        const bool isBusy = champion.IsTargetLocked || !champion.Pathfinding->HasReachedDestination;
        if (isBusy && champion.HasValidEnemy())
            continue;

        if (candidates.empty())
            CollectCandidates(); // needed only in ticks in which a champion chooses an enemy
        champion.AssignEnemy(GetClosestEnemy(champion));
    }
}

void EnemyAssignmentSystem::UpdateHeroesEnemies()
{
    for (HeroComponent& hero : heroEntitiesFilter)
        if (!hero.HasValidEnemy())
            hero.AssignEnemy(GetRandomEnemyChampion(world, simulationData.Random, hero.Team));
}

void EnemyAssignmentSystem::CollectCandidates()
{
    for (ChampionComponent& champion : championsFilter)
        if (!champion.IsDead() && !champion.Status.HasOneOf(StatusEffects::Stealth | StatusEffects::Stasis))
            candidates.push_back(
                {.x = champion.Tile->X, .y = champion.Tile->Y, .team = champion.Team, .champion = &champion});
}

// If several enemies are equally near, returns the first one in the filter.
ChampionComponent* EnemyAssignmentSystem::GetClosestEnemy(const ChampionComponent& toChampion) const
{
    const BoardTile& from = *toChampion.Tile;
    ChampionComponent* closest = nullptr;
    int closestSquare = std::numeric_limits<int>::max();
    for (const auto& [x, y, team, champion] : candidates)
    {
        // Squared distances have the same order as distances.
        const int square = (from.X - x) * (from.X - x) + (from.Y - y) * (from.Y - y);
        if (team == toChampion.Team || square >= closestSquare)
            continue;

        closest = champion;
        closestSquare = square;
    }
    return closest;
}

}
