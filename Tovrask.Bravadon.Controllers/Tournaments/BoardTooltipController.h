#pragma once

#include "Tovrask.Bravadon.Controllers/Tooltips/TileHighlightTooltipCreator.h"

namespace Tovrask::Bravadon::Config
{

struct TournamentStateConfig;

}

namespace Tovrask::Bravadon::Logic
{

class TournamentStateModel;

}

namespace Tovrask::Bravadon::Views
{

class TournamentStateUiView;

}

namespace Tovrask::Bravadon::Controllers
{

// Explains what lies around the tournament's board when the player taps it.
class BoardTooltipController
{
public:
    // Everything must outlive it.
    BoardTooltipController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, IStateBase& screen,
        Views::TournamentStateUiView& uiView, const Logic::TournamentStateModel& model,
        const SimulationController& battle, AssetBundles::IAssetLoaderFactory& assetFactory,
        const Config::TournamentStateConfig& config);

    Controllers::TooltipCreator& TooltipCreator() { return tooltipCreator; }
    void PresentDescriptionTooltip(); // of the tournament

private:
    void PresentPowerMeterTooltip();
    void PresentTooltip(Host::SceneObject& source, const Views::TooltipSettingsData& settings, std::string description);
    void PresentSynergyTooltip(Simulation::TileSide side, const std::string& synergyId, Host::SceneObject& source);
    void PresentArtifactTooltip(Simulation::TileSide side, const std::string& artifactId, Host::SceneObject& source);
    std::shared_ptr<Views::BoostTooltipViewData> CreateTooltipData(
        Host::SceneObject& source, bool concernsOpponent) const;
    const Data::ArmyData& GetArmy(Simulation::TileSide side) const;

    const Config::Catalogs& catalogs;
    Views::TournamentStateUiView& uiView;
    const Logic::TournamentStateModel& model;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    const Config::TournamentStateConfig& config;
    TileHighlightTooltipCreator tooltipCreator;
    Subscriptions subscriptions;
};

}
