#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/LeaderboardController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/GenericMatchmakingModel.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

MatchmakingStateController::MatchmakingStateController(
    Ref<Data::TournamentParametersData> parameters, Controllers::Context& context)
    : StateController(context, "MatchmakingState", ScreenType::Opaque),
      tournamentParameters(std::move(parameters)),
      model(context.Application, context.User.CurrentPlayer(), Logic::GetClientInfo(), tournamentParameters)
{
}

void MatchmakingStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnIntroAnimationCompleted(), &MatchmakingStateController::TryStartTransitionAnimation);
    Listen(
        UiView().OnTransitionAnimationCompleted(), [this] { Machine().PresentState(NewTournamentState(Context())); });

    const Logic::GenericMatchmakingModel search(*Context().User.CurrentPlayer(), Context().Application.Catalogs,
        *model.TournamentConfig, model.ShowInfoTooltip, model.ArenaId());
    const Logic::TournamentAndLeagueHeaderModel& header = search.TournamentAndLeagueHeaderModel;
    UiView().TournamentAndLeagueHeaderUiView().Initialize(header.TournamentText, header.LeagueText);
    BattleNumberController(UiView().BattleNumberUiView()).SetBattleNumber(1, *model.TournamentConfig);
    UiView().Initialize(search.SearchingText, Logic::MatchmakingHintsModel().GetRandomHint());
    UiView().StartIntroAnimation();
    Spawn(StartMatchmaking());
}

void MatchmakingStateController::OnDestroy()
{
    model.CancelMatchmaking();
    StateController::OnDestroy();
}

void MatchmakingStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (std::exchange(model.RetryMatchmaking, false))
        Spawn(StartMatchmaking());
}

Task<> MatchmakingStateController::StartMatchmaking()
{
    if (model.IsUpdateRequired())
        co_return PushState(MessageBoxFactory::CreateUpdateAvailableMessage(Context()));
    if (model.IsServerUnderMaintenance())
        co_return PushServerMaintenanceState();

    const Logic::MatchmakingResult result = co_await model.StartMatchmaking();
    switch (result.Status)
    {
    case Logic::MatchmakingResultStatus::Completed:
        co_return HandleMatchmakingCompleted(result);
    case Logic::MatchmakingResultStatus::Canceled: // The player is somewhere else already.
        co_return;
    case Logic::MatchmakingResultStatus::FailedMatchmaking:
    case Logic::MatchmakingResultStatus::FailedNotEnoughOpponents:
        Report(result.Exception);
        co_return PushNoInternetConnectionState(
            Logic::BackendInitializationStatus::CriticalError, model.MatchmakingErrorText());
    case Logic::MatchmakingResultStatus::FailedRequest:
        co_return PushNoInternetConnectionState(Logic::BackendInitializationStatus::NoConnection);
    case Logic::MatchmakingResultStatus::FailedTimeout:
        co_return PushNoInternetConnectionState(Logic::BackendInitializationStatus::Timeout);
    case Logic::MatchmakingResultStatus::FailedMaintenance:
        co_return PushServerMaintenanceState();
    }
}

void MatchmakingStateController::HandleMatchmakingCompleted(const Logic::MatchmakingResult& result)
{
    model.CreateAndStartTournament(result.Opponents);
    const Logic::LeaderboardModel leaderboard(Context().Application, Context().User.CurrentPlayer(),
        {.RoundNumber = 1, .BattleNumber = 1, .IsMatchmaking = true});
    ShowLeaderboard(UiView().LeaderboardUiView(), leaderboard, Context().Application.Catalogs, AssetFactory());
    TryStartTransitionAnimation();
}

void MatchmakingStateController::PushNoInternetConnectionState(
    Logic::BackendInitializationStatus status, std::string headerText)
{
    const NoInternetConnectionStateArgs args{
        .Status = status,
        .HeaderText = std::move(headerText),
        .OnConnectionRestoreSuccess = [this] { model.RetryMatchmaking = true; },
        .OnCancel = [this] { PresentHome(); },
    };
    PushState(NewNoInternetConnectionState(Context(), args));
}

void MatchmakingStateController::PushServerMaintenanceState()
{
    const ServerMaintenanceStateArgs args{
        .OnRetry = [this] { model.RetryMatchmaking = true; },
        .OnCancel = [this] { PresentHome(); },
    };
    PushState(NewServerMaintenanceState(Context(), args));
}

void MatchmakingStateController::PresentHome() { Machine().PresentState(NewHomeState(Context())); }

void MatchmakingStateController::TryStartTransitionAnimation()
{
    if (std::exchange(canStartTransitionAnimation, true))
        UiView().StartTransitionAnimation();
}

State NewMatchmakingState(Context& context, Ref<Data::TournamentParametersData> tournamentParameters)
{
    return std::make_shared<MatchmakingStateController>(std::move(tournamentParameters), context);
}

}
