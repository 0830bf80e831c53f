#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Chests/DailyChestController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/StageRewardsClaimer.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePlayerInfoPanel.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows how a battle ended, in front of its board.
class BattleOverStateController : public StateController<Views::BattleOverStateUiView>, public IRequireSimulation
{
public:
    BattleOverStateController(BattleOverStateArgs stateArgs, Controllers::Context& context);

    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override
    {
        return simulationController;
    }

    Event<> PrologueFinished;
    Event<> StageRewardsClaimed; // raised when the rewards are shown

    Logic::BattleOverStateModel& Model() { return model; }
    const Logic::DailyChestModel* DailyChest() const { return dailyChest ? &dailyChest->Model : nullptr; }

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override
    {
        return stageRewardsClaimer ? stageRewardsClaimer->CurrencyStatusSettings() : std::nullopt;
    }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;

private:
    void EndBattleMood();
    const AssetReference& BannerTemplate() const;
    void ShowBanner();
    void ShowPlayers();
    Views::BattlePlayerInfoPanel& ShowPlayer(const Data::TournamentPlayerData& player, bool isEnemy);
    void ShowHeroesInArena() const;
    void OfferFriendship(Views::BattlePlayerInfoPanel& panel);
    void StartCountdown(TimeSpan timeToLeave);
    void FillDailyChest();
    void OnBattleResultShown();
    void SetupStage();
    void OnAdvanceButtonClicked();
    void ShowBattleDetails();
    Data::BattleOverViewData GetDamageDetails();
    void OpenStageDialogs();
    void AdvanceToNextState();
    void PresentStageRewards();
    void FinishTournament();
    Task<> FinishRound();

    const std::shared_ptr<Controllers::SimulationController> simulationController;
    Logic::BattleOverStateModel model;
    std::optional<DailyChestController> dailyChest;         // null if the battle does not count for the daily chest
    const Config::BattleStageConfig* stage = nullptr;       // the stage that was played; null outside the prologue
    std::optional<StageRewardsClaimer> stageRewardsClaimer; // null unless the stage was won
    bool isRoundFinished = false;
    bool isTimeUp = false;
};

}
