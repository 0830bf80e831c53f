#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardStateController.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/LeaderboardController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRounds.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardBaseModel.h"

namespace Tovrask::Bravadon::Controllers
{

TournamentLeaderboardStateController::TournamentLeaderboardStateController(bool isPopup, Controllers::Context& context)
    : StateController(context, "TournamentLeaderboardState", ScreenType::Opaque),
      isPopup(isPopup),
      tournamentConfig(context.Application.Tournament.ConfigurationProvider.GetCurrentConfig())
{
}

void TournamentLeaderboardStateController::OnCreate()
{
    StateController::OnCreate();
    const Data::TournamentData& tournament = *Context().User.CurrentPlayer()->CurrentTournament();
    const auto& arenas = *Context().Application.Catalogs.ArenasCatalog;
    const Logic::TournamentAndLeagueHeaderModel header(
        *tournamentConfig, Need(arenas.GetEntry(tournament.Parameters->ArenaId)));
    UiView().TournamentAndLeagueHeaderUiView().Initialize(header.TournamentText, "");
    UiView().Initialize(isPopup);

    Logic::LeaderboardModelParameters parameters{
        .RoundNumber = tournament.NumberOfCurrentRound,
        .BattleNumber = tournament.NumberOfCurrentBattle,
        .ShowRoundResults = !isPopup,
    };
    if (!isPopup)
    {
        parameters.RoundNumber = tournament.Battles.back()->NumberOfCurrentRound;
        parameters.BattleNumber = static_cast<int>(tournament.Battles.size());
    }
    BattleNumberController(UiView().BattleNumberUiView()).SetBattleNumber(parameters.BattleNumber, *tournamentConfig);
    const Logic::LeaderboardModel leaderboard(Context().Application, Context().User.CurrentPlayer(), parameters);
    ShowLeaderboard(UiView().LeaderboardUiView(), leaderboard, Context().Application.Catalogs, AssetFactory());

    clicks.push_back(UiView().OnCloseButtonClicked.Subscribe([this] { PopState(); }));
    clicks.push_back(
        UiView().OnContinueButtonClicked.Subscribe(this, &TournamentLeaderboardStateController::PresentNextState));
    clicks.push_back(UiView().OnCancelTournamentButtonClicked.Subscribe(
        this, &TournamentLeaderboardStateController::PresentForfeitState));
    if (!isPopup)
        return UiView().StartRoundResultAnimation();

    UiView().StartPopUpAnimation();
    if (!Context().Application.OnboardingContext.WasFirstPvpDone() || !tournamentConfig->CatalogEntry.allowForfeit)
        UiView().HideForfeitButton();
}

void TournamentLeaderboardStateController::OnDestroy()
{
    clicks.clear();
    StateController::OnDestroy();
}

void TournamentLeaderboardStateController::PresentNextState()
{
    clicks.clear(); // Once.
    Logic::TournamentLeaderboardBaseModel(Context().Application, Context().User.CurrentPlayer()).Continue();
    ContinueTournament(Context(), Machine());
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

}
