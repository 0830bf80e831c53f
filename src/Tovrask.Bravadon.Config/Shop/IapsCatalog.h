#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct ChestCatalogEntry;
struct LootRewardCatalogEntry;

// How the goods of a purchase are granted.
enum class InAppPurchaseHandlerType
{
    PremiumCurrency,
    SpecialOffer,
    PreRegistration,
    BattlePass,
    VaultStandard,
    VaultPremium,
};
ENUM_TYPE(InAppPurchaseHandlerType)

// A product in the store. The entry's id is the product's id in the store. All products are consumable: they are used
// up when they are granted.
struct IapCatalogEntry : CatalogEntry
{
    static constexpr bool IsConsumable = true;
    static constexpr bool IsSubscription = false;

    InAppPurchaseHandlerType handlerType = InAppPurchaseHandlerType::PremiumCurrency;
    RECORD_TYPE
};

struct VaultIapCatalogEntry : IapCatalogEntry
{
    const ChestCatalogEntry* premiumPurchaseChestCatalogEntry = nullptr;
    const LootRewardCatalogEntry* vaultLootRewardCatalogEntry = nullptr;
    RECORD_TYPE
};

struct IapsCatalog : Catalog<IapCatalogEntry>
{
    RECORD_TYPE
};

}
