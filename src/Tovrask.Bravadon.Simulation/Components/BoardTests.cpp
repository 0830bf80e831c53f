#include "Tovrask.Bravadon.Simulation/Components/Board.h"

#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/PathFinding/AStarPathfinding.h"
#include "Tovrask.Bravadon.Simulation/PathFinding/NaivePathfinding.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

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

    // Builds a board from its rows, the top row first. A '#' is a taken tile.
    void Draw(const std::vector<std::string>& rows)
    {
        Build(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
        for (BoardTile& tile : board.Tiles())
            if (rows[board.Height - 1 - tile.Y][tile.X] == '#')
                Take(tile.X, tile.Y);
    }
};

}

TEST_F(BoardTest, FindsTheTileUnderAPosition)
{
    Build(3, 4, 2);
    EXPECT_EQ(board.GetNearestTile({5, 7}), &At(2, 3));
    EXPECT_EQ(board.GetNearestTile({6, 7}), nullptr) << "behind the far edge";
    EXPECT_EQ(board.GetNearestTile({-Fix::_0_1, 0}), nullptr) << "left of the board";
    EXPECT_EQ(At(2, 3).WorldPosition, FixVec2(5, 7));
}

TEST_F(BoardTest, KnowsTheExactDirectionBetweenTiles)
{
    Build(4, 6, FixedPoint::FixConst(1.3));
    for (const BoardTile& from : board.Tiles())
        for (const BoardTile& to : board.Tiles())
            EXPECT_EQ(board.GetDirection(from, to), (to.WorldPosition - from.WorldPosition).Normalize());
}

TEST_F(BoardTest, PlacesOnTheFirstFreeTileWithinReachNotOnTheNearest)
{
    const FixVec2 position(FixedPoint::FixConst(1.9), Fix::_0_5);
    EXPECT_EQ(board.GetNearestTileWithOffset(position, true), &At(1, 0));
    Take(1, 0);
    EXPECT_EQ(board.GetNearestTileWithOffset(position, true), &At(2, 0));
    EXPECT_EQ(board.GetNearestTileWithOffset(position, false), &At(1, 0));
    EXPECT_EQ(board.GetNearestTileWithOffset({9, 9}, true), &At(4, 4)) << "the nearest tile, although all are far away";
}

TEST_F(BoardTest, ChoosesFreeTilesNearAndFar)
{
    using namespace TileDistanceProvider;
    BoardTile& middle = At(2, 2);
    const auto nearest = [&](bool useBottomPriority)
    { return &board.GetNearestEmptyNeighbor(middle, 1, Manhattan, useBottomPriority); };
    EXPECT_EQ(nearest(true), &At(2, 1));
    EXPECT_EQ(nearest(false), &At(2, 3));
    Take(2, 1);
    EXPECT_EQ(nearest(true), &At(1, 2)) << "the first tile in the row";
    EXPECT_EQ(&board.GetFarthestEmptyNeighborOnTargetRadius(At(0, 0), middle, 1, Euclidean, true), &At(3, 3));
    EXPECT_EQ(&board.GetFarthestEmptyNeighborOnRadius(At(0, 0), middle, 2, Euclidean, true), &At(4, 0));
    EXPECT_EQ(&board.GetNearestAndCheapestEmptyNeighbour(At(0, 2), At(2, 1)), &At(1, 1)) << "The tile is on the way.";
    EXPECT_EQ(&board.GetNearestAndCheapestEmptyNeighbour(At(2, 4), At(2, 1)), &At(2, 2));
    EXPECT_EQ(board.GetNearestEmptyTileBehind(middle, FixVec2::UnitY, Chebyshev, 2), &At(3, 1))
        << "the last tile in this direction";

    Draw({"...", ".##", "###"});
    EXPECT_EQ(&board.GetNearestEmptyNeighbor(At(2, 0), 1, Euclidean, true), &At(2, 0))
        << "Without an empty neighbour, the tile itself is returned.";
    EXPECT_EQ(board.GetNearestEmptyTileBehind(At(0, 1), FixVec2::UnitY, Chebyshev, 9), nullptr);
}

