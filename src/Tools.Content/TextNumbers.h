#pragma once

#include "Tools.Content/GameRules.h"

#include <map>

namespace Content
{

using Texts = std::map<std::string, std::string>; // by key

// Checks the numbers that players read in the texts of champions, heroes, artifacts and synergies. Battles must use the
// same numbers.
void CheckTextNumbers(const Tovrask::Bravadon::Config::Catalogs& catalogs, const Texts& texts, const FindObject& find,
    const Blame& blame);

}
