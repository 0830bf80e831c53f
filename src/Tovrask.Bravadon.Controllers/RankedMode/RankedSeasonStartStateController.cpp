#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonStartStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedViewDataLoader.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

RankedSeasonStartStateController::RankedSeasonStartStateController(
    Controllers::Context& context, SmallRankBadge smallBadge)
    : StateController(context, "RankedSeasonStartState", ScreenType::Transparent),
      smallBadge(std::move(smallBadge)),
      model(context.Application, context.User)
{
}

void RankedSeasonStartStateController::OnCreate()
{
    StateController::OnCreate();
    if (smallBadge)
        UiView().StartingRank().SetDestination(*As<Host::SceneObject>(smallBadge.Get()));
    Listen(UiView().OnTapToContinue(), [this] { PopState(); });
}

// Also called when the player returns from the message about a lost connection.
void RankedSeasonStartStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (!hasStarted && !isRequestRunning)
        Spawn(SetupSeason());
}

void RankedSeasonStartStateController::OnBackButtonPressed()
{
    if (hasStarted)
        StateController::OnBackButtonPressed();
}

Task<> RankedSeasonStartStateController::SetupSeason()
{
    isRequestRunning = true; // always reset below, because the model returns errors as a status and does not throw
    const Logic::RequestTaskStatus status = co_await model.SetupSeason();
    isRequestRunning = false;
    if (status == Logic::RequestTaskStatus::Completed)
        co_return StartSeason();

    PushState(NewNoInternetConnectionState(Context(),
        {
            .CustomRetryAction = [] {}, // The message closes, and then OnTransitionInCompleted tries again.
            .OnCancel = [&machine = Machine()] { machine.PopToRoot(); },
        }));
}

void RankedSeasonStartStateController::StartSeason()
{
    hasStarted = true;
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    const Data::RankedModeData& ranked = *Context().User.CurrentPlayer()->RankedMode;
    const std::string season =
        Logic::GetLocalizedSeasonName(catalogs.SeasonsCatalog->GetEntry(ranked.CurrentRankedSeasonId));
    RankedViewDataLoader{catalogs, AssetFactory()}.ShowRank(
        UiView().StartingRank(), *catalogs.RanksCatalog->GetEntryOrFirst(ranked.ClassicRank->RankId));
    UiView().ShowStartSeason(Localizer::Instance().GetText("game_mode.season_live", season));
    OnSeasonStarted.Raise();
}

}
