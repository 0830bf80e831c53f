#pragma once

#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

Logic::CountryFlagHelper FlagsOf(const Context& context);  // as the current player may see them
std::string GetPlayerNameWithFlag(const Context& context); // the own, marked up

}
