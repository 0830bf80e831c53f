#pragma once

#include "Base/Event.h"

namespace Tovrask::Bravadon::Logic
{
class ArmyDeckModel;
}

namespace Tovrask::Bravadon::Views
{
class ArmyDeckUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// Lets the player switch between saved armies. The owner of the board must save the board's changes in the selected
// army.
class ArmyDeckController
{
public:
    // All parameters must outlive this object.
    ArmyDeckController(Views::ArmyDeckUiView& uiView, SimulationController& battle, Logic::ArmyDeckModel& model);

    Event<> OnSwitchArmyDeck; // Raised after another saved army was placed on the board.

    void ReloadDeckCells();
    void SwitchArmyDeck(int deckIndex);

private:
    void OnArmyDeckButtonClicked(int deckIndex);

    Views::ArmyDeckUiView& uiView;
    SimulationController& battle;
    Logic::ArmyDeckModel& model;
    Subscription clicks;
};

}
