#include "Tovrask.Bravadon.Controllers/Battles/World/BoardViewSystem.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::BoardComponent;
using Simulation::TileSide;

void BoardViewFactory::CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents)
{
    BoardComponent& board = *Simulation::As<BoardComponent>(&dataComponent);
    const Config::ArenaCatalogEntry& entry = Need(viewSystemData.Catalogs.ArenasCatalog->GetEntry(board.Id));
    CreateBoardView(board, entry.boardViewConfig, createdComponents);
    CreateArenaView(board, entry.arenaViewConfig, createdComponents);
}

void BoardViewFactory::CreateBoardView(
    BoardComponent& board, const AssetReference& viewConfig, ComponentViews& createdComponents)
{
    const AssetReference& prefab = Load<Config::BoardViewConfig>(viewConfig).boardWorldViewPrefabRef;
    auto& boardView = TakeFromPool<Views::BoardWorldView>(prefab, /*parent=*/nullptr, createdComponents);
    boardView.Init(board, viewSystemData.WorldCamera());
    viewSystemData.BoardView = &boardView;
}

void BoardViewFactory::CreateArenaView(
    const BoardComponent& board, const AssetReference& viewConfig, ComponentViews& createdComponents)
{
    const AssetReference& prefab = Load<Config::ArenaViewConfig>(viewConfig).arenaWorldViewPrefabRef;
    auto& arenaView = TakeFromPool<Views::ArenaWorldView>(prefab, /*parent=*/nullptr, createdComponents);
    arenaView.ZoomIn = viewSystemData.ZoomInArena;
    arenaView.SetCameraWorldView(viewSystemData.WorldCameraView);
    viewSystemData.ArenaView = &arenaView;
    if (viewSystemData.PlayAsTeamB)
    {
        arenaView.SetMirroredArenaOffset(board.Width, board.Height);
        arenaView.SetArenaState(Views::ArenaState::TournamentTeamB);
    }
    else
    {
        arenaView.SetOffset(board.Width, board.Height);
        arenaView.SetArenaState(Views::ArenaState::Tournament);
    }
}

BoardViewSystem::BoardViewSystem(
    ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider)
    : ViewSystemBase(viewSystemData, viewProvider)
{
    skipDelayedFrames = true;
    viewProvider.AddViewFactory<BoardComponent>(
        std::make_unique<BoardViewFactory>(instanceProvider, viewSystemData, viewProvider));
}

void BoardViewSystem::OnRun()
{
    // The player's half is always at the bottom of the screen.
    const TileSide playerSide = viewSystemData.PlayAsTeamB ? TileSide::Top : TileSide::Bottom;
    for (BoardComponent& board : boards)
    {
        auto* boardView = viewProvider.GetComponentView<Views::BoardWorldView>(&board);
        const auto* arenaView = viewProvider.GetComponentView<Views::ArenaWorldView>(&board);
        if (!boardView || !arenaView)
            continue;

        boardView->UpdateState(board);
        boardView->SetTilesOffset(arenaView->BottomTilesOffset(), playerSide);
        boardView->SetTilesOffset(arenaView->UpperTilesOffset(), Opposite(playerSide));
    }
}

}
