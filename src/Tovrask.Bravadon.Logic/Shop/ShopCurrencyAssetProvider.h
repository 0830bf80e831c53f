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

// The picture of an offer grows with its amount: a handful of coins, a sack, a chest.
class ShopCurrencyAssetProvider
{
public:
    // The backend's ranges replace the game's, unless they name a picture of a newer version.
    ShopCurrencyAssetProvider(const Config::ShopCurrencyConfig& looks, const ApplicationContext& application);

    // An amount in no range, or in several, is reported and gets the nearest. Throws for a currency without any.
    std::string GetAssetId(const Config::CurrencyCatalogEntry& currency, int amount) const;

private:
    List<Ref<BackendConfigs::ShopCurrencyAssetRangeRow>> ranges;
};

}
