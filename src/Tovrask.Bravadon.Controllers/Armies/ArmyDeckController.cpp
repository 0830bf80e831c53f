#include "Tovrask.Bravadon.Controllers/Armies/ArmyDeckController.h"

#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDeckUiView.h"

namespace Tovrask::Bravadon::Controllers
{

ArmyDeckController::ArmyDeckController(
    Views::ArmyDeckUiView& uiView, SimulationController& battle, Logic::ArmyDeckModel& model)
    : uiView(uiView),
      battle(battle),
      model(model),
      clicks(uiView.OnCellClicked.Subscribe(this, &ArmyDeckController::OnArmyDeckButtonClicked))
{
    ReloadDeckCells();
}

void ArmyDeckController::ReloadDeckCells()
{
    std::vector<Views::ArmyDeckCellData> cells;
    for (int index = 0; index < Logic::ArmyDeckModel::NumberOfDecks; ++index)
        cells.push_back({
            .Index = index,
            .DeckName = std::to_string(index + 1),
            .IsActive = index == model.GetCurrentlyActiveDeckIndex(),
            .IsLocked = model.IsDeckLocked(index),
        });
    uiView.Reload(cells);
}

void ArmyDeckController::OnArmyDeckButtonClicked(int deckIndex)
{
    if (model.IsDeckLocked(deckIndex))
        return uiView.PlayLockedTooltip(deckIndex);

    SwitchArmyDeck(deckIndex);
    ReloadDeckCells();
}

void ArmyDeckController::SwitchArmyDeck(int deckIndex)
{
    // First moves the deck's champions to tiles of this board. If this fails, the old army stays on the board.
    model.AdjustDeckToArena(deckIndex);

    Data::ArmyData& army = *model.Army();
    battle.ClearPlayerBoard();
    army.SwapChampions(model.GetArmyDeck(deckIndex)->Champions);
    model.SaveSelectedDeckIndex(deckIndex);
    battle.SpawnPlayerChampions(army);
    OnSwitchArmyDeck.Raise();
}

}
