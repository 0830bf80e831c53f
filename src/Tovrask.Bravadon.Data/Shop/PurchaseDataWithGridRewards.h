#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Data
{

// A purchase with presents that are only shown. The player already has what they contain.
struct PurchaseDataWithGridRewards : PurchaseData
{
    std::vector<std::shared_ptr<GridRewardPresent>> RewardPresents;
};

struct PurchaseDataSpecialOffers : PurchaseDataWithGridRewards
{
    std::string SpecialOfferBundleCreativeId; // empty if the offer has ended meanwhile
};

}
