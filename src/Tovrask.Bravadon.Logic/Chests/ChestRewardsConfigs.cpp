#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using Config::CurrencyType;

const ChestRewardsAmountConfig* ChestRewardsAmountConfigs::GetConfigForChest(std::string_view chestBackendId) const
{
    return Config::Lookup::FirstOrNull(
        configs, [=](const ChestRewardsAmountConfig& config) { return config.ChestId == chestBackendId; });
}

const ChestRewardsRarityConfig* ChestRewardsRarityConfigs::GetConfigForChest(std::string_view chestBackendId) const
{
    return Config::Lookup::FirstOrNull(
        configs, [=](const ChestRewardsRarityConfig& config) { return config.ChestId == chestBackendId; });
}

const LootRewardsRarityConfig* LootRewardsRarityConfigs::GetConfigForLootReward(
    std::string_view lootRewardBackendId) const
{
    return Config::Lookup::FirstOrNull(
        configs, [=](const LootRewardsRarityConfig& config) { return config.RewardId == lootRewardBackendId; });
}

namespace ChestRewardsAmountConfigHelper
{

List<Ref<ChestRewardAmountConfig>> GetAvailableConfigsForReward(
    const ChestRewardsAmountConfig& chest, CurrencyType rewardCurrencyType)
{
    const BackendRewardType type = ToBackendRewardType(rewardCurrencyType);
    auto available = List<Ref<ChestRewardAmountConfig>>::New();
    for (const auto& config : chest.RewardAmountConfigs)
        if (config->Reward->Type == type)
            available.Add(config);
    return available;
}

const ChestRewardAmountConfig& GetConfigForReward(
    const ChestRewardsAmountConfig& chest, CurrencyType rewardCurrencyType, const Config::RaritiesCatalogEntry* rarity)
{
    return Config::Lookup::Single(GetAvailableConfigsForReward(chest, rewardCurrencyType),
        [=](const ChestRewardAmountConfig& config) { return !rarity || config.Rarity == rarity->backendId; });
}

BackendRewardType ToBackendRewardType(CurrencyType rewardCurrencyType)
{
    switch (rewardCurrencyType)
    {
    case CurrencyType::Basic:
        return BackendRewardType::Currency;
    case CurrencyType::Champion:
        return BackendRewardType::Champion;
    case CurrencyType::Hero:
        return BackendRewardType::Hero;
    default:
        throw ArgumentOutOfRangeException("rewardCurrencyType");
    }
}

}

}
