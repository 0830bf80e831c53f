#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Board.h"

namespace Tovrask::Bravadon::Simulation
{

class IBoardPathfinding
{
public:
    virtual ~IBoardPathfinding() = default;

    virtual WaypointPath GetNextWaypointToTarget(BoardComponent& board, BoardTile& fromTile, BoardTile& toTile) = 0;
};

}
