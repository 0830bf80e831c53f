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

}
