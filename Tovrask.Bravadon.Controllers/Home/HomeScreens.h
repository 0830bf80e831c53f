#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Controllers
{

State NewHomeState(Context& context);

}
