#include "Tovrask.Bravadon.Simulation/Components/Board.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct BoardViewTest : ViewTest
{
    const std::vector<const Config::ArenaCatalogEntry*>& arenas =
        loaders.Load<Config::ArenasCatalog>(AssetReference("catalogs/Arenas")).GetAllEntries();
    CameraWorldView& camera = Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    Simulation::BoardComponent data;

    ArenaWorldView& ShowArena(const Config::ArenaCatalogEntry& entry)
    {
        data.Initialize(entry.BoardSpecification());
        const auto& config = loaders.Load<Config::ArenaViewConfig>(entry.arenaViewConfig);
        auto& arena = Create<ArenaWorldView>(config.arenaWorldViewPrefabRef);
        arena.SetCameraWorldView(camera);
        arena.SetOffset(data.Width, data.Height);
        arena.SetArenaState(ArenaState::Tournament);
        return arena;
    }

    BoardWorldView& ShowBoard(const Config::ArenaCatalogEntry& entry)
    {
        const auto& config = loaders.Load<Config::BoardViewConfig>(entry.boardViewConfig);
        auto& board = Create<BoardWorldView>(config.boardWorldViewPrefabRef);
        board.Init(data, camera.WorldCamera());
        return board;
    }
};

TEST_F(BoardViewTest, BoardOfEveryArenaFitsTheScreen)
{
    for (const Config::ArenaCatalogEntry* entry : arenas)
    {
        SCOPED_TRACE(entry->id);
        ArenaWorldView& arena = ShowArena(*entry);
        BoardWorldView& board = ShowBoard(*entry);

        const Host::Vector2 screen = test.stage.Screen().Size();
        for (const int x : {0, data.Width - 1})
        {
            for (const int y : {0, data.Height - 1})
            {
                const Host::Vector3 corner = board.GetTileScreenPosition(Need(board.GetTile(x, y)));
                EXPECT_GT(corner.x, 0);
                EXPECT_LT(corner.x, screen.x);
                EXPECT_GT(corner.y, 0);
                EXPECT_LT(corner.y, screen.y);
            }
        }
        board.Destroy();
        arena.Destroy();
    }
}

// The battle waits for both transitions.
TEST_F(BoardViewTest, EveryArenaCompletesItsTransitions)
{
    for (const Config::ArenaCatalogEntry* entry : arenas)
    {
        SCOPED_TRACE(entry->id);
        ArenaWorldView& arena = ShowArena(*entry);
        int startTransitions = 0;
        int championsReadyTransitions = 0;
        arena.OnStartTransitionCompleted.Add([&] { ++startTransitions; });
        arena.OnChampionsReadyTransitionCompleted.Add([&] { ++championsReadyTransitions; });
        arena.PlayStartBattleTimeline();
        test.PassSeconds(2);
        EXPECT_EQ(startTransitions, 1);
        EXPECT_EQ(championsReadyTransitions, 1);
        arena.Destroy();
    }
}

// The board of the first arena.
struct ShownBoardTest : BoardViewTest
{
    BoardWorldView& board = ShowFirstBoard();

    BoardWorldView& ShowFirstBoard()
    {
        ShowArena(*arenas.front()); // The arena places the camera.
        return ShowBoard(*arenas.front());
    }

    Host::Vector2 PointOf(int x, int y) const
    {
        const Host::Vector3 place = board.GetTileScreenPosition(*board.GetTile(x, y));
        return {place.x, place.y};
    }

    ptrdiff_t CountHighlightedTiles() const
    {
        return std::ranges::count_if(board.FindAll<TileWorldView>(),
            [](const TileWorldView* tile) { return tile->ColorType() != TileColorType::Normal; });
    }
};

