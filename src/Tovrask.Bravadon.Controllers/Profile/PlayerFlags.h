#pragma once

#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

Logic::CountryFlagHelper FlagsOf(const Context& context);  // only shows flags that the current player may see
std::string GetPlayerNameWithFlag(const Context& context); // the player's own name, with markup

}
