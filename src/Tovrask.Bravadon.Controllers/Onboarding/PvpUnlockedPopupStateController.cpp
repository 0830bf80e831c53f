#include "Tovrask.Bravadon.Controllers/Onboarding/PvpUnlockedPopupStateController.h"

#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using enum Logic::PvpUnlockState;
using Step = Data::PrologueTutorialStep;

PvpUnlockedPopupStateController::PvpUnlockedPopupStateController(Controllers::Context& context)
    : StateController(context, "PvpUnlockedPopupState", ScreenType::Transparent),
      model(context.User, context.Application)
{
}

void PvpUnlockedPopupStateController::OnCreate()
{
    StateController::OnCreate();
    Context().MusicController.PlayMainThemeMusic(Context().User, Context().Application.Catalogs);
    Listen(UiView().EnterButtonClicked(), &PvpUnlockedPopupStateController::OnClickEnter);
}

// Called after a dialog, or the screen for the player's name, has closed. The model's state names the next step.
void PvpUnlockedPopupStateController::OnIdle()
{
    if (model.State == SetName)
    {
        model.State = TournamentIntro;
        PushState(NewSetPlayerNameState(Context()));
    }
    else if (model.State == TournamentIntro)
    {
        model.State = EnterTournament;
        Context().Application.OnboardingContext.Progress.TryAddStep(Step::EnterName);
        PlayerNameEntered.Raise();
        UiView().SetEnterButtonText(Localizer::Instance().GetText("tutorial.pvp.enter"));
        PushState(NewSpeechDialogState(
            Context(), {.DialogId = "Pvp_intro", .DynamicParams = {Context().User.CurrentPlayer()->User->Name}}));
    }
}

void PvpUnlockedPopupStateController::OnBackButtonPressed()
{
    PushState(MessageBoxFactory::CreateExitGameMessage(Context()));
}

void PvpUnlockedPopupStateController::OnClickEnter()
{
    if (model.State == AskName)
    {
        model.State = SetName;
        PushState(NewSpeechDialogState(Context(), {.DialogId = "Player_name"}));
    }
    else if (model.State == EnterTournament)
    {
        Context().Application.OnboardingContext.Progress.TryAddStep(Step::EnterTournament);
        TournamentEntered.Raise();
        model.MarkUnlockedPvpAsSeen();
        Machine().PresentState(NewMatchmakingState(Context(), model.GetCurrentTournamentParameters()));
    }
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewPvpUnlockedAutoOpen(Context& context, IStateBase& screen)
{
    return std::make_shared<AutoOpen>(
        "PvpUnlockedPopupState",
        [&context] { return Logic::PvpUnlockedPopupModel::IsDue(context.User, context.Application); },
        [&context, &screen] { screen.PushState(std::make_shared<PvpUnlockedPopupStateController>(context)); });
}

}
