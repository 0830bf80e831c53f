#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ArmyDeckController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Controllers/PowerLevel/PowerLevelController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Synergies/PlayerSynergyController.h"
#include "Tovrask.Bravadon.Controllers/Synergies/SynergyPanelController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

// What lies around the tournament's board: the champions that the player places, and what both armies gain from theirs.
// The board follows each change at once.
class ArmyPlacementController
{
public:
    ArmyPlacementController(const TournamentBoard& board, SimulationController& battle);

    Event<> OnArmyChanged; // A champion was placed, moved or taken back.

    void BringToFront();
    void SendToBack(); // A champion that is being dragged leaves the board.

    ChampionPanelController& ChampionPanel() { return championPanel; }
    ChampionPositionerController& Positioner() const { return *championPanel.PositionerController(); }
    ChampionFilterController& ChampionFilter() { return championFilter; }
    ArmyDeckController& ArmyDecks() { return armyDecks; }
    ArtifactPanelController& PlayerArtifacts() { return playerArtifacts; }
    PlayerSynergyController& PlayerSynergies() { return playerSynergies; }
    const PowerLevelController& PlayerPowerLevel() const { return playerPowerLevel; }
    const PowerLevelController& OpponentPowerLevel() const { return opponentPowerLevel; }

    void ShowArmies(); // the artifacts and synergies of both
    void UpdateChampionCounter();
    void UpdatePowerLevels(bool isAnimated); // Whoever is marked does not count, which a note tells.
    void OnRewardClaimed();                  // The player has more than before, and the opponent, too.
    HubRewardStateArgs GetRewardPlaces();

    // In place of the champions whom the player has placed, one by one. Touch is locked meanwhile.
    void SpawnSuggestedArmy(const Ref<Data::ArmyData>& suggestedArmy);

private:
    std::unique_ptr<Logic::IChampionPanelModel> CreateChampionPanelModel() const;

    Ref<Data::ArmyData> GetFightingArmy() const;
    void ShowPlayer();
    void ShowOpponent();
    bool IsArtifactOnItsWay() const; // What it changes is shown when it has landed.
    void OnChampionPlaced(const Logic::ChampionPlacedEventArgs& placed);
    void OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed);
    void OnArmyDeckSwitch();
    void OnChampionDragStateChanged(const ChampionDragEventArgs& drag);
    void KeepChange();

    const TournamentBoard& board;
    Controllers::Context& context;
    Views::TournamentStateUiView& uiView;
    Logic::TournamentStateModel& model;
    SimulationController& battle;
    AssetBundles::IAssetLoaderFactory& assetFactory;

    ChampionPanelController championPanel;
    ChampionFilterController championFilter;
    ArmyDeckController armyDecks;
    SynergyPanelController synergyPanel;
    PlayerSynergyController playerSynergies;
    ArtifactPanelController playerArtifacts;
    PowerLevelController playerPowerLevel;
    PowerLevelController opponentPowerLevel;
    std::optional<ScreenStack::LockHandle> suggestionLock;
    Subscriptions subscriptions;
    Base::Timer opponentToShow;
};

}
