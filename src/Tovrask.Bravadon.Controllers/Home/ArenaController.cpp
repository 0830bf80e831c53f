#include "Tovrask.Bravadon.Controllers/Home/ArenaController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::Bravadon::Controllers
{

void ArenaController::LoadArena(const std::string& arenaId)
{
    const Config::ArenaCatalogEntry* arena = catalogs.ArenasCatalog->GetEntry(arenaId);
    if (!arena)
        throw ArgumentException("Arena with id " + arenaId + " not found in the catalog", "arenaId");
    if (arena == currentArena)
        return;

    Destroy(); // releases the previous arena
    const auto& config = assetFactory.Load<Config::ArenaViewConfig>(arena->arenaViewConfig);
    Views::ArenaWorldView& view =
        Need(instanceProvider.GetInstance<Views::ArenaWorldView>(config.arenaWorldViewPrefabRef));
    view.SetCameraWorldView(cameraWorldView);
    view.SetOffset(arena->BoardSpecification().Width, arena->BoardSpecification().Height);
    view.SetArenaState(Views::ArenaState::Home);
    currentArena = arena;
    arenaWorldView = &view;
}

void ArenaController::UpdateArenaState(Views::ArenaState state, const Views::CameraAspectRatioConfig* customCamera)
{
    if (state == Views::ArenaState::Custom && !customCamera)
        throw NotSupportedException(
            "To use custom arena state settings, a custom camera aspect ratio config must be provided!");
    if (Views::ArenaWorldView* view = arenaWorldView.Get())
        view->SetArenaState(state, customCamera);
}

void ArenaController::UpdateArenaMood(const Config::TournamentCatalogEntry& tournament, bool instant)
{
    if (Views::ArenaWorldView* view = arenaWorldView.Get())
        view->MoodWorldView().SetArenaMood(
            {.Vignette = tournament.IsRanked(), .ArenaState = view->State(), .Instant = instant});
}

void ArenaController::Destroy()
{
    if (Views::ArenaWorldView* view = arenaWorldView.Get())
        instanceProvider.ReleaseInstance(*view);
    arenaWorldView = {};
    currentArena = nullptr;
}

const Config::ArenaViewConfig& ArenaController::ViewConfig() const
{
    return assetFactory.Load<Config::ArenaViewConfig>(Need(currentArena).arenaViewConfig);
}

}
