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

TEST_F(BoardViewTest, EveryArenaShowsItsWholeBoardAndLetsTheBattleBegin)
{
    for (const Config::ArenaCatalogEntry* entry : arenas)
    {
        SCOPED_TRACE(entry->id);
        ArenaWorldView& arena = ShowArena(*entry);
        BoardWorldView& board = ShowBoard(*entry);
        const Host::Vector2 screen = test.stage.Screen().Size();
        for (const int x : {0, data.Width - 1})
        {
            const Host::Vector3 place = board.GetTileScreenPosition(Need(board.GetTile(x, 0)));
            EXPECT_GT(place.x, 0);
            EXPECT_LT(place.x, screen.x);
        }

        int begun = 0;
        arena.OnStartTransitionCompleted.Add([&] { ++begun; });
        arena.OnChampionsReadyTransitionCompleted.Add([&] { ++begun; });
        arena.PlayStartBattleTimeline();
        test.Step(120);
        EXPECT_EQ(begun, 2);
        board.Destroy();
        arena.Destroy();
    }
}

TEST_F(BoardViewTest, AFingerFindsTilesAndWhoStandsOnThem)
{
    ShowArena(*arenas.front());
    BoardWorldView& board = ShowBoard(*arenas.front());
    const auto pointOf = [&](int x, int y)
    {
        const Host::Vector3 place = board.GetTileScreenPosition(*board.GetTile(x, y));
        return Host::Vector2{place.x, place.y};
    };

    EXPECT_EQ(board.GetTileAtScreenPosition(pointOf(1, 2)), board.GetTile(1, 2));
    EXPECT_NE(board.GetTileAtScreenPosition(pointOf(1, data.Height - 1)), board.GetTile(1, data.Height - 1))
        << "only the player's half counts at first";
    EXPECT_EQ(board.GetTileAtScreenPosition({-500, -500}), nullptr);
    board.UpdateTilesScreenPosition(false);
    EXPECT_EQ(board.GetTileAtScreenPosition(pointOf(1, data.Height - 1)), board.GetTile(1, data.Height - 1));

    EXPECT_EQ(board.GetNearestNonEmptyTile(pointOf(1, 2), 2), nullptr);
    data.GetTile(2, 2)->IsObstacle = true;
    EXPECT_EQ(board.GetNearestNonEmptyTile(pointOf(1, 2), 2), board.GetTile(2, 2));
    EXPECT_EQ(board.GetNearestNonEmptyTile(pointOf(1, 2), 1), nullptr) << "The point is beside an occupied tile.";

    data.GetTile(2, 3)->IsObstacle = true;
    const Host::Vector2 feet = pointOf(2, 2);
    const Host::Vector2 head{feet.x, feet.y + 0.7f * (pointOf(2, 3).y - feet.y)};
    EXPECT_EQ(board.GetNearestNonEmptyTile(head, 1), board.GetTile(2, 2)) << "A figure rises above its tile.";
    EXPECT_EQ(board.GetNearestNonEmptyTile(pointOf(2, 3), 1), board.GetTile(2, 3));
}

TEST_F(BoardViewTest, HighlightsStopAtTheEdgeAndEndWithTheBattle)
{
    ShowArena(*arenas.front());
    BoardWorldView& board = ShowBoard(*arenas.front());
    const auto lit = [&]
    {
        return std::ranges::count_if(board.FindAll<TileWorldView>(),
            [](const TileWorldView* tile) { return tile->ColorType() != TileColorType::Normal; });
    };
    board.SetTileColor(0, 0, 1, TileColorType::Universal);
    EXPECT_EQ(lit(), 4);
    board.SetTilesOffset({0, 0, 1}, Simulation::TileSide::Top);
    board.UpdateState(data);
    EXPECT_FLOAT_EQ(board.GetTile(0, data.Height - 1)->Position().z, data.Height + 0.5f);
    EXPECT_FLOAT_EQ(board.GetTile(0, 0)->Position().z, 0.5f);

    board.Init(data, camera.WorldCamera());
    EXPECT_EQ(lit(), 0);
    EXPECT_FLOAT_EQ(board.GetTile(0, data.Height - 1)->Position().z, data.Height - 0.5f);
}

}

}
