#include "Tovrask.Bravadon.Simulation/PathFinding/AStarPathfinding.h"

namespace Tovrask::Bravadon::Simulation
{

AStarPathfinding::AStarPathfinding(ITileDistance distanceHeuristic) : distanceHeuristic(distanceHeuristic)
{
    constexpr size_t mostTiles = 128;
    nodes.reserve(mostTiles);
    openNodes.reserve(mostTiles);
}

WaypointPath AStarPathfinding::GetNextWaypointToTarget(
    BoardComponent& searchedBoard, BoardTile& fromTile, BoardTile& toTile)
{
    if (&toTile == &fromTile)
        return {.Tile = &fromTile};

    ++SearchCount;
    board = &searchedBoard;
    nodes.assign(board->Tiles().size(), {});
    NodeOf(fromTile).CostToTargetNode = distanceHeuristic(fromTile, toTile);
    openNodes.assign(1, &fromTile);

    BoardTile* closest = &fromTile;
    while (!openNodes.empty())
    {
        BoardTile& current = TakeCheapest();
        if (&current == &toTile)
            return PathTo(current, fromTile, /*isPartialPath=*/false);
        if (NodeOf(current).CostToTargetNode < NodeOf(*closest).CostToTargetNode)
            closest = &current;

        NodeOf(current).State = NodeState::Closed;
        OpenNeighbors(current, toTile);
    }
    return PathTo(*closest, fromTile, /*isPartialPath=*/true);
}

// Removes the first of the cheapest tiles and returns it. The other tiles keep their order.
BoardTile& AStarPathfinding::TakeCheapest()
{
    // This loop is faster than std::ranges::min_element, which would calculate the costs twice.
    size_t cheapest = 0;
    Fix lowestCost = Fix::MaxValue;
    for (size_t i = 0; i < openNodes.size(); ++i)
    {
        const Fix cost = NodeOf(*openNodes[i]).NodeCost();
        if (cost >= lowestCost)
            continue;

        cheapest = i;
        lowestCost = cost;
    }
    BoardTile& tile = *openNodes[cheapest];
    openNodes.erase(openNodes.begin() + cheapest);
    return tile;
}

void AStarPathfinding::OpenNeighbors(BoardTile& tile, const BoardTile& toTile)
{
    board->ForEachTileAround(tile, /*radius=*/1,
        [&](BoardTile& neighbor)
        {
            Node& node = NodeOf(neighbor);
            if (node.State == NodeState::Closed || !neighbor.IsEmpty() || !board->AreLinked(tile, neighbor))
                return;

            const Fix cost = NodeOf(tile).CostToThisNode + distanceHeuristic(tile, neighbor);
            if (node.State == NodeState::Open && cost >= node.CostToThisNode)
                return;

            if (node.State == NodeState::New)
                openNodes.push_back(&neighbor);
            node = {.Parent = &tile,
                .CostToThisNode = cost,
                .CostToTargetNode = distanceHeuristic(neighbor, toTile),
                .State = NodeState::Open};
        });
}

// Follows the path back from its end to find its first step.
WaypointPath AStarPathfinding::PathTo(BoardTile& end, const BoardTile& fromTile, bool isPartialPath)
{
    BoardTile* firstStep = &end;
    int length = 1;
    while (firstStep != &fromTile && NodeOf(*firstStep).Parent != &fromTile)
    {
        firstStep = NodeOf(*firstStep).Parent;
        ++length;
    }
    return {.Tile = firstStep,
        .PathLength = length,
        .IsPartialPath = isPartialPath,
        .PathCost = NodeOf(end).CostToThisNode};
}

}
