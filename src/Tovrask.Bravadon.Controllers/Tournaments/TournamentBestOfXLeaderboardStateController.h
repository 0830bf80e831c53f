#pragma once

#include "Tovrask.Bravadon.Controllers/Countdowns/ButtonWithTimeoutController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardBaseController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentBestOfXLeaderboardStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// How a duel stands. After a battle it leads on, by itself if the player does not.
class TournamentBestOfXLeaderboardStateController
    : public StateController<Views::TournamentBestOfXLeaderboardStateUiView>
{
public:
    TournamentBestOfXLeaderboardStateController(
        const TournamentLeaderboardStateArgs& args, Controllers::Context& context);

    std::optional<TournamentLeaderboardBaseController> BaseController; // after a battle, from OnCreated on

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }

protected:
    void OnCreate() override;

private:
    void OfferReturnToBoard();
    void OfferNextState(TimeSpan timeout);

    const TournamentLeaderboardStateArgs stateArgs;
    std::optional<ButtonWithTimeoutController> continueButton;
};

}
