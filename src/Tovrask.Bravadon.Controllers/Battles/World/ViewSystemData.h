#pragma once

#include "Base/Event.h"
#include "Host/Scene/Geometry.h"
#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"
#include "Tovrask.Timers/TimerFactory.h"

#include <functional>

namespace Host
{
class Camera;
class CanvasComponent;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
enum class QualitySettingsType;
}

namespace Tovrask::Bravadon::Simulation
{
struct GameModeStatus;
}

namespace Tovrask::Bravadon::Views
{
class ArenaWorldView;
class BattleHeaderUiView;
class BattleOvertimeUiView;
class BoardWorldView;
class CameraWorldView;
class HeroWorldView;
class SimulationUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// What all view systems of one battle share.
class ViewSystemData
{
public:
    ViewSystemData(Simulation::World& ecsWorld, Views::CameraWorldView& worldCameraView,
        const Config::Catalogs& catalogs, Data::QualitySettingsType qualitySettingsType)
        : EcsWorld(ecsWorld),
          WorldCameraView(worldCameraView),
          Catalogs(catalogs),
          QualitySettingsType(qualitySettingsType)
    {
    }

    Simulation::World& EcsWorld; // read-only for the view systems
    Views::CameraWorldView& WorldCameraView;
    const Config::Catalogs& Catalogs;
    const Data::QualitySettingsType QualitySettingsType;
    AssetBundles::AssetLoaderFactory AssetLoaderFactory; // keeps the battle's view configurations loaded
    Timers::TimerFactory TimerFactory;                   // Its timers end with the battle.

    // These functions return values of the battle model.
    std::function<Simulation::SimulationState()> GetSimulationState;
    std::function<const Simulation::GameModeStatus&()> GetGameModeState;
    std::function<float()> GetBattleTimer; // seconds

    // The seconds since the last frame. If a frame has several ticks, the value is 0 in all ticks except the last one.
    float DeltaTime = 0;
    bool IsLastTickOfFrame() const { return DeltaTime > 0; }

    Simulation::TeamComponent* TeamA = nullptr; // at the bottom
    Simulation::TeamComponent* TeamB = nullptr; // at the top
    bool PlayAsTeamB = false;
    Simulation::TeamComponent* PlayerTeam() const { return PlayAsTeamB ? TeamB : TeamA; }
    Simulation::TeamComponent* EnemyTeam() const { return PlayAsTeamB ? TeamA : TeamB; }

    bool HideChampionsLevel = false;
    bool AreOpponentLevelsUnknown = false;
    bool BattleSpeedUpActive = false; // If true, small effects are left out.
    bool ZoomInArena = false;
    int MostSummoned = 12; // the number of views that are created in advance from each template for minions

    // BoardView and ArenaView are null until the first update of the views.
    Views::BoardWorldView* BoardView = nullptr;
    Views::ArenaWorldView* ArenaView = nullptr;
    Views::SimulationUiView* SimulationUiView = nullptr;

    // Each of these pointers is null until its view exists.
    Views::HeroWorldView* PlayerHeroWorldView = nullptr;
    Views::HeroWorldView* EnemyHeroWorldView = nullptr;
    Views::BattleHeaderUiView* BattleHeaderUiView = nullptr;
    Views::BattleOvertimeUiView* BattleOvertimeUiView = nullptr;

    Event<> OnPlayerHeroSet;
    void SetPlayerHeroWorldView(Views::HeroWorldView* heroWorldView);

    Host::CanvasComponent& CanvasView() const;
    Host::Camera& WorldCamera() const;
    Host::Vector3 GetTileWorldPosition(int x, int y) const;
    Host::Vector2 GetTileScreenPosition(int x, int y) const;
};

}
