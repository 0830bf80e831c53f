#pragma once

#include "Tovrask.Bravadon.Simulation/PathFinding/IBoardPathfinding.h"

namespace Tovrask::Bravadon::Simulation
{

// Searches a way over free tiles. Ties follow the order in which tiles were found, and every battle depends on it.
class AStarPathfinding final : public IBoardPathfinding
{
public:
    explicit AStarPathfinding(ITileDistance distanceHeuristic);

    int SearchCount = 0; // For measurements.

    // The path ends at the nearest tile that can be reached, if not at `toTile` itself.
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
    BoardComponent* board = nullptr; // Of the current search.
    std::vector<Node> nodes;         // By tile index.
    std::vector<BoardTile*> openNodes;
};

}
