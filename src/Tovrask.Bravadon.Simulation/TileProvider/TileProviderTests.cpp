#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Simulation
{

TEST(TileProvider, ListsTheRowsOfASide)
{
    using namespace BoardTileInfoFactory;
    const auto rowsOf = [](const std::vector<TileInfo>& tiles)
    { return std::tuple(tiles.front().BoardPositionY, tiles.back().BoardPositionY, tiles.size()); };

    EXPECT_EQ(rowsOf(GetAllTilesFromSide(7, 5, TileSide::Bottom)), std::tuple(0, 1, 14));
    EXPECT_EQ(rowsOf(GetAllTilesFromSide(7, 5, TileSide::Top)), std::tuple(2, 4, 21));
    EXPECT_EQ(rowsOf(GetFrontTiles(7, 10, TileSide::Bottom, 2)), std::tuple(3, 4, 14));
    EXPECT_EQ(rowsOf(GetFrontTiles(7, 10, TileSide::Top, 2)), std::tuple(5, 6, 14));
    EXPECT_EQ(rowsOf(GetBackTiles(7, 10, TileSide::Bottom, 9)), std::tuple(0, 4, 35))
        << "Tiles of the other side are never included.";
    EXPECT_EQ(rowsOf(GetBackTiles(7, 10, TileSide::Top, 1)), std::tuple(9, 9, 7));
}

TEST(TileProvider, FillsTheRowOfAPreferredPlaceFirst)
{
    std::vector<TileInfo> tiles = BoardTileInfoFactory::GetAllTiles(4, 4);
    const auto place = [&]
    {
        const auto tile = ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, {2, 1});
        ChampionTileProvider::OccupyTile(tiles, tile.value(), "someone");
        return std::pair(tile->BoardPositionX, tile->BoardPositionY);
    };
    EXPECT_EQ(place(), std::pair(2, 1));
    EXPECT_EQ(place(), std::pair(1, 1));
    EXPECT_EQ(place(), std::pair(3, 1));
    EXPECT_EQ(place(), std::pair(0, 1));
    EXPECT_EQ(place(), std::pair(2, 0));

    ChampionTileProvider::FreeTile(tiles, {{}, 3, 1, TileSide::Bottom});
    EXPECT_EQ(place(), std::pair(3, 1));
    for (int i = 0; i < 3; ++i)
        place();
    EXPECT_FALSE(ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, {2, 1})) << "All tiles are occupied.";
    EXPECT_THROW(ChampionTileProvider::GetAvailableTile({}, TileSide::Bottom, {2, 1}), Base::ArgumentException);
}

}
