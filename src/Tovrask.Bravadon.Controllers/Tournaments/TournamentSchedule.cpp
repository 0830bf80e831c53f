#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Challenges/SocialTournamentController.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxAutoOpens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/BattleHubHintsController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Permissions/PermissionScreens.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BattleStartController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardTooltipController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardWorldController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Opens its screen while the board is still appearing. Other entries wait until the board has appeared.
class EarlyAutoOpen : public AutoOpen
{
public:
    using AutoOpen::AutoOpen;

    AutoOpenStates::AutoOpenTrigger Trigger() const override
    {
        return AutoOpenStates::AutoOpenTrigger::BeforeTransition;
    }
};

}

// Lists what opens over the board by itself, the most important first. The first argument of an AutoOpen is the id of
// its screen.
void TournamentStateController::CreateSchedule()
{
    const auto waitForFriend = std::make_shared<AutoOpen>(
        "LoadingState", [this] { return model->ShouldSynchronizeRound(); },
        [this] { SocialTournamentController()->SynchronizeRound(); });
    const auto pendingBattle = std::make_shared<AutoOpen>(
        "BattleIntroState", [this] { return model->ShouldAutoStartBattle(); }, [this] { BattleStart().StartBattle(); });
    const auto resume = std::make_shared<AutoOpen>(
        "MessageBoxState", [this] { return model->IsPaused(); }, [this] { ResumeTournament(); });
    const auto battleReward = std::make_shared<AutoOpen>(
        "BattleRewardState", [this] { return model->HasRewardsToGive; }, [this] { PushBattleRewardState(); });
    const auto campaignStage = std::make_shared<EarlyAutoOpen>(
        "StagePreBattleState", [this] { return model->ShouldShowPregamePopup(); }, [this] { IntroduceStage(); });
    const auto staminaTooltip = std::make_shared<AutoOpen>(
        "TooltipState", [this] { return model->ShouldAutoOpenStaminaTooltip(); }, [this] { ExplainStamina(); });

    schedule = {
        NewSpeechDialogAutoOpen(Context(), *this, {.UsePriorityQueue = true}),
        waitForFriend,
        model->IsGuildTournament() ? NewPlayerHasBeenKickedFromGuildAutoOpen(Context(), Machine()) : nullptr,
        pendingBattle,
        NewNewCardPresentationAutoOpen(Context(), *this),
        NewBackendConfigLoaderAutoOpen(Context(), *this),
        resume,
        battleReward,
        NewHubRewardAutoOpen(Context(), *this, model->HubModel->RewardAnimationModel,
            [this] { return ArmyPlacement().GetRewardPlaces(); }),
        campaignStage,
        staminaTooltip,
    };
    std::erase(schedule, nullptr);
    if (!model->IsFocusMode())
        ScheduleGeneralMessages();
    schedule.push_back(NewSpeechDialogAutoOpen(Context(), *this, {.UsePriorityQueue = false}));
}

// These messages have nothing to do with the tournament, so they do not open in focus mode.
void TournamentStateController::ScheduleGeneralMessages()
{
    schedule.push_back(NewServerMaintenanceRewardAutoOpen(Context(), *this));
    schedule.push_back(NewRestoreStateAutoOpen(Context(), *this));
    schedule.push_back(NewAdjusterVisibilityAutoOpen(Context(), *this));
    schedule.push_back(NewExpiredBattlePassRewardsAutoOpen(Context(), *this));
    schedule.push_back(NewNotificationAuthorizationAutoOpen(Context(), *this));
    schedule.push_back(NewFriendlyChallengeRequestAutoOpen(Context(), Machine()));
}

void TournamentStateController::ResumeTournament()
{
    model->Resume();
    PushState(MessageBoxFactory::CreateResumeTournamentMessage(Context()));
}

void TournamentStateController::IntroduceStage()
{
    model->WasPreGamePopupShown = true;
    PushState(NewStagePreBattleState(Context(), *model->GetStageConfig(), /*enableCloseButton=*/false));
}

// The description of a tournament with stamina explains the stamina.
void TournamentStateController::ExplainStamina()
{
    Tooltips().PresentDescriptionTooltip();
    model->SetStaminaTutorialTooltipShown();
}

void TournamentStateController::PushBattleRewardState()
{
    BattleHubHints().CancelHintDisplay();
    const State rewards = NewBattleRewardState(Context(),
        {
            .SimulationController = simulationController,
            .PlayerSynergies = &ArmyPlacement().PlayerSynergies(),
            .PlayerArtifacts = &ArmyPlacement().PlayerArtifacts(),
            .ShowInitialTutorial = Context().Application.OnboardingContext.ShouldIntroduceArtifacts(),
            .OnRewardClaimed = [this] { OnRewardClaimed(); },
        });
    // While the rewards cover the board, the tooltips of synergies and artifacts open above the rewards.
    rewards->OnCreated.Add([this](IStateBase& screen) { Tooltips().TooltipCreator().UpdateTargetState(screen); });
    rewards->OnBroughtToFront.Add([this](IStateBase&) { PlayMusic(); }); // The player may come from the shop.
    PushState(rewards);
}

void TournamentStateController::OnRewardClaimed()
{
    hasChosenReward = true; // disables the battle button until the reward has reached its place
    model->HasRewardsToGive = false;
    model->BlockTouchOnEnter = true; // More taps on the reward must not reach the board.
    model->UpdateDungeonArtifacts();
    ArmyPlacement().OnRewardClaimed();
    World().UpdateStamina();
    Tooltips().TooltipCreator().UpdateTargetState(*this); // The tooltips open above the board again.
    ShowHeader();
    UiView().PlayBattleRewardsOut();
}

}
