#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Board.h"

namespace Tovrask::Bravadon::Simulation
{
// Searches a way over free tiles. Ties follow the order in which tiles were found, and every battle depends on it.
class AStarPathfinding
{
public:
    explicit AStarPathfinding(ITileDistance distanceHeuristic) : distanceHeuristic(distanceHeuristic) {}

    // The path ends at the nearest tile that can be reached, if not at `toTile` itself.
    WaypointPath GetNextWaypointToTarget(BoardComponent& board, BoardTile& fromTile, BoardTile& toTile);

private:
    struct Node
    {
        BoardTile* Tile = nullptr;
        BoardTile* Parent = nullptr;
        Fix CostToThisNode;
        Fix CostToTargetNode;

        Fix NodeCost() const { return CostToThisNode + CostToTargetNode; }
    };

    ITileDistance distanceHeuristic;
    std::vector<Node> nodes; // By tile index.
    std::vector<int> openNodes;
};
}
