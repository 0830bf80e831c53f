#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// How a battle ended, over the board where it was fought.
class BattleOverStateController : public StateController<Views::BattleOverStateUiView>, public IRequireSimulation
{
public:
    BattleOverStateController(BattleOverStateArgs stateArgs, Controllers::Context& context);

    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override
    {
        return simulationController;
    }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
    void SetPlayers();
    void OnAdvanceButtonClicked();
    void ShowBattleDetails();
    void AdvanceToNextState();
    Task<> FinishRound();

    const std::shared_ptr<Controllers::SimulationController> simulationController;
    Logic::BattleOverStateModel model;
};

}
