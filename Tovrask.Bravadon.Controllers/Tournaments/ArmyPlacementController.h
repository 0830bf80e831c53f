#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ArmyDeckController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/PowerLevel/PowerLevelController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardAnimationController.h"
#include "Tovrask.Bravadon.Controllers/Synergies/PlayerSynergyController.h"
#include "Tovrask.Bravadon.Controllers/Synergies/SynergyPanelController.h"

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

// What lies around the tournament's board: the champions that the player places, and what both armies gain from theirs.
// The board follows each change at once.
class ArmyPlacementController
{
public:
    // Everything must outlive it.
    ArmyPlacementController(Controllers::Context& context, Views::TournamentStateUiView& uiView,
        Logic::TournamentStateModel& model, SimulationController& battle,
        AssetBundles::IAssetLoaderFactory& assetFactory, const Config::PowerLevelConfig& powerLevelConfig);

    void BringToFront();
    void SendToBack(); // A champion that is being dragged returns to its place.

    ChampionPanelController& ChampionPanel() { return championPanel; }
    ChampionFilterController& ChampionFilter() { return championFilter; }
    ArtifactPanelController& PlayerArtifacts() { return playerArtifacts; }
    PlayerSynergyController& PlayerSynergies() { return playerSynergies; }
    void OnRewardClaimed(); // The player has more than before, and the opponent, too.

private:
    std::unique_ptr<Logic::IChampionPanelModel> CreateChampionPanelModel() const;
    ChampionPositionerController& Positioner() const { return *championPanel.PositionerController(); }
    void ShowOpponent();
    void CreatePowerLevels();
    void UpdatePowerLevels(bool isAnimated);
    void UpdateChampionCounter();

    void OnChampionPlaced(const Logic::ChampionPlacedEventArgs& placed);
    void OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed);
    void OnArmyDeckSwitch();
    void OnChampionDragStateChanged(const ChampionDragEventArgs& drag);

    Controllers::Context& context;
    Views::TournamentStateUiView& uiView;
    Logic::TournamentStateModel& model;
    SimulationController& battle;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    const Config::PowerLevelConfig& powerLevelConfig;

    ChampionPanelController championPanel;
    ChampionFilterController championFilter;
    ArmyDeckController armyDecks;
    SynergyPanelController synergyPanel;
    PlayerSynergyController playerSynergies;
    ArtifactPanelController playerArtifacts;
    HubRewardAnimationController hubRewards;
    std::vector<PowerLevelController> powerLevels; // of both armies, unless the tournament hides them
    Subscriptions subscriptions;
};

}
