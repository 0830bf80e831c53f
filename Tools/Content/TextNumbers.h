#pragma once

#include "Tools/Content/GameRules.h"

namespace Content
{

// Finds the object of an asset; null when there is none.
using FindObject = std::function<const Base::Record*(const std::string& guid)>;

// Players read numbers in the texts of champions, artifacts and synergies: those with which they fight.
void CheckTextNumbers(const Tovrask::Bravadon::Config::Catalogs& catalogs, const FindObject& find, const Blame& blame);

}
