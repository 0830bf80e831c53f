#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Controllers
{

State NewSettingsState(Context& context);
State NewSettingsLegalState(Context& context);

}