TEST_F(ShownBoardTest, TouchFindsTilesOfThePlayersHalf)
{
    const int lastRow = data.Height - 1; // on the opponent's half
    EXPECT_EQ(board.GetTileAtScreenPosition(PointOf(1, 2)), board.GetTile(1, 2));
    EXPECT_NE(board.GetTileAtScreenPosition(PointOf(1, lastRow)), board.GetTile(1, lastRow))
        << "Tiles of the opponent do not count.";
    EXPECT_EQ(board.GetTileAtScreenPosition({-500, -500}), nullptr) << "This point is outside the board.";

    board.UpdateTilesScreenPosition(/*skipNonPlayerTiles=*/false);
    EXPECT_EQ(board.GetTileAtScreenPosition(PointOf(1, lastRow)), board.GetTile(1, lastRow)) << "Now they count, too.";
}

TEST_F(ShownBoardTest, TouchFindsOccupiedTilesNearby)
{
    EXPECT_EQ(board.GetNearestNonEmptyTile(PointOf(1, 2), /*tilesTolerance=*/2), nullptr) << "The board is empty.";

    data.GetTile(2, 2)->IsObstacle = true; // The next tile is now occupied.
    EXPECT_EQ(board.GetNearestNonEmptyTile(PointOf(1, 2), /*tilesTolerance=*/2), board.GetTile(2, 2));
    EXPECT_EQ(board.GetNearestNonEmptyTile(PointOf(1, 2), /*tilesTolerance=*/1), nullptr)
        << "The touched point counts as the middle of a figure. From its feet, the next tile is more than 1 tile away.";
}

TEST_F(ShownBoardTest, TouchedHeadBelongsToTheTileBelow)
{
    // Two figures, one behind the other.
    data.GetTile(2, 2)->IsObstacle = true;
    data.GetTile(2, 3)->IsObstacle = true;
    const Host::Vector2 feet = PointOf(2, 2);
    const Host::Vector2 nextFeet = PointOf(2, 3);
    const Host::Vector2 head{feet.x, std::lerp(feet.y, nextFeet.y, 0.7f)};
    EXPECT_EQ(board.GetNearestNonEmptyTile(head, /*tilesTolerance=*/1), board.GetTile(2, 2))
        << "A figure rises above its tile and covers a part of the next tile.";
    EXPECT_EQ(board.GetNearestNonEmptyTile(nextFeet, /*tilesTolerance=*/1), board.GetTile(2, 3));
}

TEST_F(ShownBoardTest, HighlightStopsAtTheEdge)
{
    board.SetTileColor(/*centerX=*/0, /*centerY=*/0, /*radius=*/1, TileColorType::Universal);
    EXPECT_EQ(CountHighlightedTiles(), 4) << "The tile in the corner has three neighbours.";
}

TEST_F(ShownBoardTest, HalfOfTheBoardCanMove)
{
    const TileWorldView& firstTile = *board.GetTile(0, 0);
    const TileWorldView& lastTile = *board.GetTile(0, data.Height - 1);
    EXPECT_FLOAT_EQ(firstTile.Position().z, 0.5f) << "Tiles have a length of 1. This is the middle of the first tile.";
    EXPECT_FLOAT_EQ(lastTile.Position().z, data.Height - 0.5f);

    board.SetTilesOffset({0, 0, 1}, Simulation::TileSide::Top);
    board.UpdateState(data);
    EXPECT_FLOAT_EQ(lastTile.Position().z, data.Height - 0.5f + 1);
    EXPECT_FLOAT_EQ(firstTile.Position().z, 0.5f) << "The bottom half stays.";
}

TEST_F(ShownBoardTest, NextBattleResetsTheTiles)
{
    const TileWorldView& lastTile = *board.GetTile(0, data.Height - 1);
    const float before = lastTile.Position().z;
    board.SetTileColor(0, 0, TileColorType::Universal);
    board.SetTilesOffset({0, 0, 1}, Simulation::TileSide::Top);
    board.UpdateState(data);
    EXPECT_EQ(CountHighlightedTiles(), 1);
    EXPECT_FLOAT_EQ(lastTile.Position().z, before + 1);

    board.Init(data, camera.WorldCamera()); // the next battle
    EXPECT_EQ(CountHighlightedTiles(), 0);
    EXPECT_FLOAT_EQ(lastTile.Position().z, before);
}

}

}
