#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBestOfXLeaderboardStateController.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ForfeitController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentBestOfXLeaderboardStateModel.h"

namespace Tovrask::Bravadon::Controllers
{

TournamentBestOfXLeaderboardStateController::TournamentBestOfXLeaderboardStateController(
    const TournamentLeaderboardStateArgs& args, Controllers::Context& context)
    : StateController(context, "TournamentBestOfXLeaderboardState", ScreenType::Opaque), stateArgs(args)
{
}

void TournamentBestOfXLeaderboardStateController::OnCreate()
{
    StateController::OnCreate();
    const Logic::TournamentBestOfXLeaderboardStateModel model(
        Context().Application, *Context().User.CurrentPlayer(), stateArgs.RoundNumber, stateArgs.IsPopup);
    UiView().Initialize(model.GetStandingsData(AssetFactory()));
    if (stateArgs.IsPopup)
        OfferReturnToBoard();
    else
        OfferNextState(model.GetTimeoutTime());
    UiView().StartIntroAnimation();
}

void TournamentBestOfXLeaderboardStateController::OfferReturnToBoard()
{
    UiView().Timer().SetActive(stateArgs.EndTimerDateTime.has_value());
    if (stateArgs.EndTimerDateTime)
        BindCountdown(UiView().Timer(), {.EndTime = *stateArgs.EndTimerDateTime, .UseNoTextTimerMmSs = true});
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnForfeitButtonClicked(),
        [this] { Need(stateArgs.ForfeitController).PresentForfeitState(Machine()); });
}

void TournamentBestOfXLeaderboardStateController::OfferNextState(TimeSpan timeout)
{
    BaseController.emplace(
        Context(), Machine(), Need(GetStateAsset<Config::TournamentLeaderboardStateBaseConfig>().roundRewardChest));
    continueButton.emplace(timeout, UiView().ButtonWithTimeoutUiView(),
        StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Tick));
    const auto goOn = [this] { BaseController->PresentNextState(); };
    Listen(continueButton->OnButtonClicked, goOn);
    Listen(continueButton->OnTimeout, goOn);
}

}
