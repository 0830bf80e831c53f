#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(ShopCurrencyAsset, FIELD(assetId), FIELD(currencyImage), FIELD(additionalVfxPrefab),
    FIELD(specialOffersTierVfxPrefab), FIELD(localizationKey), FIELD(secondaryRewardOffset), FIELD(showBestValueLabel),
    FIELD(showPopularLabel))

RECORD(ShopCurrencyConfig, Record,
    FIELD(currencyAssets),
    FORMER(currencyAssets, "softCurrencyData"),
    FIELD(currencyAssetRangeJson))

const ShopCurrencyAsset& ShopCurrencyConfig::GetAsset(std::string_view currencyAssetId) const
{
    return Lookup::Single(currencyAssets, [&](const auto& asset) { return asset.assetId == currencyAssetId; });
}

}
