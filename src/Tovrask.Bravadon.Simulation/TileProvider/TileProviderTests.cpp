#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Simulation
{

TEST(TileProvider, ListsTheRowsOfASide)
{
    using namespace BoardTileInfoFactory;
    constexpr int width = 7;
    constexpr int height = 10;
    // Returns the first row, the last row, and the number of tiles.
    const auto rowsOf = [](const std::vector<TileInfo>& tiles)
    { return std::tuple(tiles.front().BoardPositionY, tiles.back().BoardPositionY, static_cast<int>(tiles.size())); };

    EXPECT_EQ(rowsOf(GetAllTilesFromSide(width, /*boardHeight=*/5, TileSide::Bottom)), std::tuple(0, 1, 2 * width));
    EXPECT_EQ(rowsOf(GetAllTilesFromSide(width, /*boardHeight=*/5, TileSide::Top)), std::tuple(2, 4, 3 * width))
        << "The middle row belongs to the upper side.";

    EXPECT_EQ(rowsOf(GetFrontTiles(width, height, TileSide::Bottom, /*radius=*/2)), std::tuple(3, 4, 2 * width));
    EXPECT_EQ(rowsOf(GetFrontTiles(width, height, TileSide::Top, /*radius=*/2)), std::tuple(5, 6, 2 * width));

    EXPECT_EQ(rowsOf(GetBackTiles(width, height, TileSide::Top, /*radius=*/1)), std::tuple(9, 9, width));
    EXPECT_EQ(rowsOf(GetBackTiles(width, height, TileSide::Bottom, /*radius=*/9)), std::tuple(0, 4, 5 * width))
        << "Tiles of the other side are never included.";
}

TEST(TileProvider, ChampionsFillTheirPreferredRowFirst)
{
    std::vector<TileInfo> tiles = BoardTileInfoFactory::GetAllTiles(/*boardWidth=*/4, /*boardHeight=*/4);
    const auto placeNext = [&]
    {
        const auto tile = ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, {2, 1});
        ChampionTileProvider::OccupyTile(tiles, tile.value(), "champion");
        return std::pair(tile->BoardPositionX, tile->BoardPositionY);
    };
    EXPECT_EQ(placeNext(), std::pair(2, 1)) << "the preferred place";
    EXPECT_EQ(placeNext(), std::pair(1, 1));
    EXPECT_EQ(placeNext(), std::pair(3, 1));
    EXPECT_EQ(placeNext(), std::pair(0, 1));
    EXPECT_EQ(placeNext(), std::pair(2, 0)) << "The preferred row is full.";

    ChampionTileProvider::FreeTile(tiles, {.BoardPositionX = 3, .BoardPositionY = 1});
    EXPECT_EQ(placeNext(), std::pair(3, 1));

    for (int i = 0; i < 3; ++i) // the other tiles of the lowest row
        placeNext();
    EXPECT_FALSE(ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, {2, 1})) << "All tiles are occupied.";
}

TEST(TileProvider, RejectsABoardWithoutTiles)
{
    EXPECT_THROW(ChampionTileProvider::GetAvailableTile({}, TileSide::Bottom, {2, 1}), Base::ArgumentException);
}

}
