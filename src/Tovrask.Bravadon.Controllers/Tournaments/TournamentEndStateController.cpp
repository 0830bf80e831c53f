#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentEndStateController.h"

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

TournamentEndStateController::TournamentEndStateController(Controllers::Context& context)
    : StateController(context, "TournamentEndState", ScreenType::Opaque),
      model(context.Application, context.User.CurrentPlayer(), Logic::GetClientInfo())
{
    PopStateOnBackButtonPressed = false; // The reward screen opens by itself.
}

void TournamentEndStateController::OnCreate()
{
    StateController::OnCreate();
    std::optional<std::string> text; // null if no text is shown
    if (model.SocialTournamentModel)
        text = Localizer::Instance().GetText("tournament.waiting_for_opponent");
    UiView().Initialize(text);
    Spawn(EndTournament());
}

void TournamentEndStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    // The message about the missing connection sets this flag when the player taps "retry". The game tries again after
    // the message has closed.
    if (std::exchange(model.RetryTournamentEnd, false))
        Spawn(EndTournament());
}

Task<> TournamentEndStateController::EndTournament()
{
    if (model.SocialTournamentModel)
    {
        // Without a connection, the device calculates these standings itself.
        const Data::FriendlyBattleStandingsData standings =
            co_await model.SocialTournamentModel->SynchronizeTournamentEnd();
        Machine().PresentState(NewTournamentRewardState(Context(), {.FriendlyBattleStandings = standings}));
    }
    else if (co_await model.SendSnapshot() == Logic::RequestTaskStatus::Completed)
        Machine().PresentState(NewTournamentRewardState(Context()));
    else
        PushWhenInFront(NewNoInternetConnectionState(
            Context(), {.HideCloseButton = true, .CustomRetryAction = [this] { model.RetryTournamentEnd = true; }}));
}

State NewTournamentEndState(Context& context) { return std::make_shared<TournamentEndStateController>(context); }

}
