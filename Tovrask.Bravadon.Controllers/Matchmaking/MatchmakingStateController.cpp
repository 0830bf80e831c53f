#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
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

Task<> MatchmakingStateController::StartMatchmaking()
{
    if (model.IsUpdateRequired() || model.IsServerUnderMaintenance())
        co_return PresentFailure();

    const Logic::MatchmakingResult result = co_await model.StartMatchmaking();
    switch (result.Status)
    {
    case Logic::MatchmakingResultStatus::Completed:
        HandleMatchmakingCompleted(result);
        break;
    case Logic::MatchmakingResultStatus::Canceled: // The player is somewhere else already.
        break;
    case Logic::MatchmakingResultStatus::FailedMatchmaking:
    case Logic::MatchmakingResultStatus::FailedNotEnoughOpponents:
        Report(result.Exception);
        [[fallthrough]];
    case Logic::MatchmakingResultStatus::FailedRequest:
    case Logic::MatchmakingResultStatus::FailedTimeout:
    case Logic::MatchmakingResultStatus::FailedMaintenance:
        PresentFailure();
        break;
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

void MatchmakingStateController::PresentFailure()
{
    PushState(MessageBoxFactory::CreateMatchmakingFailedMessage(
        Context(), [this] { Spawn(StartMatchmaking()); }, [this] { Machine().PresentState(NewHomeState(Context())); }));
}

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
