#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardStateController.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/LeaderboardController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRounds.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Controllers
{

TournamentLeaderboardStateController::TournamentLeaderboardStateController(
    const TournamentLeaderboardStateArgs& args, Controllers::Context& context)
    : StateController(context, "TournamentLeaderboardState", ScreenType::Opaque),
      stateArgs(args),
      isPopup(args.IsPopup),
      tournamentConfig(context.Application.Tournament.ConfigurationProvider.GetCurrentConfig())
{
}

void TournamentLeaderboardStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().Initialize(isPopup);
    ShowPlayers();
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnContinueButtonClicked, &TournamentLeaderboardStateController::PresentNextState);
    Listen(UiView().OnCancelTournamentButtonClicked(), &TournamentLeaderboardStateController::PresentForfeitState);
    Listen(UiView().LeaderboardUiView().OnDamageDetailsClicked,
        [this] { PushState(NewDetailedDamageState(Context(), true)); });
    if (!isPopup)
        return UiView().StartRoundResultAnimation();

    UiView().StartPopUpAnimation();
    if (!Context().Application.OnboardingContext.WasFirstPvpDone() || !tournamentConfig->CatalogEntry.allowForfeit)
        UiView().HideForfeitButton();
}

void TournamentLeaderboardStateController::ShowPlayers()
{
    Logic::ApplicationContext& application = Context().Application;
    const Data::TournamentData& tournament = *Context().User.CurrentPlayer()->CurrentTournament();
    const Logic::LeaderboardModelParameters round{stateArgs.RoundNumber, stateArgs.BattleNumber, !isPopup};
    const Logic::TournamentAndLeagueHeaderModel header(
        *tournamentConfig, Need(application.Catalogs.ArenasCatalog->GetEntry(tournament.Parameters->ArenaId)));
    UiView().TournamentAndLeagueHeaderUiView().Initialize(header.TournamentText, "");
    BattleNumberController(UiView().BattleNumberUiView()).SetBattleNumber(round.BattleNumber, *tournamentConfig);
    const Logic::LeaderboardModel leaderboard(application, Context().User.CurrentPlayer(), round);
    ShowLeaderboard(UiView().LeaderboardUiView(), leaderboard, application.Catalogs, AssetFactory());
}

void TournamentLeaderboardStateController::PresentNextState()
{
    StopListening();
    LeaveRound(Context(), Machine());
}

void TournamentLeaderboardStateController::PresentForfeitState()
{
    const Config::TournamentCatalogEntry& type = tournamentConfig->CatalogEntry;
    const auto orElse = [](const std::string& key, const char* usual) { return key.empty() ? usual : key; };
    PushState(MessageBoxFactory::CreateCancelTournamentMessage(Context(),
        orElse(type.quitTournamentTitleKey, "social_forfeit_title"),
        orElse(type.quitTournamentTextKey, "cancel_tournament.are_you_sure"),
        [this] { TournamentFinisher(Machine(), Context()).ForfeitCurrentTournament(); }));
}

State NewTournamentLeaderboardState(Context& context, const TournamentLeaderboardStateArgs& args)
{
    return std::make_shared<TournamentLeaderboardStateController>(args, context);
}

}
