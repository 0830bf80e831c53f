#pragma once

#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct ICharacterCatalogEntry;
struct OriginsCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The cards of the cycle's featured champion or hero.
struct FeaturedItem
{
    const Config::ICharacterCatalogEntry* Character = nullptr;
    int DuplicateCount = 0;
    int Price = 0;           // in tokens
    bool IsMaxLevel = false; // true if the player needs none of these cards

    void AdjustOfferWithMaxLevel(int neededCards); // sells only the needed cards, and lowers the price accordingly
};

// Null if the cycle features no character that exists in this version.
std::optional<FeaturedItem> TryGetFeaturedItem(const BackendConfigs::TokenShopBackendConfig& cycle,
    const Data::PlayerUserData& player, const ApplicationContext& application);

// Returns the origins of all characters that the mystery items feature, each once. Never empty.
std::vector<const Config::OriginsCatalogEntry*> GetMysteryPoolOrigins(
    const BackendConfigs::TokenShopBackendConfig& cycle, const Config::Catalogs& catalogs);

}
