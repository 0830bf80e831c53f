#pragma once

#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Events/ZombieApocalypseControllers.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/BattleTutorialController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/BattleTutorialOverlayController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows a battle from its start to its end.
class BattleStateController : public StateController<Views::BattleStateUiView, Views::BattleStateWorldView>,
                              public IRequireSimulation
{
public:
    BattleStateController(BattleStateArgs stateArgs, Controllers::Context& context);

    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override
    {
        return stateArgs.SimulationController;
    }

    const Logic::BattleStateModel& Model() const { return model; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnIdle() override;
    void OnBackButtonPressed() override;

private:
    void SetupHeader();
    void ShowPowerLevel(
        Views::PowerLevelUiView& view, const Data::TournamentPlayerData& own, const Data::TournamentPlayerData& other);
    void SetupTutorial();
    void SetupSpeed();
    std::string SpeedupLockedText() const; // such as "Unlocks in Gravemoor"
    void ApplySpeed();
    void HandleSpeedUpButtonPressed(Data::SpeedupOptionData option);

    void OnBattleEnd(Simulation::TeamComponent* winnerTeam);
    const Simulation::TeamComponent* TryGetWinnerOfDraw() const;
    void ShowRoundDamage(const Data::BattleOverData& battleOverData);
    Data::BattleOverData CreateBattleOverData(const Simulation::TeamComponent* winnerTeam) const;
    void SaveBattleDamageDetails(const Data::BattleOverData& battleOverData) const;
    Views::RoundDamageViewData CreateRoundDamageViewData(const Data::BattleOverData& battleOverData) const;
    void PresentBattleOverState(const Data::BattleOverData& battleOverData);

    const BattleStateArgs stateArgs;
    Logic::BattleStateModel model;
    std::unique_ptr<ZombieApocalypseBattleController> horde; // null in all modes except the zombie apocalypse
    std::optional<BattleTutorialController> tutorial;
    std::optional<BattleTutorialOverlayController> tutorialOverlay;
    Host::TimeScaleOverride skipping; // speeds up the game while a developer skips battles
};

}
