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
    bool SendUserState = false; // sends the player's data to the backend when the screen opens
    // makes the button of ranked mode shine, after the player has tapped a link to it
    bool PlayShineRankedGameModeButton = false;
};

State NewHomeState(Context& context);
State NewHomeState(Context& context, HomeStateArgs args);

// Returns the screen where the player continues: the running tournament at its current step, or the home screen. Ends
// finished tournaments first.
// To leave a screen, pass the result to PresentState. Buttons of the navigation bar can be tapped at any moment, so
// they use NavigationController::OpenHomeStateOrTournament instead.
State NewHomeOrTournamentState(Context& context, HomeStateArgs homeArgs = {});

// Shows a message above the given screen when the player may place more champions than before.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRecruitAutoOpen(Context& context, ScreenStack::IStateBase& screen);

}
