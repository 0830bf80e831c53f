#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"

#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

bool TournamentBoard::IsOnTop() const { return Machine.CurrentState() == &Screen; }

}
