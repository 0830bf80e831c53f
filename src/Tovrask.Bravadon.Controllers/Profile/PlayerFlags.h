#pragma once

#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// The returned helper knows which flags the current player may see.
Logic::CountryFlagHelper FlagsOf(const Context& context);
std::string GetPlayerNameWithFlag(const Context& context); // the player's own name, with markup

}
