#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardViewData.h"

#include <memory>

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct Reward;
}

namespace Tovrask::Bravadon::Controllers
{

// Returns the contents of the cards between which the player chooses, in the order of the rewards. If an army is given,
// champions also show which of its synergies they improve.
std::vector<std::shared_ptr<const Data::IRewardViewData>> LoadRewardViewData(
    const std::vector<std::shared_ptr<Data::Reward>>& rewards, const Config::Catalogs& catalogs,
    AssetBundles::IAssetLoaderFactory& assetFactory, const Data::ArmyData* army = nullptr);

}
