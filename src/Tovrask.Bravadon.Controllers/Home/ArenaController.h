#pragma once

#include "Host/Scene/ISceneObject.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct ArenaCatalogEntry;
struct ArenaViewConfig;
struct Catalogs;
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Views
{
enum class ArenaState;
class ArenaWorldView;
class CameraAspectRatioConfig;
class CameraWorldView;
}

namespace Tovrask::Pooling
{
class InstanceProvider;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows one arena behind a screen, without a battle.
class ArenaController
{
public:
    ArenaController(AssetBundles::IAssetLoaderFactory& assetFactory, const Config::Catalogs& catalogs,
        Views::CameraWorldView& cameraWorldView, Pooling::InstanceProvider& instanceProvider)
        : assetFactory(assetFactory),
          catalogs(catalogs),
          cameraWorldView(cameraWorldView),
          instanceProvider(instanceProvider)
    {
    }
    ~ArenaController() { Destroy(); }
    ArenaController(const ArenaController&) = delete;
    ArenaController& operator=(const ArenaController&) = delete;

    void LoadArena(const std::string& arenaId); // replaces the previous arena
    void UpdateArenaState(Views::ArenaState state, const Views::CameraAspectRatioConfig* customCamera = nullptr);
    void UpdateArenaMood(const Config::TournamentCatalogEntry& tournament, bool instant);
    void Destroy(); // releases the current arena

    const Config::ArenaViewConfig& ViewConfig() const; // the configuration of the current arena
    Views::ArenaWorldView* ArenaWorldView() const { return arenaWorldView.Get(); } // null if no arena is loaded

private:
    AssetBundles::IAssetLoaderFactory& assetFactory;
    const Config::Catalogs& catalogs;
    Views::CameraWorldView& cameraWorldView;
    Pooling::InstanceProvider& instanceProvider;
    const Config::ArenaCatalogEntry* currentArena = nullptr;
    Host::ScenePointer<Views::ArenaWorldView> arenaWorldView;
};

}
