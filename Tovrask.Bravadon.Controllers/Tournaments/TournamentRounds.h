#pragma once

namespace Tovrask::ScreenStack
{

class ScreenMachine;

}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Shows where the player's current tournament goes on: at the board, or behind its end.
//
// What happens between two battles has no screens yet. So nobody is asked: the first reward is taken.
void ContinueTournament(Context& context, ScreenStack::ScreenMachine& screenMachine);

}
