#pragma once

#include "Tovrask.Bravadon.Simulation/PathFinding/IBoardPathfinding.h"

namespace Tovrask::Bravadon::Simulation
{

// Looks only one step ahead: to the free neighbour that is nearest to the target.
class NaivePathfinding final : public IBoardPathfinding
{
public:
    explicit NaivePathfinding(ITileDistance distanceHeuristic) : distanceHeuristic(distanceHeuristic) {}

    WaypointPath GetNextWaypointToTarget(BoardComponent& board, BoardTile& fromTile, BoardTile& toTile) override
    {
        BoardTile& next = board.GetEmptyNeighborNearestTo(
            fromTile, toTile, /*radius=*/1, distanceHeuristic, /*useBottomPriority=*/true);
        return {.Tile = &next, .PathLength = 1, .PathCost = Fix::One};
    }

private:
    ITileDistance distanceHeuristic;
};

}
