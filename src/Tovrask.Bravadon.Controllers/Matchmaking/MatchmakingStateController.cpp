#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingStateController.h"

#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentAndLeagueHeaderController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/GenericMatchmakingModel.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/PowerLevelProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Views/Matchmaking/GenericMatchmakingUiView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr int UsualNumberOfPlayers = 8;

}

MatchmakingStateController::MatchmakingStateController(
    Ref<Data::TournamentParametersData> parameters, std::string hintKey, Controllers::Context& context)
    : StateController(context, "MatchmakingState", ScreenType::Opaque),
      predefinedHintLocalizationKey(std::move(hintKey)),
      model(context.Application, context.User.CurrentPlayer(), Logic::GetClientInfo(), std::move(parameters))
{
}

int MatchmakingStateController::GetPlayerPowerLevel() const
{
    const auto& config = GetStateAsset<Config::MatchmakingStateConfig>();
    return Logic::PowerLevelProvider(Need(config.powerLevelConfig), Context().Application.Catalogs)
        .GetPowerLevel(*Context().User.CurrentPlayer()->Army);
}

Task<> MatchmakingStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const Config::GameModeViewConfig& mode = model.TournamentConfig->ViewConfig();
    co_await MakeViewsAheadAsync(&AssetFactory(),
        {
            {.View = mode.matchmakingFlavourUiViewPrefab},
            {.View = mode.leaderboardHeaderPrefab},
            {.View = mode.leaderboardRowUiViewPrefab, .Count = UsualNumberOfPlayers},
        });
}

void MatchmakingStateController::OnCreate()
{
    StateController::OnCreate();
    searchView = &CreateView<Views::GenericMatchmakingUiView>(AssetFactory(),
        model.TournamentConfig->ViewConfig().matchmakingFlavourUiViewPrefab, UiView().MatchmakingUiViewContainer());
    Listen(searchView->OnIntroAnimationCompleted(), &MatchmakingStateController::TryStartTransitionAnimation);
    // The info tooltip stays until the player taps. Without it, the board opens after the animation.
    if (model.ShowInfoTooltip)
        Listen(UiView().ContinuePanel().OnClicked, &MatchmakingStateController::PresentBoard);
    else
        Listen(searchView->OnTransitionAnimationCompleted, &MatchmakingStateController::PresentBoard);
    ShowSearch();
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

void MatchmakingStateController::ShowSearch()
{
    const Logic::TournamentConfig& tournament = *model.TournamentConfig;
    const Logic::GenericMatchmakingModel info(*Context().User.CurrentPlayer(), Context().Application.Catalogs,
        tournament, model.ShowInfoTooltip, model.ArenaId());
    CreateHeader(info);
    BattleNumberController(searchView->BattleNumberUiView()).SetBattleNumber(/*battleNumber=*/1, tournament);
    if (info.IsRankedGameMode)
        ShowRankedPlayer();

    const std::string hint =
        predefinedHintLocalizationKey.empty()
            ? Logic::MatchmakingHintsModel().GetRandomHint()
            : Localizer::Instance().GetText(predefinedHintLocalizationKey);
    searchView->Initialize(info.SearchingText, hint);
    searchView->StartIntroAnimation();
}

void MatchmakingStateController::CreateHeader(const Logic::GenericMatchmakingModel& info)
{
    Views::TournamentAndLeagueHeaderUiView& header = CreateTournamentAndLeagueHeader(Context(), AssetFactory(),
        *model.TournamentConfig, info.TournamentAndLeagueHeaderModel, searchView->HeaderPlace());
    header.SetInfoButtonVisibility(info.ShowInfoTooltip);
    if (info.ShowInfoTooltip)
        Listen(searchView->OnInfoButtonOpenRequestedReceived, [this, &header] { PresentInfoTooltip(header); });
}

void MatchmakingStateController::ShowRankedPlayer()
{
    const Logic::AvatarViewDataLoader avatars(Context().Application.Catalogs, AssetFactory());
    auto avatar = avatars.GetCurrentPlayerViewData(*Context().User.CurrentPlayer(), /*hideRankedBadge=*/false);
    avatar.ShowNotificationBadge = false;
    searchView->ShowRankedPlayer(avatar, LoadRankViewConfig(Context(), AssetFactory(), *model.TournamentConfig));
}

void MatchmakingStateController::PresentInfoTooltip(Views::TournamentAndLeagueHeaderUiView& header)
{
    UiView().ContinuePanel().SetActive(true);
    Tooltip().PresentLeaderboardInfoTooltip({&header.InfoButton(), header.InfoTooltipSettings(),
        GetStateAsset<Config::MatchmakingStateConfig>().infoTooltipUiView});
    OnInfoTooltipShown.Raise();
}

Task<> MatchmakingStateController::StartMatchmaking()
{
    if (model.IsUpdateRequired())
        co_return PushWhenInFront(MessageBoxFactory::CreateUpdateAvailableMessage(Context()));
    if (model.IsServerUnderMaintenance())
        co_return PushServerMaintenanceState();

    using enum Logic::MatchmakingResultStatus;
    const Logic::MatchmakingResult result = co_await model.StartMatchmaking();
    if (result.Status != Completed && result.Status != Canceled)
        OnMatchmakingFailed.Raise(result.Exception);
    switch (result.Status)
    {
    case Completed:
        co_return HandleMatchmakingCompleted(result);
    case Canceled: // The player has already left this screen.
        co_return;
    case FailedMatchmaking:
    case FailedNotEnoughOpponents:
        Report(result.Exception);
        co_return PushNoInternetConnectionState(
            Logic::BackendInitializationStatus::CriticalError, model.MatchmakingErrorText());
    case FailedRequest:
        co_return PushNoInternetConnectionState(Logic::BackendInitializationStatus::NoConnection);
    case FailedTimeout:
        co_return PushNoInternetConnectionState(Logic::BackendInitializationStatus::Timeout);
    case FailedMaintenance:
        co_return PushServerMaintenanceState();
    }
}

void MatchmakingStateController::HandleMatchmakingCompleted(const Logic::MatchmakingResult& result)
{
    model.CreateAndStartTournament(result.Opponents);
    LeaderboardController.emplace(Context(), AssetFactory(), searchView->LeaderboardUiView(),
        Logic::LeaderboardModelParameters{.RoundNumber = 1, .BattleNumber = 1, .IsMatchmaking = true});
    OnMatchmakingCompleted.Raise(result);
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
    PushWhenInFront(NewNoInternetConnectionState(Context(), args));
}

void MatchmakingStateController::PushServerMaintenanceState()
{
    const ServerMaintenanceStateArgs args{
        .OnRetry = [this] { model.RetryMatchmaking = true; },
        .OnCancel = [this] { PresentHome(); },
    };
    PushWhenInFront(NewServerMaintenanceState(Context(), args));
}

void MatchmakingStateController::PresentHome() { Machine().PresentState(NewHomeOrTournamentState(Context())); }

void MatchmakingStateController::PresentBoard() { Machine().PresentState(NewTournamentState(Context())); }

// Called after the intro and after the search. The second of these two calls starts the animation.
void MatchmakingStateController::TryStartTransitionAnimation()
{
    if (std::exchange(isIntroOrSearchDone, true))
        searchView->StartTransitionAnimation(model.TournamentConfig->CatalogEntry.showSingleOpponent);
}

State NewMatchmakingState(Context& context, Ref<Data::TournamentParametersData> tournamentParameters,
    std::string predefinedHintLocalizationKey)
{
    return std::make_shared<MatchmakingStateController>(
        std::move(tournamentParameters), std::move(predefinedHintLocalizationKey), context);
}

}
