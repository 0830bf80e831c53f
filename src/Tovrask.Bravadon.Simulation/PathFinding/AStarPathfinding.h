#pragma once

#include "Tovrask.Bravadon.Simulation/PathFinding/IBoardPathfinding.h"

namespace Tovrask::Bravadon::Simulation
{

// Searches for a path over free tiles. If several tiles are equally good, the one that was found first is used. All
// battles depend on this order.
class AStarPathfinding final : public IBoardPathfinding
{
public:
    explicit AStarPathfinding(ITileDistance distanceHeuristic);

    int SearchCount = 0; // For measurements.

    // If `toTile` cannot be reached, the path ends at the nearest tile that can be reached.
    WaypointPath GetNextWaypointToTarget(BoardComponent& board, BoardTile& fromTile, BoardTile& toTile) override;

private:
    enum class NodeState
    {
        New,
        Open,
        Closed,
    };
    struct Node
    {
        BoardTile* Parent = nullptr;
        Fix CostToThisNode;
        Fix CostToTargetNode;
        NodeState State = NodeState::New;

        Fix NodeCost() const { return CostToThisNode + CostToTargetNode; }
    };

    Node& NodeOf(const BoardTile& tile) { return nodes[board->IndexOf(tile)]; }
    BoardTile& TakeCheapest();
    void OpenNeighbors(BoardTile& tile, const BoardTile& toTile);
    WaypointPath PathTo(BoardTile& end, const BoardTile& fromTile, bool isPartialPath);

    ITileDistance distanceHeuristic;
    BoardComponent* board = nullptr; // the board of the current search
    std::vector<Node> nodes;         // By tile index.
    std::vector<BoardTile*> openNodes;
};

}
