#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentLeaderboardStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// How the player's tournament stands. After a battle it leads on, as a popup back to the board.
class TournamentLeaderboardStateController : public StateController<Views::TournamentLeaderboardStateUiView>
{
public:
    TournamentLeaderboardStateController(const TournamentLeaderboardStateArgs& args, Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void ShowPlayers();
    void PresentNextState();
    void PresentForfeitState();

    const TournamentLeaderboardStateArgs stateArgs;
    const bool isPopup;
    const std::unique_ptr<Logic::TournamentConfig> tournamentConfig;
};

}
