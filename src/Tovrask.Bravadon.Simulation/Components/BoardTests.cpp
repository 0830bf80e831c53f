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
    std::vector<std::string> picture;

    void Build(int width, int height, SingleFix tileSize = 1)
    {
        specification.Width = width;
        specification.Height = height;
        specification.TileSize = tileSize;
        board.Initialize(specification);
    }

    BoardTile& At(int x, int y) { return *board.GetTile(x, y); }
    void Take(BoardTile& tile) { tile.EntityInside = board.Entity; }

    // Builds a board from its rows, the top row first. Each character is the name of its tile. A tile with a '#' or a
    // capital letter is taken.
    void Draw(const std::vector<std::string>& rows)
    {
        picture = rows;
        Build(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
        for (BoardTile& tile : board.Tiles())
        {
            const char name = NameOf(tile);
            if (name == '#' || (name >= 'A' && name <= 'Z'))
                Take(tile);
        }
    }

    char NameOf(const BoardTile& tile) const { return picture[board.Height - 1 - tile.Y][tile.X]; }
    char NameOf(const BoardTile* tile) const { return tile ? NameOf(*tile) : '0'; } // '0' means that there is no tile.
    BoardTile& Named(char name)
    {
        const auto tiles = board.Tiles();
        return *std::ranges::find(tiles, name, [this](const BoardTile& tile) { return NameOf(tile); });
    }
};

}

TEST_F(BoardTest, FindsTheTileUnderAPosition)
{
    Build(/*width=*/3, /*height=*/4, /*tileSize=*/2);
    EXPECT_EQ(board.GetNearestTile({5, 7}), &At(2, 3));
    EXPECT_EQ(At(2, 3).WorldPosition, FixVec2(5, 7)) << "This is the centre of the last tile.";
    EXPECT_EQ(board.GetNearestTile({6, 7}), nullptr) << "The last tile ends at 6.";
    EXPECT_EQ(board.GetNearestTile({-Fix::_0_1, 0}), nullptr) << "left of the board";
}

TEST_F(BoardTest, StoredDirectionsAreExact)
{
    Build(/*width=*/4, /*height=*/6, /*tileSize=*/FixedPoint::FixConst(1.3));
    for (const BoardTile& from : board.Tiles())
        for (const BoardTile& to : board.Tiles())
            EXPECT_EQ(board.GetDirection(from, to), (to.WorldPosition - from.WorldPosition).Normalize())
                << from.ToText() << " to " << to.ToText();
}

TEST_F(BoardTest, PrefersTheFirstTileWithinReach)
{
    Draw({"abcd"});
    const FixVec2 position(FixedPoint::FixConst(2.1), Fix::_0_5); // on c, but also less than one tile from b
    EXPECT_EQ(NameOf(board.GetNearestTileWithOffset(position, /*shouldBeEmpty=*/true)), 'b');
    EXPECT_EQ(NameOf(board.GetNearestTileWithOffset({9, 9}, /*shouldBeEmpty=*/true)), 'd')
        << "If no tile is within reach, the nearest tile is used.";

    Take(Named('b'));
    EXPECT_EQ(NameOf(board.GetNearestTileWithOffset(position, /*shouldBeEmpty=*/true)), 'c');
    EXPECT_EQ(NameOf(board.GetNearestTileWithOffset(position, /*shouldBeEmpty=*/false)), 'b');
}

TEST_F(BoardTest, FindsTheNearestFreeNeighbor)
{
    Draw({
        "789",
        "456",
        "123",
    });
    const auto nearest = [&](bool useBottomPriority)
    {
        return NameOf(board.GetNearestEmptyNeighbor(
            Named('5'), /*radius=*/1, TileDistanceProvider::Manhattan, useBottomPriority));
    };
    // The tiles 2, 4, 6 and 8 are equally near.
    EXPECT_EQ(nearest(/*useBottomPriority=*/true), '2');
    EXPECT_EQ(nearest(/*useBottomPriority=*/false), '8');
    Take(Named('2'));
    EXPECT_EQ(nearest(/*useBottomPriority=*/true), '4') << "Within a row, the first tile wins.";
}

TEST_F(BoardTest, WithoutAFreeNeighborTheTileItselfIsReturned)
{
    Draw({
        "...",
        ".##",
        ".#A",
    });
    const BoardTile& found = board.GetNearestEmptyNeighbor(
        Named('A'), /*radius=*/1, TileDistanceProvider::Euclidean, /*useBottomPriority=*/true);
    EXPECT_EQ(NameOf(found), 'A');
}

