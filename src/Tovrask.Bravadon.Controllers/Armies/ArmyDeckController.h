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

// Lets the player switch between stored armies. Whoever owns the board keeps the selected one in step with it.
class ArmyDeckController
{
public:
    // All must outlive it.
    ArmyDeckController(Views::ArmyDeckUiView& uiView, SimulationController& battle, Logic::ArmyDeckModel& model);

    Event<> OnSwitchArmyDeck; // The other army stands on the board.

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
