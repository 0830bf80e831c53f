#include "Tovrask.Bravadon.Simulation/Components/Board.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Simulation
{
namespace
{
struct BoardTest : testing::Test
{
    World world;
    BoardSpecification specification;
    BoardComponent& board = world.CreateEntity().AddOrGetComponent<BoardComponent>();

    BoardTest() { Build(5, 5); }

    void Build(int width, int height, SingleFix tileSize = 1)
    {
        specification.Width = width;
        specification.Height = height;
        specification.TileSize = tileSize;
        board.Initialize(specification);
    }

    BoardTile& At(int x, int y) { return *board.GetTile(x, y); }
    void Take(int x, int y) { At(x, y).EntityInside = board.Entity; }
};
}

TEST_F(BoardTest, FindsTheTileUnderAPosition)
{
    Build(3, 4, 2);
    EXPECT_EQ(board.GetNearestTile({5, 7}), &At(2, 3));
    EXPECT_EQ(board.GetNearestTile({6, 7}), nullptr) << "the far edge";
    EXPECT_EQ(board.GetNearestTile({-Fix::_0_1, 0}), nullptr) << "left of the board";
    EXPECT_EQ(At(2, 3).WorldPosition, FixVec2(5, 7));
}

TEST_F(BoardTest, PlacesOnTheFirstFreeTileWithinReachNotOnTheNearest)
{
    const FixVec2 position(FixedPoint::FixConst(1.9), Fix::_0_5);
    EXPECT_EQ(board.GetNearestTileWithOffset(position, true), &At(1, 0));
    Take(1, 0);
    EXPECT_EQ(board.GetNearestTileWithOffset(position, true), &At(2, 0));
    EXPECT_EQ(board.GetNearestTileWithOffset(position, false), &At(1, 0));
    EXPECT_EQ(board.GetNearestTileWithOffset({9, 9}, true), &At(4, 4)) << "the nearest, when all are far";
}
}
