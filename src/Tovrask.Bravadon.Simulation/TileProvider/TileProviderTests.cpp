#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Simulation
{

// Places champions on the lower half of a small board. Their preferred place is (2, 1), in the upper row of this half.
struct ChampionTileProviderTest : testing::Test
{
    std::vector<TileInfo> tiles = BoardTileInfoFactory::GetAllTiles(/*boardWidth=*/4, /*boardHeight=*/4);

    std::optional<TileInfo> FindTile() const
    {
        return ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, {2, 1});
    }
    std::pair<int, int> PlaceNext()
    {
        const TileInfo tile = FindTile().value();
        ChampionTileProvider::OccupyTile(tiles, tile, "champion");
        return {tile.BoardPositionX, tile.BoardPositionY};
    }
};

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

TEST_F(ChampionTileProviderTest, ChampionsFillTheirPreferredRowFirst)
{
    EXPECT_EQ(PlaceNext(), std::pair(2, 1)) << "the preferred place";
    EXPECT_EQ(PlaceNext(), std::pair(1, 1));
    EXPECT_EQ(PlaceNext(), std::pair(3, 1));
    EXPECT_EQ(PlaceNext(), std::pair(0, 1));
    EXPECT_EQ(PlaceNext(), std::pair(2, 0)) << "The preferred row is full.";
}

TEST_F(ChampionTileProviderTest, AFreedTileIsUsedAgain)
{
    for (int i = 0; i < 5; ++i) // fills the preferred row, and one tile of the next row
        PlaceNext();
    ChampionTileProvider::FreeTile(tiles, {.BoardPositionX = 3, .BoardPositionY = 1});
    EXPECT_EQ(PlaceNext(), std::pair(3, 1));
}

TEST_F(ChampionTileProviderTest, AFullHalfHasNoTile)
{
    for (int i = 0; i < 2 * 4; ++i) // two rows of four tiles
        PlaceNext();
    EXPECT_FALSE(FindTile());
}

TEST(TileProvider, RejectsABoardWithoutTiles)
{
    EXPECT_THROW(ChampionTileProvider::GetAvailableTile({}, TileSide::Bottom, {2, 1}), Base::ArgumentException);
}

}
