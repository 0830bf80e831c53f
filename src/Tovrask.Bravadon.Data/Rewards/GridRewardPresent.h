#pragma once

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

// What one reward screen shows.
struct GridRewardPresent
{
    virtual ~GridRewardPresent() = default;
};

struct GridRewardChestPresent : GridRewardPresent
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    std::optional<std::vector<GridReward>> Rewards; // None while the chest is still to be opened.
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
