#pragma once

#include "Tools.Content/GameRules.h"

#include <map>

namespace Content
{

using Texts = std::map<std::string, std::string>; // by key

// Players read numbers in the texts of champions, heroes, artifacts and synergies: those with which they fight.
void CheckTextNumbers(const Tovrask::Bravadon::Config::Catalogs& catalogs, const Texts& texts, const FindObject& find,
    const Blame& blame);

}
