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

// Returns what the cards of a choice show, in the same order. If an army is given, champions also show which of its
// synergies they improve.
std::vector<std::shared_ptr<const Data::IRewardViewData>> LoadRewardViewData(
    const std::vector<std::shared_ptr<Data::Reward>>& rewards, const Config::Catalogs& catalogs,
    AssetBundles::IAssetLoaderFactory& assetFactory, const Data::ArmyData* army = nullptr);

}
