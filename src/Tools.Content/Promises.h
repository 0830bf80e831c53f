#pragma once

#include "Tools.Content/GameRules.h"

namespace Content
{

// Checks what players would ask before they pay or play for something: Is it worth its price? Does it have any effect?
// Can it be reached?
void CheckPromises(const Tovrask::Bravadon::Config::StartupStateConfig& startup,
    const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& serverTables,
    const Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig& shop,
    const Tovrask::Store::StoreProducts& store, const Blame& blame);

}
