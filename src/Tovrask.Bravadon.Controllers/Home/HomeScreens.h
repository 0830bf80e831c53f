#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

struct HomeStateArgs
{
    bool SendUserState = false;                 // to the backend, on arriving
    bool PlayShineRankedGameModeButton = false; // The player was looking for ranked play.
};

State NewHomeState(Context& context);
State NewHomeState(Context& context, HomeStateArgs args);

// Where the player goes on from anywhere: in the running tournament, as far as it has come, else at home. Finished
// tournaments end first. Present it to lead away from a screen; a button of the bar, which may be pressed at any
// moment, takes NavigationController::OpenHomeStateOrTournament.
State NewHomeOrTournamentState(Context& context, HomeStateArgs atHome = {});

// Tells the player, above that screen, that the army has grown.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRecruitAutoOpen(Context& context, ScreenStack::IStateBase& screen);

}
