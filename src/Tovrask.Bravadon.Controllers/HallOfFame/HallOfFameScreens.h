#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/HallOfFame/HallOfFameViewData.h"

namespace Tovrask::Bravadon::Controllers
{

State NewHallOfFameState(Context& context, Data::HallOfFameType type);

}
