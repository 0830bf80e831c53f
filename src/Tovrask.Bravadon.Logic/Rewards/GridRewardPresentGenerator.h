#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

// What a pack of a redeemed code will give. Throws a NotSupportedException for what the grid cannot show.
std::shared_ptr<Data::GridRewardPresent> GenerateGridRewardPresent(
    const Plinthor::BackendRewardPack& pack, const Config::Catalogs& catalogs);

}
