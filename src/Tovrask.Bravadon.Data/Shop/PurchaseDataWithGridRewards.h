#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Data
{

// Its presents are only to be shown: the player has their goods already.
struct PurchaseDataWithGridRewards : PurchaseData
{
    std::vector<std::shared_ptr<GridRewardPresent>> RewardPresents;
};

struct PurchaseDataSpecialOffers : PurchaseDataWithGridRewards
{
    std::string SpecialOfferBundleCreativeId; // Empty when the offer has ended meanwhile.
};

}
