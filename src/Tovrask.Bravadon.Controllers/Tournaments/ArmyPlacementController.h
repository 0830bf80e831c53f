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

// Controls everything around the tournament's board: the player's champions, and the synergies and artifacts of both
// armies. The board shows each change at once.
class ArmyPlacementController
{
public:
    ArmyPlacementController(const TournamentBoard& board, SimulationController& battle);

    Event<> OnArmyChanged; // raised after a champion was placed or moved, or was removed by the player

    void BringToFront();
    void SendToBack(); // removes a champion that is being dragged

    ChampionPanelController& ChampionPanel() { return championPanel; }
    ChampionPositionerController& Positioner() const { return *championPanel.PositionerController(); }
    ChampionFilterController& ChampionFilter() { return championFilter; }
    ArmyDeckController& ArmyDecks() { return armyDecks; }
    ArtifactPanelController& PlayerArtifacts() { return playerArtifacts; }
    PlayerSynergyController& PlayerSynergies() { return playerSynergies; }
    const PowerLevelController& PlayerPowerLevel() const { return playerPowerLevel; }
    const PowerLevelController& OpponentPowerLevel() const { return opponentPowerLevel; }

    void ShowArmies(); // shows the artifacts and synergies of both armies
    void UpdateChampionCounter();
    // Shows the power levels of both armies. Champions that exceed a limit do not count, and a note explains this.
    void ShowFightingArmy(bool isAnimated);
    void OnRewardClaimed(); // shows what the player and the opponent have gained
    HubRewardStateArgs GetRewardPlaces();

    // Removes the player's champions, then places the suggested ones, one by one. Touch is locked meanwhile.
    void SpawnSuggestedArmy(const Ref<Data::ArmyData>& suggestedArmy);

private:
    std::unique_ptr<Logic::IChampionPanelModel> CreateChampionPanelModel() const;

    Ref<Data::ArmyData> GetFightingArmy() const;
    void UpdateLimitNote(const Data::ArmyData& fightingArmy);
    void UpdatePowerLevels(const Ref<Data::ArmyData>& fightingArmy, bool isAnimated);
    void ShowPlayer();
    void ShowOpponent();
    // true while a new artifact still has to fly to its place; its effects are shown only afterwards
    bool IsArtifactOnItsWay() const;
    void OnChampionPlaced(const Logic::ChampionPlacedEventArgs& placed);
    void OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed);
    void OnArmyDeckSwitch();
    void OnChampionDragStateChanged(const ChampionDragEventArgs& drag);
    void SaveChangedArmy();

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
    Base::Timer showOpponentTimer;
};

}
