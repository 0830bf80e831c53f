#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Controllers
{

State NewTournamentState(Context& context);
State NewTournamentLeaderboardState(Context& context, bool isPopup); // over the board; else after a battle
State NewTournamentEndState(Context& context);
State NewTournamentRewardState(Context& context);

}
