#include "Tovrask.Bravadon.Controllers/Synergies/PlayerSynergyController.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPositionerController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Synergies/SynergyPanelController.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Returns true if there are more champions than the last tier requires, so that another champion changes nothing.
bool IsSynergyMaxed(const Simulation::SynergyData& synergy)
{
    const auto& tiers = synergy.Synergy->Tiers;
    return tiers.empty() || tiers.back()->Requirement < synergy.Count;
}

}

PlayerSynergyController::PlayerSynergyController(const SimulationController& battle,
    const Config::ChampionsCatalog& championsCatalog, Logic::ISynergyProvider& synergyProvider,
    Ref<Data::ArmyData> playerArmy, SynergyPanelController& synergyPanelController)
    : battle(battle),
      championsCatalog(championsCatalog),
      synergyProvider(synergyProvider),
      playerArmy(std::move(playerArmy)),
      synergyPanelController(synergyPanelController)
{
}

void PlayerSynergyController::OnDragStateChange(const ChampionDragEventArgs& drag)
{
    if (drag.DragState == ChampionDragState::Started)
        UpdatePlayerSynergies(drag.ChampionId);
    else if (!drag.WasChampionDraggedToTile) // Otherwise, OnPlaceChampion updates the synergies.
        UpdatePlayerSynergies();
}

void PlayerSynergyController::OnPlaceChampion(const Logic::ChampionPlacedEventArgs& placed)
{
    if (ShouldShowSynergiesIncreased(placed))
        ShowSynergiesIncreased(*placed.Champion);
    else
        UpdatePlayerSynergies();
}

void PlayerSynergyController::OnSelectChampionReward(const std::string& championId)
{
    UpdatePlayerSynergies(playerArmy->ContainsChampion(championId) ? "" : championId);
}

bool PlayerSynergyController::ShouldShowSynergiesIncreased(const Logic::ChampionPlacedEventArgs& placed)
{
    return !placed.SourcePosition;
}

// Shows the synergies of the champions on the board. If a champion is being dragged, the panel also highlights the
// synergies that this champion would increase.
void PlayerSynergyController::UpdatePlayerSynergies(std::string_view draggingChampionId)
{
    const Simulation::ChampionSpecification* champion = GetSpecification(draggingChampionId); // null without an id
    SetSynergiesIncluding(champion);
    for (const Simulation::SynergyData& synergy : playerArmy->Synergies.List)
    {
        if (IsSynergyMaxed(synergy))
            continue; // Another champion cannot increase this synergy.

        const bool wouldGrow = synergy.Synergy->IsAffectByChampion(champion); // false without a champion
        synergyPanelController.SetPotentialSynergyState(synergy.Id, wouldGrow);
    }
}

void PlayerSynergyController::ShowSynergiesIncreased(const Data::PlacedChampionData& placedChampion)
{
    const Simulation::ChampionSpecification* champion = GetSpecification(placedChampion.Id);
    const Views::BoardWorldView& board = Need(battle.ViewSystemData().BoardView);
    const Host::Vector3 tilePosition =
        board.GetTileScreenPosition(Need(board.GetTile(placedChampion.Position->X, placedChampion.Position->Y)));

    SetSynergiesIncluding(champion); // The champion is already in the army, but is counted only once.
    for (const Simulation::SynergyData& synergy : playerArmy->Synergies.List)
    {
        if (!synergy.Synergy->IsAffectByChampion(champion))
            continue;
        if (!IsSynergyMaxed(synergy)) // Otherwise, the synergy was already at its last tier.
            synergyPanelController.ShowSynergyActivation(synergy.Id, {tilePosition.x, tilePosition.y});
        synergyPanelController.SetPotentialSynergyState(synergy.Id, /*isPotentialState=*/false);
    }
}

void PlayerSynergyController::SetSynergiesIncluding(const Simulation::ChampionSpecification* champion)
{
    playerArmy->Synergies = synergyProvider.GetSynergies(playerArmy->Champions, champion);
    synergyPanelController.UpdateSynergies(playerArmy->Synergies, /*includeInactiveSynergies=*/true);
}

const Simulation::ChampionSpecification* PlayerSynergyController::GetSpecification(std::string_view championId) const
{
    return championId.empty() ? nullptr : &Need(championsCatalog.GetEntry(championId)).Specification();
}

}
