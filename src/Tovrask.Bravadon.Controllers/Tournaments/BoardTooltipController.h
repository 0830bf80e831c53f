#pragma once

#include "Tovrask.Bravadon.Controllers/Tooltips/TileHighlightTooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows a tooltip when the player taps a synergy, an artifact or the power level beside the board.
class BoardTooltipController
{
public:
    BoardTooltipController(const TournamentBoard& board, const SimulationController& battle);

    Controllers::TooltipCreator& TooltipCreator() { return tooltipCreator; }
    void PresentDescriptionTooltip(); // describes the tournament

private:
    void ListenToPanels(Simulation::TileSide side);
    void PresentPowerMeterTooltip();
    void IntroduceArmyDecks(const TournamentBoard& board);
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
