#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildDefenseController.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildDefenseStateModel.h"
#include "Tovrask.Bravadon.Views/Artifacts/IArtifactPanelUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyPanelUiView.h"

namespace Tovrask::Bravadon::Controllers
{

using Arrow = Views::TooltipArrowPosition;
using Simulation::TileSide;

GuildDefenseController::GuildDefenseController(DefenseBoard defenseBoard,
    std::unique_ptr<Logic::IChampionPanelModel> championPanelModel, std::function<void()> deselectAll)
    : board(defenseBoard),
      battle(CreateSimulationController()),
      hub(board.HubUiView, *board.Model.HubModel, board.Context.Application.Catalogs, board.AssetFactory),
      championPanel(std::move(championPanelModel),
          std::make_unique<Logic::ChampionPositionerModel>(board.Model.ArmyData, nullptr,
              board.Context.Application.Catalogs, *board.Model.ChampionPositioner,
              board.Context.Application.OnboardingContext),
          board.HubUiView.ChampionPanelUiView(),
          {
              .AssetFactory = board.AssetFactory,
              .BoardView = Need(battle->ViewSystemData().BoardView),
              .BoardTileProvider = *battle,
              .InstanceProvider = board.Context.TournamentInstanceProvider,
          }),
      synergyProvider(
          *board.Context.Application.Catalogs.ChampionsCatalog, *board.Context.Application.Catalogs.SynergiesCatalog),
      synergyPanel(board.SynergyPanel, board.AssetFactory, *board.Context.Application.Catalogs.SynergiesCatalog),
      synergies(*battle, *board.Context.Application.Catalogs.ChampionsCatalog, synergyProvider, board.Model.ArmyData,
          synergyPanel),
      tooltipCreator(board.Context, board.Machine, board.Screen, *battle, board.AssetFactory, std::move(deselectAll)),
      synergyClicks(board.SynergyPanel.OnSynergyClicked.Subscribe(
          [this](const std::string& id, Host::SceneObject* picture) { PresentSynergyTooltip(id, *picture); }))
{
    hub.UpdateHeroInfo();
    synergies.OnSpawnArmy();
    championPanel.Update();
    battle->SetChampionRotationProvider(&Positioner());
}

GuildDefenseController::~GuildDefenseController() { battle->DisposeSimulation(); }

std::shared_ptr<SimulationController> GuildDefenseController::CreateSimulationController() const
{
    board.Context.SimulationDisposal.DisposeAll(); // There can be only one battle at a time.
    auto simulation = std::make_shared<SimulationController>(
        SimulationControllerParams{
            .Catalogs = &board.Context.Application.Catalogs,
            .SimulationConfig = &board.Config,
            .GameModeSystemSpecification = &board.Model.GameMode(),
            .ArenaId = Need(board.Config.arenaCatalogEntry).id,
            .CameraWorldView = board.Context.Screen.WorldCamera,
            .GlobalInstanceProvider = &board.Context.TournamentInstanceProvider,
        },
        board.Context.User.CurrentPlayer()->Settings->Quality->QualitySettingsType);
    simulation->SpawnTeamAArmy(*board.Model.ArmyData);
    // The defence board shows no heroes. Their views can be hidden only after a tick has created them.
    simulation->ForceTick();
    simulation->SetPlayerHeroEnable(false);
    simulation->SetEnemyHeroEnable(false);
    return simulation;
}

Views::ArtifactViewData GuildDefenseController::GetArtifactViewData(const Data::ArtifactData& artifact) const
{
    const auto& entry = Need(board.Context.Application.Catalogs.ArtifactsCatalog->GetEntry(artifact.Id));
    return {artifact.Id, &board.AssetFactory.Load<Config::ArtifactViewConfig>(entry.viewConfig), artifact.Count};
}

void GuildDefenseController::PresentArtifactTooltip(
    const std::string& artifactId, Host::SceneObject& source, const BackendConfigs::Vector2& arrowOffset)
{
    const auto& entry = Need(board.Context.Application.Catalogs.ArtifactsCatalog->GetEntry(artifactId));
    tooltipCreator.PresentArtifactTooltip(artifactId,
        board.AssetFactory.Load<Config::ArtifactViewConfig>(entry.viewConfig), board.Model.ArmyData->Artifacts,
        TileSide::Bottom, CreateTooltipData(source, arrowOffset, Arrow::Top));
}

void GuildDefenseController::PresentSynergyTooltip(const std::string& synergyId, Host::SceneObject& source)
{
    board.SynergyPanel.GetSynergyView(synergyId).ToggleSelectedState(true);
    const auto& entry = Need(board.Context.Application.Catalogs.SynergiesCatalog->GetEntry(synergyId));
    tooltipCreator.PresentSynergyTooltip(synergyId,
        board.AssetFactory.Load<Config::SynergyViewConfig>(entry.synergyViewConfig), board.Model.ArmyData->Synergies,
        Need(board.Config.boostTooltipConfig), TileSide::Bottom,
        CreateTooltipData(source, board.Config.tooltipArrowOffsetSynergy, Arrow::Bottom));
}

std::shared_ptr<Views::BoostTooltipViewData> GuildDefenseController::CreateTooltipData(
    Host::SceneObject& source, const BackendConfigs::Vector2& arrowOffset, Arrow arrowPosition) const
{
    auto data = std::make_shared<Views::BoostTooltipViewData>();
    data->Source = &source;
    data->TooltipSettings = {
        .ContentOffset = {board.Config.playerTooltipOffset.x, board.Config.playerTooltipOffset.y},
        .ArrowPosition = arrowPosition,
        .ArrowOffset = {arrowOffset.x, arrowOffset.y},
        .UseBoardTooltipStyle = true,
    };
    data->PrefabReference = board.Config.boostTooltipUiView;
    return data;
}

}
