#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionsCatalog;
}

namespace Tovrask::Bravadon::Logic
{
class ISynergyProvider;
struct ChampionPlacedEventArgs;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;
class SynergyPanelController;
struct ChampionDragEventArgs;

// Keeps the player's synergies right while champions are dragged, placed and removed. The army keeps what the panel
// shows, also the share of a champion that is still held.
class PlayerSynergyController
{
public:
    PlayerSynergyController(const SimulationController& battle, const Config::ChampionsCatalog& championsCatalog,
        Logic::ISynergyProvider& synergyProvider, Ref<Data::ArmyData> playerArmy,
        SynergyPanelController& synergyPanelController);

    void OnDragStateChange(const ChampionDragEventArgs& drag);
    void OnPlaceChampion(const Logic::ChampionPlacedEventArgs& placed); // when it is on the board
    void OnRemoveChampion() { UpdatePlayerSynergies({}); }              // when it has left
    void OnSelectChampionReward(const std::string& championId);         // as if the champion stood on the board, too
    void OnClaimChampionReward() { UpdatePlayerSynergies({}); }
    void OnSpawnArmy() { UpdatePlayerSynergies({}); }

    static bool ShouldShowSynergiesIncreased(const Logic::ChampionPlacedEventArgs& placed);

private:
    void UpdatePlayerSynergies(std::string_view draggingChampionId);
    void ShowSynergiesIncreased(const Data::PlacedChampionData& placedChampion);
    const Simulation::ChampionSpecification* GetSpecification(std::string_view championId) const; // Null for no id.

    const SimulationController& battle;
    const Config::ChampionsCatalog& championsCatalog;
    Logic::ISynergyProvider& synergyProvider;
    const Ref<Data::ArmyData> playerArmy;
    SynergyPanelController& synergyPanelController;
};

}