TEST_F(BoardTest, FindsTheFreeTileBehindATarget)
{
    Draw({
        ".....",
        ".789.",
        ".4t6.",
        ".123.",
        "a....",
    });
    const auto findBehind = [&]
    {
        return NameOf(board.GetFarthestEmptyNeighborOnTargetRadius(/*from=*/Named('a'), /*to=*/Named('t'),
            /*radius=*/1, TileDistanceProvider::Euclidean, /*useBottomPriority=*/true));
    };
    EXPECT_EQ(findBehind(), '9') << "Of the tiles around the target t, this is the farthest from the start a.";
    Take(Named('9'));
    EXPECT_EQ(findBehind(), '6') << "The tiles 6 and 8 are equally far from the start. The lower tile wins.";
}

TEST_F(BoardTest, FindsTheFreeTileFarthestFromATarget)
{
    Draw({
        "c...d",
        ".....",
        "..t..",
        ".....",
        "a...b",
    });
    // The four corners are equally far from the target t. The start a is left out, and the lowest other corner wins.
    const auto findFarthest = [&]
    {
        return NameOf(board.GetFarthestEmptyNeighborOnRadius(/*from=*/Named('a'), /*to=*/Named('t'),
            /*radius=*/2, TileDistanceProvider::Euclidean, /*useBottomPriority=*/true));
    };
    EXPECT_EQ(findFarthest(), 'b');
    Take(Named('b'));
    EXPECT_EQ(findFarthest(), 'c') << "Within a row, the first tile wins.";
}

TEST_F(BoardTest, FindsTheFreeTileBeforeATarget)
{
    Draw({
        "..b..",
        ".....",
        "a.2..",
        ".1T..",
        ".....",
    });
    // Four tiles are equally near to the target T. Of these, the free tile nearest to the start is chosen.
    EXPECT_EQ(NameOf(board.GetNearestAndCheapestEmptyNeighbour(/*from=*/Named('a'), /*to=*/Named('T'))), '1');
    EXPECT_EQ(NameOf(board.GetNearestAndCheapestEmptyNeighbour(/*from=*/Named('b'), /*to=*/Named('T'))), '2');

    Take(Named('1'));
    EXPECT_EQ(NameOf(board.GetNearestAndCheapestEmptyNeighbour(/*from=*/Named('a'), /*to=*/Named('T'))), '2');
}

TEST_F(BoardTest, FindsTheNearestFreeTileBehind)
{
    // "Forward" is towards the top row, so the lower rows are behind.
    const auto findBehind = [&](BoardTile& from)
    {
        return board.GetNearestEmptyTileBehind(
            from, /*forwardVector=*/FixVec2::UnitY, TileDistanceProvider::Chebyshev, /*maxDistance=*/2);
    };
    Draw({
        "...",
        ".a.",
        "1#3",
        "456",
    });
    EXPECT_EQ(NameOf(findBehind(Named('a'))), '3') << "The last of the nearest tiles wins.";

    Draw({
        "...",
        "a..",
        "###",
    });
    EXPECT_EQ(findBehind(Named('a')), nullptr) << "All tiles behind are taken.";
}

// The search begins at the back row on the given tile's own side. In the first row with a free tile, the free tile
// nearest to the given tile's column is chosen.
TEST_F(BoardTest, FindsTheFreeTileNearestToItsBackRow)
{
    Draw({
        "#####", // the back row of the top side
        "#.2#.",
        "...b.", // The middle row belongs to the top side.
        "...1#",
        "####A", // the back row of the bottom side
    });
    EXPECT_EQ(NameOf(board.GetEmptyBackLineTile(Named('A'))), '1');
    EXPECT_EQ(NameOf(board.GetEmptyBackLineTile(Named('b'))), '2') << "The left tile of two equally near tiles wins.";

    Draw({
        "1.",
        "##",
        "A#",
    });
    EXPECT_EQ(NameOf(board.GetEmptyBackLineTile(Named('A'))), '1') << "The tile's own side is full.";
}

