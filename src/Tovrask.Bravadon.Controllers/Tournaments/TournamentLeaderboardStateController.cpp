#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardStateController.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentAndLeagueHeaderController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBestOfXLeaderboardStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Controllers
{

TournamentLeaderboardStateController::TournamentLeaderboardStateController(
    const TournamentLeaderboardStateArgs& args, Controllers::Context& context)
    : StateController(context, "TournamentLeaderboardState", ScreenType::Opaque),
      stateArgs(args),
      model(context.Application, *context.User.CurrentPlayer(), args.IsPopup),
      forfeitController(context)
{
    IgnoreTutorialBackButtonBehaviour = args.IsPopup; // The back key closes the popup during the tutorial, too.
}

Task<> TournamentLeaderboardStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const Config::GameModeViewConfig& mode = model.TournamentConfig->ViewConfig();
    const int players = static_cast<int>(Context().User.CurrentPlayer()->CurrentTournament()->Opponents.size()) + 1;
    co_await MakeViewsAheadAsync(&AssetFactory(),
        {{.View = mode.leaderboardHeaderPrefab}, {.View = mode.leaderboardRowUiViewPrefab, .Count = players}});
}

void TournamentLeaderboardStateController::OnCreate()
{
    StateController::OnCreate();
    BaseController.emplace(
        Context(), Machine(), Need(GetStateAsset<Config::TournamentLeaderboardStateConfig>().roundRewardChest));
    ShowHeader();
    ShowPlayers();
    UiView().Initialize(model.IsPopup);
    if (model.IsPopup)
        StartPopUp();
    else
        StartRoundResult();
}

void TournamentLeaderboardStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (LeaderboardController)
        LeaderboardController->RefreshPlayer(); // The player may have changed the name or the picture in the profile.
}

void TournamentLeaderboardStateController::ShowHeader()
{
    Views::TournamentAndLeagueHeaderUiView& header = CreateTournamentAndLeagueHeader(Context(), AssetFactory(),
        *model.TournamentConfig, model.TournamentAndLeagueHeaderModel, UiView().HeaderPlace());
    header.HideLeagueText();
    header.SetInfoButtonVisibility(model.CanShowInfoButton);
    Listen(header.InfoButton().OnClicked,
        [this, &header]
        {
            Tooltip().PresentLeaderboardInfoTooltip({&header.InfoButton(), header.InfoTooltipSettings(),
                GetStateAsset<Config::TournamentLeaderboardStateConfig>().infoTooltipUiView});
        });
    BattleNumberController(UiView().BattleNumberUiView())
        .SetBattleNumber(stateArgs.BattleNumber, *model.TournamentConfig);
}

void TournamentLeaderboardStateController::ShowPlayers()
{
    Views::ScrollableLeaderboardUiView& players = UiView().LeaderboardUiView();
    LeaderboardController.emplace(Context(), AssetFactory(), players,
        Logic::LeaderboardModelParameters{
            .RoundNumber = stateArgs.RoundNumber,
            .BattleNumber = stateArgs.BattleNumber,
            .ShowRoundResults = !model.IsPopup,
            .EnableRowCellButton = true,
        });
    Listen(players.OnDamageDetailsClicked,
        [this] { PushState(NewDetailedDamageState(Context(), /*isPreviousBattle=*/true)); });
    Listen(players.OnCellClicked,
        [this](const std::string& socialId)
        {
            if (model.IsSocialAvailable() && !socialId.empty())
                PushState(NewPlayerProfileStatsState(Context(), {.SocialId = socialId, .PreviousScreenId = Id()}));
        });
}

void TournamentLeaderboardStateController::StartPopUp()
{
    UiView().SetCancelTournamentButtonDisabled(!model.AllowForfeit);
    if (model.ShouldHideForfeitButton)
        UiView().HideForfeitButton();
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().CancelTournamentButton().OnClicked,
        &TournamentLeaderboardStateController::OnCancelTournamentButtonClicked);
    UiView().StartPopUpAnimation();
}

void TournamentLeaderboardStateController::StartRoundResult()
{
    Context().MusicController.Play(
        model.TournamentConfig->ViewConfig().battleOverMusicData, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
    const bool showSearching = LeaderboardController->Model() && LeaderboardController->Model()->ShowSearching;
    if (showSearching) // The search for an opponent needs a connection.
        Listen(UiView().OnStartSearchingOpponent, &TournamentLeaderboardStateController::CheckInternetConnection);
    Listen(UiView().OnContinueButtonClicked, [this] { BaseController->PresentNextState(); });
    UiView().StartRoundResultAnimation(showSearching);
}

void TournamentLeaderboardStateController::OnCancelTournamentButtonClicked()
{
    if (model.AllowForfeit)
        return forfeitController.PresentForfeitState(Machine());

    Tooltip().PresentCannotForfeitTournamentTooltip(
        {&UiView().CancelTournamentButton(), UiView().CancelTournamentTooltipSettings(),
            GetStateAsset<Config::TournamentLeaderboardStateConfig>().infoTooltipUiView});
}

void TournamentLeaderboardStateController::CheckInternetConnection()
{
    if (model.IsOnline())
        return;

    // While the message is open, the search animation ends behind the message. So a retry plays this animation again.
    PushWhenInFront(NewNoInternetConnectionState(
        Context(), {.HideCloseButton = true, .CustomRetryAction = [this] { UiView().JumpToSearchingAnimation(); }}));
}

State NewTournamentLeaderboardState(Context& context, const TournamentLeaderboardStateArgs& args)
{
    if (context.Application.Tournament.ConfigurationProvider.GetCurrentConfig()->IsBestOfX())
        return std::make_shared<TournamentBestOfXLeaderboardStateController>(args, context);
    return std::make_shared<TournamentLeaderboardStateController>(args, context);
}

}
