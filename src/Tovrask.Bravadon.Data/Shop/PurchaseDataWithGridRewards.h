#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Data
{

// A purchase whose goods are shown as presents. The player already owns these goods.
struct PurchaseDataWithGridRewards : PurchaseData
{
    std::vector<std::shared_ptr<GridRewardPresent>> RewardPresents;
};

struct PurchaseDataSpecialOffers : PurchaseDataWithGridRewards
{
    std::string SpecialOfferBundleCreativeId; // empty if the offer has already ended
};

}
