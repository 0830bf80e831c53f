#pragma once

namespace Tovrask::ScreenStack
{

class ScreenMachine;

}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Shows the screen on which the player's current tournament goes on: also after the game was closed in the middle.
void ContinueTournament(Context& context, ScreenStack::ScreenMachine& screenMachine);

// After the results of a round: on to its reward, to the next round, or to the end.
void LeaveRound(Context& context, ScreenStack::ScreenMachine& screenMachine);

}
