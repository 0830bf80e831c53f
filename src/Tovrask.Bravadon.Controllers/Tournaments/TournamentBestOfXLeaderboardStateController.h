#pragma once

#include "Tovrask.Bravadon.Controllers/Countdowns/ButtonWithTimeoutController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardBaseController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentBestOfXLeaderboardStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the standings of a duel. After a battle, it opens the next screen when the player taps or after a timeout.
class TournamentBestOfXLeaderboardStateController
    : public StateController<Views::TournamentBestOfXLeaderboardStateUiView>
{
public:
    TournamentBestOfXLeaderboardStateController(
        const TournamentLeaderboardStateArgs& args, Controllers::Context& context);

    std::optional<TournamentLeaderboardBaseController> BaseController; // set in OnCreate, but not in the popup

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
