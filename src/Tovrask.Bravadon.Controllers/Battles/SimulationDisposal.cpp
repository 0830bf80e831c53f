#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"

#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.ScreenStack/IStateBase.h"

#include <ranges>

namespace Tovrask::Bravadon::Controllers
{

void SimulationDisposal::DisposeAll()
{
    if (const auto ended = std::exchange(simulationController, nullptr))
        ended->DisposeSimulation(); // needed because closing screens may keep the object alive
}

void SimulationDisposal::Follow(std::shared_ptr<SimulationController> battle)
{
    simulationController = std::move(battle);
}

// Keeps only the battle of the topmost screen that shows a battle.
void SimulationDisposal::OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase*)
{
    bool isCovered = false;
    for (const auto& state : stateStack.States() | std::views::reverse)
    {
        if (const auto* screen = dynamic_cast<const IRequireSimulation*>(state.get()))
            return KeepOnly(screen->SimulationController(), isCovered);
        isCovered |= state->GetScreenType() == ScreenStack::ScreenType::Opaque;
    }
    DisposeAll();
}

void SimulationDisposal::KeepOnly(const std::shared_ptr<SimulationController>& battle, bool isCovered)
{
    if (simulationController != battle)
        DisposeAll();
    simulationController = battle;
    if (!simulationController)
        return; // A screen that failed may have no battle.

    // While an opaque screen covers the battle, the bars of the champions are hidden.
    simulationController->SetSimulationUiViewVisibility(!isCovered);
}

}