TEST_F(BoardTest, SearchesTheBackLinesFromASidesEdge)
{
    Draw({"#####", "#..#.", ".....", "....#", "#####"});
    EXPECT_EQ(board.GetEmptyBackLineTile(At(4, 0)), &At(3, 1));
    EXPECT_EQ(board.GetEmptyBackLineTile(At(3, 2)), &At(2, 3)) << "the left tile of two";
    Draw({"..", "##", "##"});
    EXPECT_EQ(board.GetEmptyBackLineTile(At(0, 0)), &At(0, 2)) << "on the other side";
}

TEST_F(BoardTest, FindsTheWayAroundOthers)
{
    struct Case
    {
        const char* name;
        std::vector<std::string> rows; // The path leads from `a` to `z`; `1` is its first step.
        int length;
        bool isPartial;
        Fix cost;
    };
    const Fix diagonal = TileDistanceProvider::Euclidean(At(0, 0), At(1, 1));
    const Case cases[] = {
        {"straight", {"a1.z"}, 3, false, 3},
        {"diagonals are shorter than corners", {"..z", ".1.", "a.."}, 2, false, diagonal + diagonal},
        {"the first tile found wins a tie", {"..z", "a1."}, 2, false, 1 + diagonal},
        {"around a wall", {".#.", "a#z", "1#.", "..."}, 4, false, 2 + diagonal + diagonal},
        {"to the nearest tile where there is no way", {"..#.", "a1#z", "..#."}, 1, true, 1},
        {"nowhere", {"##.", "1#z"}, 1, true, 0},
    };
    for (const auto& [name, rows, length, isPartial, cost] : cases)
    {
        Draw(rows);
        BoardTile* tiles[3] = {};
        for (BoardTile& tile : board.Tiles())
        {
            const size_t mark = std::string("a1z").find(rows[board.Height - 1 - tile.Y][tile.X]);
            if (mark != std::string::npos)
                tiles[mark] = &tile;
        }
        BoardTile& from = tiles[0] ? *tiles[0] : *tiles[1];

        const WaypointPath path =
            AStarPathfinding(TileDistanceProvider::Euclidean).GetNextWaypointToTarget(board, from, *tiles[2]);
        EXPECT_EQ(path.Tile, tiles[1]) << name;
        EXPECT_EQ(path.PathLength, length) << name;
        EXPECT_EQ(path.IsPartialPath, isPartial) << name;
        EXPECT_EQ(path.PathCost, cost) << name;
    }
}

TEST_F(BoardTest, NobodyCrossesADiagonalStep)
{
    PathComponent& first = world.CreateEntity().AddOrGetComponent<PathComponent>();
    PathComponent& second = world.CreateEntity().AddOrGetComponent<PathComponent>();
    first.Initialize(board, At(0, 0));
    second.Initialize(board, At(1, 0));

    first.SetNextPathTile(At(0, 0), At(1, 1));
    second.SetNextPathTile(At(1, 0), At(0, 1));
    EXPECT_EQ(second.NextPathTile, &At(1, 0));
    EXPECT_EQ(At(1, 0).EntityInside, second.Entity);

    first.SetOriginTargetTiles(&At(0, 0), &At(4, 4)); // An effect throws the champion away in the middle of its step.
    second.SetNextPathTile(At(1, 0), At(0, 1));
    EXPECT_EQ(second.NextPathTile, &At(0, 1));
}

using BattleBoardTest = BattleTest;

TEST_F(BattleBoardTest, ANaiveStepGoesAroundAnObstacleWhichTheHashKnows)
{
    BoardComponent& board = *data.Board;
    BoardTile& between = *board.GetTile(1, 0);
    Add(1, 0, top);
    const int32_t whenTaken = between.GetVerificationHash();
    between.IsObstacle = true;
    EXPECT_NE(between.GetVerificationHash(), whenTaken);

    NaivePathfinding naive(TileDistanceProvider::Euclidean);
    const WaypointPath step = naive.GetNextWaypointToTarget(board, *board.GetTile(0, 0), *board.GetTile(4, 0));
    EXPECT_EQ(step.Tile->ToText(), "X: 1, Y: 1, EntityInside: Entity-Null");
}

TEST_F(BattleBoardTest, RefusesAFilterThatComesTooLate)
{
    EXPECT_NO_THROW(GetAllChampions(data.EcsWorld));
    EXPECT_THROW((GetFilter<MinionComponent, TeamComponent>(data.EcsWorld)), NotSupportedException);
}

}
