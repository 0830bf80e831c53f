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

// Updates the player's synergies while champions are dragged, placed and removed. The army stores the same synergies
// that the panel shows, including those of a champion that is still being dragged.
class PlayerSynergyController
{
public:
    PlayerSynergyController(const SimulationController& battle, const Config::ChampionsCatalog& championsCatalog,
        Logic::ISynergyProvider& synergyProvider, Ref<Data::ArmyData> playerArmy,
        SynergyPanelController& synergyPanelController);

    void OnDragStateChange(const ChampionDragEventArgs& drag);
    void OnPlaceChampion(const Logic::ChampionPlacedEventArgs& placed); // called after the champion was placed
    void OnRemoveChampion() { UpdatePlayerSynergies(); }                // called after the champion was removed
    void OnSelectChampionReward(const std::string& championId);         // shows the synergies with this champion
    void OnClaimChampionReward() { UpdatePlayerSynergies(); }
    void OnSpawnArmy() { UpdatePlayerSynergies(); }

    static bool ShouldShowSynergiesIncreased(const Logic::ChampionPlacedEventArgs& placed);

private:
    void UpdatePlayerSynergies(std::string_view draggingChampionId = {});
    void ShowSynergiesIncreased(const Data::PlacedChampionData& placedChampion);
    // Stores and shows the synergies of the army together with this champion, which may be null.
    void SetSynergiesIncluding(const Simulation::ChampionSpecification* champion);
    const Simulation::ChampionSpecification* GetSpecification(std::string_view championId) const; // null without an id

    const SimulationController& battle;
    const Config::ChampionsCatalog& championsCatalog;
    Logic::ISynergyProvider& synergyProvider;
    const Ref<Data::ArmyData> playerArmy;
    SynergyPanelController& synergyPanelController;
};

}
