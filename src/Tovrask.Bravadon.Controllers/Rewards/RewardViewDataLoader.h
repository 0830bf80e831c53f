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

// What the cards of a choice show, in the same order. With an army, champions tell which of its synergies they add to.
std::vector<std::shared_ptr<const Data::IRewardViewData>> LoadRewardViewData(
    const std::vector<std::shared_ptr<Data::Reward>>& rewards, const Config::Catalogs& catalogs,
    AssetBundles::IAssetLoaderFactory& assetFactory, const Data::ArmyData* army = nullptr);

}
