#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.FixedPoint/FixMath.h"

#include <algorithm>

namespace Tovrask::Bravadon::Simulation
{

FixVec2 ChampionTileProvider::GetPreferredPosition(
    const ChampionSpecification& champion, int boardWidth, int boardHeight)
{
    const bool isLargeArena = boardWidth == 7 && boardHeight == 10;
    return isLargeArena ? champion.PreferredPositionOnLargeArena : champion.PreferredPosition;
}

std::optional<TileInfo> ChampionTileProvider::GetAvailableTile(
    const std::vector<TileInfo>& allTiles, TileSide tileSide, FixVec2 preferredPosition)
{
    if (allTiles.empty())
        throw Base::ArgumentOutOfRangeException("allTiles", "Should not be empty");

    // The distance is computed with whole numbers. If two tiles have the same distance, the position's fractions
    // decide.
    const auto distanceOf = [&](const TileInfo& tile)
    {
        const int64_t columns = std::abs(tile.BoardPositionX - preferredPosition.X.AsLong());
        const int64_t rows = std::abs(tile.BoardPositionY - preferredPosition.Y.AsLong());
        return std::tuple(columns + 100 * rows, FixMath::Abs(tile.BoardPositionY - preferredPosition.Y),
            FixMath::Abs(tile.BoardPositionX - preferredPosition.X));
    };
    const TileInfo* nearest = nullptr;
    for (const TileInfo& tile : allTiles)
        if (tile.TileSide == tileSide && tile.IsEmpty() && (!nearest || distanceOf(tile) < distanceOf(*nearest)))
            nearest = &tile;
    return nearest ? std::optional(*nearest) : std::nullopt;
}

void ChampionTileProvider::OccupyTile(
    std::vector<TileInfo>& allTiles, const TileInfo& tileInfo, const std::string& occupyWithId)
{
    const auto found = std::ranges::find_if(allTiles, [&](const TileInfo& tile)
        { return tile.BoardPositionX == tileInfo.BoardPositionX && tile.BoardPositionY == tileInfo.BoardPositionY; });
    if (found != allTiles.end())
        found->ChampionId = occupyWithId;
}

void ChampionTileProvider::FreeTile(std::vector<TileInfo>& allTiles, const TileInfo& tileInfo)
{
    OccupyTile(allTiles, tileInfo, {});
}

}
