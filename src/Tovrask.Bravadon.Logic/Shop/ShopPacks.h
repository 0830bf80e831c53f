#pragma once

#include "Tovrask.Bravadon.Data/Shop/BonusPackData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BonusPackBackendConfig;
struct StoreIapPackBackendConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct IapCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Packs for money, each only while the store knows its price. Every call makes new ones.
std::vector<Data::PurchasePackData> GetAvailablePurchasePacks(const ApplicationContext& application);
std::optional<Data::PurchasePackData> TryGetPurchasePack(
    const ApplicationContext& application, const Config::IapCatalogEntry& iap);
const BackendConfigs::StoreIapPackBackendConfig* GetIapBackendConfiguration(
    const ApplicationContext& application, std::string_view iapId); // Null for none.

// What such a pack brings, with the tokens that the token shop adds.
List<Ref<Store::BackendRewardData>> GetBackendRewards(
    const BackendConfigs::StoreIapPackBackendConfig& pack, const ApplicationContext& application);

// Packs for a currency of the game. The list leaves out, and reports, those that cannot be made.
std::vector<std::shared_ptr<const Data::BonusPackData>> GetAvailableBonusPacks(const ApplicationContext& application);
std::shared_ptr<const Data::BonusPackData> GetBonusPack(
    const BackendConfigs::BonusPackBackendConfig& config, const Config::Catalogs& catalogs);

}
