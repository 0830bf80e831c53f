#pragma once

#include "Tovrask.Bravadon.Simulation/PathFinding/AStarPathfinding.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// For every champion that is not taking a step, decides whether it can attack from its tile or where it steps next.
class PathfindingSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;
    int SearchCount() const { return pathFindingAlgorithm.SearchCount; }

private:
    void UpdateTargetTiles();
    void UpdatePaths();
    void ApproachEnemy(PathComponent& path, ChampionComponent& champion);
    void UpdatePath(PathComponent& path, ChampionComponent& champion, const BoardTile& enemyTile);
    static bool CanReachTargetPosition(
        const ChampionComponent& championComponent, const PathComponent& pathComponent, const BoardTile& enemyTile);
    void RotateChampionToEnemyDirection(ChampionComponent& champion, const BoardTile& enemyTargetTile);
    WaypointPath GetNextPathWaypointTile(BoardTile& originTile, const BoardTile& targetTile, int tileReachRange);

    Filter<TransformComponent, PathComponent, ChampionComponent> championsEntitiesFilter =
        world.GetFilter<TransformComponent, PathComponent, ChampionComponent>();
    AStarPathfinding pathFindingAlgorithm{TileDistanceProvider::Euclidean};
};

}
