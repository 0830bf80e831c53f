#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

namespace Tovrask::Bravadon::Simulation
{

// A function that measures the distance between two tiles, in tiles. Board queries take such a function as an argument.
using ITileDistance = Fix (*)(const BoardTile& fromTile, const BoardTile& toTile);

namespace TileDistanceProvider
{

Fix Chebyshev(const BoardTile& fromTile, const BoardTile& toTile);
Fix Manhattan(const BoardTile& fromTile, const BoardTile& toTile);
Fix Euclidean(const BoardTile& fromTile, const BoardTile& toTile);
Fix EuclideanSquared(const BoardTile& fromTile, const BoardTile& toTile);

}

}
