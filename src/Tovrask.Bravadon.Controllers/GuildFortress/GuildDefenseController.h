#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Synergies/PlayerSynergyController.h"
#include "Tovrask.Bravadon.Controllers/Synergies/SynergyPanelController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TileHighlightTooltipCreator.h"
#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct GuildDefenseStateConfig;
}

namespace Tovrask::Bravadon::Logic
{
class GuildDefenseStateModel;
}

namespace Tovrask::Bravadon::Views
{
struct ArtifactViewData;
class SynergyPanelUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// The objects that a screen passes to GuildDefenseController. They must outlive the controller.
struct DefenseBoard
{
    Controllers::Context& Context;
    ScreenStack::ScreenMachine& Machine;
    IStateBase& Screen;
    const Config::GuildDefenseStateConfig& Config;
    const Logic::GuildDefenseStateModel& Model;
    Views::HubUiView& HubUiView;
    Views::SynergyPanelUiView& SynergyPanel;
    AssetBundles::IAssetLoaderFactory& AssetFactory;
};

// Controls the half of an arena where the defending army stands, and the panels around it. The screen itself plays the
// arena's timeline.
class GuildDefenseController
{
public:
    GuildDefenseController(DefenseBoard board, std::unique_ptr<Logic::IChampionPanelModel> championPanelModel,
        std::function<void()> deselectAll);
    ~GuildDefenseController();

    const std::shared_ptr<SimulationController>& Battle() const { return battle; }
    ChampionPanelController& ChampionPanel() { return championPanel; }
    ChampionPositionerController& Positioner() const { return *championPanel.PositionerController(); }
    PlayerSynergyController& Synergies() { return synergies; }

    void UpdateHeroInfo() { hub.UpdateHeroInfo(); }
    Views::ArtifactViewData GetArtifactViewData(const Data::ArtifactData& artifact) const;
    void PresentArtifactTooltip(
        const std::string& artifactId, Host::SceneObject& source, const BackendConfigs::Vector2& arrowOffset);

private:
    std::shared_ptr<SimulationController> CreateSimulationController() const; // also ends any earlier battle
    void PresentSynergyTooltip(const std::string& synergyId, Host::SceneObject& source);
    std::shared_ptr<Views::BoostTooltipViewData> CreateTooltipData(Host::SceneObject& source,
        const BackendConfigs::Vector2& arrowOffset, Views::TooltipArrowPosition arrowPosition) const;

    const DefenseBoard board;
    const std::shared_ptr<SimulationController> battle;
    HubController hub;
    ChampionPanelController championPanel;
    Logic::SynergyProvider synergyProvider;
    SynergyPanelController synergyPanel;
    PlayerSynergyController synergies;
    TileHighlightTooltipCreator tooltipCreator;
    Subscription synergyClicks;
};

}
