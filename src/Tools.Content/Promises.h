#pragma once

#include "Tools.Content/GameRules.h"

namespace Content
{

// What players would ask before they pay for something or play for it: whether it is worth its price, whether it does
// anything, whether it can be reached.
void CheckPromises(const Tovrask::Bravadon::Config::StartupStateConfig& startup,
    const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& serverTables,
    const Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig& shop,
    const Tovrask::Store::StoreProducts& store, const Blame& blame);

}
