#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Chests/DailyChestController.h"
#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePlayerInfoPanel.h"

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

    Logic::BattleOverStateModel& Model() { return model; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
    const AssetReference& BannerTemplate() const;
    void ShowBanner();
    void ShowPlayers();
    Views::BattlePlayerInfoPanel& ShowPlayer(const Data::TournamentPlayerData& player, bool isEnemy);
    void ShowHeroesInArena() const;
    void OfferFriendship(Views::BattlePlayerInfoPanel& panel);
    void StartCountdown(TimeSpan timeToLeave);
    void FillDailyChest();
    void OnBattleResultShown();
    void OnAdvanceButtonClicked();
    void ShowBattleDetails();
    void AdvanceToNextState();
    Task<> FinishRound();

    const std::shared_ptr<Controllers::SimulationController> simulationController;
    Logic::BattleOverStateModel model;
    std::optional<CountdownTimerController> countdown;
    std::optional<DailyChestController> dailyChest; // None in battles that do not count for it.
    bool isRoundFinished = false;
    bool isTimeUp = false;
};

}
