#include "Tovrask.Bravadon.Simulation/TileDistance.h"

#include "Tovrask.Bravadon.Simulation/Components/Board.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation::TileDistanceProvider
{

namespace
{

constexpr int TableSize = 16; // in tiles; every board is smaller

const auto euclideanTable = []
{
    std::array<Fix, TableSize * TableSize> table;
    for (int y = 0; y < TableSize; ++y)
        for (int x = 0; x < TableSize; ++x)
            table[x + y * TableSize] = FixMath::Sqrt(x * x + y * y);
    return table;
}();

}

Fix Manhattan(const BoardTile& fromTile, const BoardTile& toTile)
{
    return std::abs(fromTile.X - toTile.X) + std::abs(fromTile.Y - toTile.Y);
}

Fix Euclidean(const BoardTile& fromTile, const BoardTile& toTile)
{
    const int x = std::abs(fromTile.X - toTile.X);
    const int y = std::abs(fromTile.Y - toTile.Y);
    return x < TableSize && y < TableSize ? euclideanTable[x + y * TableSize] : FixMath::Sqrt(x * x + y * y);
}

Fix EuclideanSquared(const BoardTile& fromTile, const BoardTile& toTile)
{
    const int x = fromTile.X - toTile.X;
    const int y = fromTile.Y - toTile.Y;
    return x * x + y * y;
}

}
