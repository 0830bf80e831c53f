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

// Packs that cost money. A pack is only returned if the store has a price for it. Every call creates new packs.
std::vector<Data::PurchasePackData> GetAvailablePurchasePacks(const ApplicationContext& application);
std::optional<Data::PurchasePackData> TryGetPurchasePack(
    const ApplicationContext& application, const Config::IapCatalogEntry& iap);
const BackendConfigs::StoreIapPackBackendConfig* GetIapBackendConfiguration(
    const ApplicationContext& application, std::string_view iapId); // null for an unknown id

// Returns the content of a pack that costs money, with the tokens that the token shop adds.
List<Ref<Store::BackendRewardData>> GetBackendRewards(
    const BackendConfigs::StoreIapPackBackendConfig& pack, const ApplicationContext& application);

// Packs that cost a currency of the game. The list leaves out packs that cannot be created, and reports them.
std::vector<std::shared_ptr<const Data::BonusPackData>> GetAvailableBonusPacks(const ApplicationContext& application);
std::shared_ptr<const Data::BonusPackData> GetBonusPack(
    const BackendConfigs::BonusPackBackendConfig& config, const Config::Catalogs& catalogs);

}
