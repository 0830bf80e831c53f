#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleIntroStateModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleIntroStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows both players before a battle. The battle starts by itself.
class BattleIntroStateController : public StateController<Views::BattleIntroStateUiView>, public IRequireSimulation
{
public:
    BattleIntroStateController(BattleStateArgs stateArgs, Controllers::Context& context);

    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override
    {
        return stateArgs.SimulationController;
    }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnBackButtonPressed() override {}

private:
    void ShowHeader();
    void ShowBattleNumber();
    void ShowSide(Views::HeroBattleIntroUiView& side, const Data::TournamentPlayerData& player, bool isEnemy);
    void HideHeroesInArena() const;
    void SetHeroesEnable(bool areEnabled) const;

    const BattleStateArgs stateArgs;
    const Logic::BattleIntroStateModel model;
};

}
