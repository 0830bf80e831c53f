#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Data
{

struct ArmyData;
struct HeroData;

}

namespace Tovrask::Bravadon::Logic
{

class TournamentStateModel;

}

namespace Tovrask::Bravadon::Controllers
{

class ArmyPlacementController;
class BoardTooltipController;
class HubController;
class TournamentModifiersPanelController;

// The board before a battle: the player arranges the army against that of the opponent, and starts the battle.
class TournamentStateController : public StateController<Views::TournamentStateUiView>, public IRequireSimulation
{
public:
    explicit TournamentStateController(Controllers::Context& context);
    ~TournamentStateController() override;

    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override
    {
        return simulationController;
    }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnIdle() override;
    void OnBackButtonPressed() override;

private:
    void CreateSchedule();
    void ShowBoard();
    void PushBattleRewardState();
    void OnRewardClaimed();

    // The world.
    void CreateSimulationController();
    void SpawnArmies(const Data::ArmyData& teamA, const Data::ArmyData& teamB);
    void ShowPreparation();
    void ShowStamina();
    void UpdateHeroViewVisibility();
    void ShowOpponent();

    void PresentHeroDetailsState();
    bool HasAnotherHero() const;
    void PresentOpponentHero();
    void PresentChampionDetailsState(const std::string& championId, int championLevel, bool isEnemyChampion);

    // The start of the battle.
    bool IsBattleButtonActive() const;
    void TryStartBattle();
    Task<> StartBattle();
    Task<> PlayPreBattleSequence();
    void PresentBattleIntroState();

    std::unique_ptr<Logic::TournamentStateModel> model;
    std::shared_ptr<Controllers::SimulationController> simulationController;
    std::unique_ptr<HubController> hubController;
    Ref<Data::HeroData> heroOnBoard; // as it was when the player opened its details
    std::unique_ptr<ArmyPlacementController> armyPlacement;
    std::unique_ptr<BoardTooltipController> tooltips;
    std::unique_ptr<TournamentModifiersPanelController> modifiersPanel;
    Subscription newChampions;
    ScreenStack::LockHandle battleStartLock; // until the next screen is there
    std::shared_ptr<const std::function<bool()>> battleButtonCondition;
};

}
