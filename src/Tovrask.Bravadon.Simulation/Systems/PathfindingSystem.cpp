#include "Tovrask.Bravadon.Simulation/Systems/PathfindingSystem.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Returns how near a champion must come to its target tile, in tiles.
int ReachOf(const ChampionComponent& champion, const PathComponent& path)
{
    return path.OverrideTargetTile ? 0 : champion.Status.AttackRange;
}

}

void PathfindingSystem::Run()
{
    if (simulationData.Lull.IsStandoff)
        return; // In a standoff, all champions stay on their tiles and keep their enemies.

    UpdateTargetTiles();
    UpdatePaths();
}

void PathfindingSystem::UpdateTargetTiles()
{
    for (auto [transform, path, champion] : championsEntitiesFilter)
    {
        path.HasEnemy = champion.HasValidEnemy();
        if (path.HasEnemy && !path.OverrideTargetTile)
            path.TargetTile = champion.TargetEnemy->Pathfinding->NextPathTile;
    }
}

// The champions choose their next tiles one after the other. Each choice takes into account which tiles are already
// taken.
void PathfindingSystem::UpdatePaths()
{
    for (auto [transform, path, champion] : championsEntitiesFilter)
    {
        champion.CanReachEnemy = false;
        if (champion.IsDead() || !path.IsEnabled || !path.HasReachedDestination)
            continue;

        path.StayOn(*champion.Tile);
        if (path.SleepTimer > Fix::Zero)
        {
            simulationData.Lull.HaveAllStood = false;
            path.SleepTimer -= simulationData.FixedDeltaTime;
        }
        else if (path.HasEnemy)
            ApproachEnemy(path, champion);
    }
}

void PathfindingSystem::ApproachEnemy(PathComponent& path, ChampionComponent& champion)
{
    // The enemy may have chosen its next tile since UpdateTargetTiles, so path.TargetTile may be out of date.
    const BoardTile& enemyTile =
        path.OverrideTargetTile ? *path.TargetTile : *champion.TargetEnemy->Pathfinding->NextPathTile;
    champion.CanReachEnemy = CanReachTargetPosition(champion, path, enemyTile);
    if (champion.CanReachEnemy)
        RotateChampionToEnemyDirection(champion, enemyTile);
    else if (champion.CanMove())
        UpdatePath(path, champion, enemyTile);
}

void PathfindingSystem::UpdatePath(PathComponent& path, ChampionComponent& champion, const BoardTile& enemyTile)
{
    simulationData.Lull.HaveAllStood = false;
    const WaypointPath newPath = GetNextPathWaypointTile(*champion.Tile, enemyTile, ReachOf(champion, path));
    const bool isLonger = path.NextPathWaypoint && newPath.PathCost > path.NextPathWaypoint->PathCost;
    if (isLonger && !path.WaitBeforeChangingPath)
    {
        // The champion that blocks the shorter way may soon be gone. So this champion waits for a second before it
        // takes a longer way.
        path.WaitBeforeChangingPath = true;
        path.SleepTimer = Fix::One;
        RotateChampionToEnemyDirection(champion, enemyTile);
        return;
    }

    path.NextPathWaypoint = newPath;
    path.WaitBeforeChangingPath = false;
    const bool canComeNearer = newPath.Tile && newPath.Tile != champion.Tile;
    if (canComeNearer)
    {
        path.SetNextPathTile(*champion.Tile, *newPath.Tile);
        return;
    }

    path.SleepTimer = Fix::_0_5; // seconds until the next search for a path
    if (!path.OverrideTargetTile)
        champion.IsTargetLocked = false; // There is no path to this enemy, so the nearest enemy may be chosen next.
    RotateChampionToEnemyDirection(champion, enemyTile);
}

bool PathfindingSystem::CanReachTargetPosition(
    const ChampionComponent& championComponent, const PathComponent& pathComponent, const BoardTile& enemyTile)
{
    return TileDistanceProvider::Chebyshev(*pathComponent.NextPathTile, enemyTile) <=
           ReachOf(championComponent, pathComponent);
}

void PathfindingSystem::RotateChampionToEnemyDirection(ChampionComponent& champion, const BoardTile& enemyTargetTile)
{
    if (!champion.CanRotate())
        return;

    // The board has precomputed the directions between the centers of its tiles. This saves a slow square root.
    if (champion.Position() == champion.Tile->WorldPosition)
        champion.Transform->Forward = simulationData.Board->GetDirection(*champion.Tile, enemyTargetTile);
    else
        champion.Transform->LookAt(enemyTargetTile.WorldPosition);
}

WaypointPath PathfindingSystem::GetNextPathWaypointTile(
    BoardTile& originTile, const BoardTile& targetTile, int tileReachRange)
{
    BoardComponent& board = *simulationData.Board;
    WaypointPath best = WaypointPath::Null;
    board.ForEachTileAround(targetTile, tileReachRange,
        [&](BoardTile& tile)
        {
            if (!tile.IsEmpty() || TileDistanceProvider::Chebyshev(tile, originTile) > best.PathCost)
                return;

            const WaypointPath path = pathFindingAlgorithm.GetNextWaypointToTarget(board, originTile, tile);
            const bool isBetter =
                path.IsPartialPath == best.IsPartialPath ? path.PathCost < best.PathCost : best.IsPartialPath;
            if (isBetter)
                best = path;
        });
    return best;
}

}
