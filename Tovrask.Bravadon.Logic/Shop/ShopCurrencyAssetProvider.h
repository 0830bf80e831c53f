#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct ShopCurrencyAssetRangeRow;
}

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The picture of an offer grows with its amount: a handful of coins, a sack, a chest.
class ShopCurrencyAssetProvider
{
public:
    using Rows = List<Ref<BackendConfigs::ShopCurrencyAssetRangeRow>>;

    ShopCurrencyAssetProvider(
        const Rows& authored, const ApplicationContext& application); // The backend's rows come first.

    // An amount in no range, or in several, is reported and gets the nearest. Throws for a currency without any.
    std::string GetAssetId(const Config::CurrencyCatalogEntry& currency, int amount) const;

private:
    Rows ranges;
};

}
