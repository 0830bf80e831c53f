#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

namespace Tovrask::Bravadon::Logic
{
class TournamentStateModel;
}

namespace Tovrask::Bravadon::Controllers
{

class ArmyPlacementController;
class BattleStartController;
class BoardDetailsController;
class BoardTooltipController;
class BoardWorldController;
class SocialTournamentController;
class TournamentHeaderController;
class TournamentModifiersPanelController;
class TournamentTutorialController;
class BattleHubHintsController;
struct TournamentBoard;

// The board before a battle. The player arranges the army against the opponent's army, and starts the battle.
// Smaller controllers, the companions, do the work. Tutorials and trackers listen to their events, from OnCreated to
// OnDestroyed.
class TournamentStateController : public StateController<Views::TournamentStateUiView>, public IRequireSimulation
{
public:
    TournamentStateController(const TournamentStateArgs& args, Controllers::Context& context);
    ~TournamentStateController() override;

    Logic::TournamentStateModel& Model() const;
    const TournamentBoard& Board() const;
    BoardWorldController& World() const;
    ArmyPlacementController& ArmyPlacement() const;
    BattleStartController& BattleStart() const;
    BoardDetailsController& Details() const;
    BoardTooltipController& Tooltips() const;
    TournamentHeaderController& Header() const;
    TournamentTutorialController& TutorialController() const;
    BattleHubHintsController& BattleHubHints() const;
    TournamentModifiersPanelController& ModifiersPanel() const;
    Controllers::ForfeitController& ForfeitController() const;
    // Null unless the tournament is against a friend.
    Controllers::SocialTournamentController* SocialTournamentController() const;

    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override
    {
        return simulationController;
    }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

    void RefreshPlayerName();
    void RefreshTournamentModifiers(bool initialVisibility);

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnIdle() override;
    void OnBackButtonPressed() override;

private:
    struct Companions;

    Task<> MakeSpareViewsAsync();
    bool IsOldScreenLeaving() const;
    void PlayArenaIntro();
    void InstantiateGameModeViews();
    void ConnectArtifactsPanel();
    void InstantiateHeroStats(Views::HeroDetailsUiView& hero, const AssetBundles::ViewTemplate& statsView);
    void PlayMusic();
    void ListenToButtons();
    void ConnectCompanions();
    void LoseByTime();
    void SetupNavigationButtonConditions();
    void ShowBoard();
    void AllowOnlyMoves();
    void ShowHeader();
    void SetFilterPanelOpen(bool isOpen);
    void PresentTournamentInfo();
    void PresentArtifactSelection();
    void PresentLeaderboardsState();
    void PresentForfeitState();

    // Defined in TournamentSchedule.cpp.
    void CreateSchedule();
    void ScheduleGeneralMessages();
    void ResumeTournament();
    void IntroduceStage();
    void ExplainStamina();
    void PushBattleRewardState();
    void OnRewardClaimed();

    const TournamentStateArgs stateArgs;
    std::unique_ptr<Logic::TournamentStateModel> model;
    std::shared_ptr<Controllers::SimulationController> simulationController; // The battle's screens use it later, too.
    std::unique_ptr<Companions> companions;
    bool hasChosenReward = false; // true after the player has chosen a reward, until the reward has reached its place
    std::vector<std::shared_ptr<const std::function<bool()>>> navigationConditions;
};

}
