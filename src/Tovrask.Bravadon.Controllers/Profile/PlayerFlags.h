#pragma once

#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Returns a helper for the flags that the current player may see.
Logic::CountryFlagHelper FlagsOf(const Context& context);
std::string GetPlayerNameWithFlag(const Context& context); // the player's own name, with markup

}
