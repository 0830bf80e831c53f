#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ForfeitController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/LeaderboardController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardBaseController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentLeaderboardStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the tournament's standings. After a battle, it opens the next screen. As a popup, it returns to the board.
class TournamentLeaderboardStateController : public StateController<Views::TournamentLeaderboardStateUiView>
{
public:
    TournamentLeaderboardStateController(const TournamentLeaderboardStateArgs& args, Controllers::Context& context);

    Event<>& OnTournamentCanceled() { return forfeitController.OnForfeitCompleted; }

    // Both are empty until OnCreated.
    std::optional<TournamentLeaderboardBaseController> BaseController;
    std::optional<Controllers::LeaderboardController> LeaderboardController;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void ShowHeader();
    void ShowPlayers();
    void StartPopUp();
    void StartRoundResult();
    void OnCancelTournamentButtonClicked();
    void CheckInternetConnection();

    const TournamentLeaderboardStateArgs stateArgs;
    const Logic::TournamentLeaderboardStateModel model;
    Controllers::ForfeitController forfeitController;
};

}
