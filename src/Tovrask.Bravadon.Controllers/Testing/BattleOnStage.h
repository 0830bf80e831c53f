#pragma once

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Bravadon.Views/Testing/ContentStage.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Tovrask::Bravadon::Controllers
{

// Battles with the game's own champions, pictures and arena, but without its screens.
struct BattleOnStage : Views::ContentStage
{
    static constexpr double FrameSeconds = 1.0 / 60;
    static constexpr const char* ArenaId = "ForestArena"; // 7 x 10 tiles
    static constexpr int Seed = 7;

    Timers::HeartbeatSystem heartbeat{test.frames};
    const Config::StartupStateConfig& startup = loaders.Load<Config::StartupStateConfig>(AssetReference("startup"));
    const Config::Catalogs& catalogs = *startup.catalogIndex;
    const Simulation::GameModeSpecification& gameMode =
        *catalogs.GameplayModesCatalog->defaultGameplayMode->gameModeSpecificationConfig;
    Views::CameraWorldView& camera = Create<Views::CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    Pooling::InstanceProvider pool;

    // Returns a battle that has not started yet. Both armies already stand on the board.
    std::shared_ptr<SimulationController> MakeBattle(
        const Data::ArmyData& lowerArmy, const Data::ArmyData& upperArmy, bool playAsTeamB = false)
    {
        const Config::ScreenStateCatalogEntry& board = Need(catalogs.ScreenStatesCatalog->GetEntry("TournamentState"));
        auto battle = std::make_shared<SimulationController>(
            SimulationControllerParams{
                .Catalogs = &catalogs,
                .SimulationConfig = As<const Config::SimulationControllerConfig>(board.assets.at(0)),
                .GameModeSystemSpecification = &gameMode,
                .ArenaId = ArenaId,
                .CameraWorldView = &camera,
                .GlobalInstanceProvider = &pool,
                .PlayAsTeamB = playAsTeamB,
            },
            Data::QualitySettingsType::High);
        battle->SetSeed(Seed);
        battle->SpawnTeamAArmy(lowerArmy);
        battle->SpawnTeamBArmy(upperArmy);
        battle->ForceTick();
        return battle;
    }

    static void Start(SimulationController& battle)
    {
        battle.Signals().DispatchPreBattleStartTriggeredSignal();
        battle.StartBattle({});
        battle.SetBattleSimulationState();
    }

    static bool IsOver(const SimulationController& battle)
    {
        return battle.ViewSystemData().GetSimulationState() == Simulation::SimulationState::EndBattle;
    }

    void PlayToEnd(const SimulationController& battle, double frameSeconds = FrameSeconds)
    {
        while (!IsOver(battle))
            test.frames.Step(frameSeconds);
    }
};

}
