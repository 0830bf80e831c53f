#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct DungeonCycleConfig;
}

// Rules about the backend's first answer. A parameter is null if this part of the answer is missing or has not arrived
// yet.
namespace Tovrask::Bravadon::Logic
{

bool IsSocialDisabled(const BackendConfigs::BackendInitializationConfig* config);
bool IsSocialInitialized(const BackendConfigs::BackendInitializationConfig* config);

Ref<BackendConfigs::DungeonCycleConfig> GetDungeonCycleConfig(
    const BackendConfigs::BackendInitializationConfig* config);
bool IsDungeonCycleActive(const BackendConfigs::DungeonCycleConfig* cycle);

bool IsTokenShopAvailable(const BackendConfigs::BackendInitializationConfig* config);
TimeSpan GetCycleDurationLeft(const BackendConfigs::TokenShopBackendConfig* cycle); // Negative after the end.
bool IsValid(const BackendConfigs::TokenShopBackendConfig* cycle);

// Returns the champions or heroes that a mystery item may contain, with null for ids that are not in the catalog.
template<class Catalog>
auto GetRewardsAsCatalogEntries(const BackendConfigs::MysteryItemBonusPackBackendConfig& item, const Catalog& catalog)
{
    std::vector<decltype(catalog.GetEntry({}))> entries;
    for (const Ref<BackendConfigs::SpecialOfferRewardConfig>& reward : item.Rewards)
        entries.push_back(catalog.GetEntry(reward->Id));
    return entries;
}

}