TEST_F(BoardTest, FindsTheWayAroundOthers)
{
    struct Case
    {
        const char* name;
        std::vector<std::string> rows; // The path leads from `a` to `z`; `1` is its first step.
        int length;
        Fix cost;
        bool isPartial = false;
    };
    Build(2, 2);
    const Fix diagonal = TileDistanceProvider::Euclidean(At(0, 0), At(1, 1)); // the cost of a diagonal step
    const Case cases[] = {
        {"straight", {"a1.z"}, 3, 3},
        {"diagonals are shorter than corners", {"..z", ".1.", "a.."}, 2, diagonal + diagonal},
        {"the first tile found wins a tie", {"..z", "a1."}, 2, 1 + diagonal},
        {"around a wall", {".#.", "a#z", "1#.", "..."}, 4, 2 + diagonal + diagonal},
        {"without a way to the target, to the nearest tile", {"..#.", "a1#z", "..#."}, 1, 1, /*isPartial=*/true},
    };
    for (const auto& [name, rows, length, cost, isPartial] : cases)
    {
        Draw(rows);
        const WaypointPath path =
            AStarPathfinding(TileDistanceProvider::Euclidean).GetNextWaypointToTarget(board, Named('a'), Named('z'));
        EXPECT_EQ(NameOf(path.Tile), '1') << name;
        EXPECT_EQ(path.PathLength, length) << name;
        EXPECT_EQ(path.PathCost, cost) << name;
        EXPECT_EQ(path.IsPartialPath, isPartial) << name;
    }
}

TEST_F(BoardTest, WithoutAFreeNeighborAPathStaysOnItsTile)
{
    Draw({
        "##.",
        "a#z",
    });
    const WaypointPath path =
        AStarPathfinding(TileDistanceProvider::Euclidean).GetNextWaypointToTarget(board, Named('a'), Named('z'));
    EXPECT_EQ(NameOf(path.Tile), 'a');
    EXPECT_EQ(path.PathLength, 1) << "The path contains only the tile itself.";
    EXPECT_EQ(path.PathCost, Fix::Zero);
    EXPECT_TRUE(path.IsPartialPath);
}

TEST_F(BoardTest, DiagonalStepsDoNotCross)
{
    Draw({
        "cd.",
        "ab.",
    });
    PathComponent& first = world.CreateEntity().AddOrGetComponent<PathComponent>();
    PathComponent& second = world.CreateEntity().AddOrGetComponent<PathComponent>();
    first.Initialize(board, Named('a'));
    second.Initialize(board, Named('b'));

    first.SetNextPathTile(Named('a'), Named('d'));
    second.SetNextPathTile(Named('b'), Named('c'));
    EXPECT_EQ(NameOf(second.NextPathTile), 'b') << "The second champion has to wait for the first.";
    EXPECT_EQ(Named('b').EntityInside, second.Entity);

    first.SetOriginTargetTiles(&Named('a'), &At(2, 0)); // An effect throws the champion away in the middle of its step.
    second.SetNextPathTile(Named('b'), Named('c'));
    EXPECT_EQ(NameOf(second.NextPathTile), 'c') << "The way is free again.";
}

TEST_F(BoardTest, ANaiveStepGoesAroundAnObstacle)
{
    Draw({
        ".1..",
        "ao.z",
    });
    Named('o').IsObstacle = true;
    NaivePathfinding naive(TileDistanceProvider::Euclidean);
    EXPECT_EQ(NameOf(naive.GetNextWaypointToTarget(board, Named('a'), Named('z')).Tile), '1');
}

TEST_F(BoardTest, TheHashDistinguishesObstaclesFromTakenTiles)
{
    Draw({"#"});
    const int32_t hashOfTakenTile = At(0, 0).GetVerificationHash();
    At(0, 0).IsObstacle = true;
    EXPECT_NE(At(0, 0).GetVerificationHash(), hashOfTakenTile);
}

TEST_F(BoardTest, TilesAreShownWithTheirPlaceAndEntity)
{
    Build(2, 2);
    EXPECT_EQ(At(1, 1).ToText(), "X: 1, Y: 1, EntityInside: Entity-Null");
    Take(At(1, 1));
    EXPECT_EQ(At(1, 1).ToText(), "X: 1, Y: 1, EntityInside: " + board.Entity.ToText());
}

using WorldQueriesTest = BattleTest;

// A late filter could list the entities in another order than the filters that were created before the entities.
TEST_F(WorldQueriesTest, RefusesANewFilterAfterTheFirstEntity)
{
    EXPECT_NO_THROW(GetAllChampions(data.EcsWorld)) << "This filter was created before the battle.";
    EXPECT_THROW((GetFilter<MinionComponent, TeamComponent>(data.EcsWorld)), NotSupportedException)
        << "This filter is new.";
}

}
