#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

// Returns the reward that a pack of a redeemed code contains. Throws a NotSupportedException if the grid cannot show
// it.
std::shared_ptr<Data::GridRewardPresent> GenerateGridRewardPresent(
    const Plinthor::BackendRewardPack& pack, const Config::Catalogs& catalogs);

}
