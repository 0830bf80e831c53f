#pragma once

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

// The rewards that one reward screen shows.
struct GridRewardPresent
{
    virtual ~GridRewardPresent() = default;
};

struct GridRewardChestPresent : GridRewardPresent
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    std::optional<std::vector<GridReward>> Rewards; // no value until the chest is opened
};

struct RewardTrackGridRewardChestPresent : GridRewardChestPresent
{
    int RewardTier = 0;
};

struct GridRewardCurrencyPresent : GridRewardPresent
{
    List<Ref<CurrencyData>> Rewards;
    bool IsAlreadyRewarded = false;
};

}
