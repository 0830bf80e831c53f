#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct ShopCurrencyAssetRangeRow;
}

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
struct ShopCurrencyConfig;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Chooses the picture of an offer by its amount: a handful of coins, a sack, a chest.
class ShopCurrencyAssetProvider
{
public:
    // The backend's ranges replace the game's own ones, unless they name a picture that this version does not have.
    ShopCurrencyAssetProvider(const Config::ShopCurrencyConfig& looks, const ApplicationContext& application);

    // If the amount is in no range or in several ranges, this is reported, and the nearest range is used. Throws if the
    // currency has no ranges.
    std::string GetAssetId(const Config::CurrencyCatalogEntry& currency, int amount) const;

private:
    List<Ref<BackendConfigs::ShopCurrencyAssetRangeRow>> ranges;
};

}
