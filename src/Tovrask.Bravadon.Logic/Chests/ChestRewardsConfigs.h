#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"

namespace Tovrask::Bravadon::BackendConfigs
{
enum class BackendRewardType;
}

namespace Tovrask::Bravadon::Config
{
enum class CurrencyType;
struct RaritiesCatalogEntry;
}

// The server's tables of what chests and other random rewards contain. Unknown ids return null.
namespace Tovrask::Bravadon::Logic
{

class ChestRewardsAmountConfigs
{
public:
    explicit ChestRewardsAmountConfigs(List<Ref<BackendConfigs::ChestRewardsAmountConfig>> configs)
        : configs(std::move(configs))
    {
    }

    const BackendConfigs::ChestRewardsAmountConfig* GetConfigForChest(std::string_view chestBackendId) const;

private:
    List<Ref<BackendConfigs::ChestRewardsAmountConfig>> configs;
};

class ChestRewardsRarityConfigs
{
public:
    explicit ChestRewardsRarityConfigs(List<Ref<BackendConfigs::ChestRewardsRarityConfig>> configs)
        : configs(std::move(configs))
    {
    }

    const BackendConfigs::ChestRewardsRarityConfig* GetConfigForChest(std::string_view chestBackendId) const;

private:
    List<Ref<BackendConfigs::ChestRewardsRarityConfig>> configs;
};

class LootRewardsRarityConfigs
{
public:
    explicit LootRewardsRarityConfigs(List<Ref<BackendConfigs::LootRewardsRarityConfig>> configs)
        : configs(std::move(configs))
    {
    }

    const BackendConfigs::LootRewardsRarityConfig* GetConfigForLootReward(std::string_view lootRewardBackendId) const;

private:
    List<Ref<BackendConfigs::LootRewardsRarityConfig>> configs;
};

// Functions that find the amount of a reward in a chest.
namespace ChestRewardsAmountConfigHelper
{

List<Ref<BackendConfigs::ChestRewardAmountConfig>> GetAvailableConfigsForReward(
    const BackendConfigs::ChestRewardsAmountConfig& chest, Config::CurrencyType rewardCurrencyType);

// Returns the range for the reward's amount. Cards have one range for each rarity, currencies have a single range.
// Throws unless exactly one range matches.
const BackendConfigs::ChestRewardAmountConfig& GetConfigForReward(const BackendConfigs::ChestRewardsAmountConfig& chest,
    Config::CurrencyType rewardCurrencyType, const Config::RaritiesCatalogEntry* rarity);

BackendConfigs::BackendRewardType ToBackendRewardType(Config::CurrencyType rewardCurrencyType);

}

}
