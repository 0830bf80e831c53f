#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct ShopCurrencyAssetRangeRow;
}

namespace Tovrask::Bravadon::Config
{

// The look of a currency pack.
struct ShopCurrencyAsset
{
    std::string assetId;
    AssetReference currencyImage;
    AssetReference additionalVfxPrefab;
    AssetReference specialOffersTierVfxPrefab;
    std::string localizationKey;
    BackendConfigs::Vector2 secondaryRewardOffset;
    bool showBestValueLabel = false;
    bool showPopularLabel = false;
    STRUCT_TYPE
};

struct ShopCurrencyConfig : Record
{
    std::vector<ShopCurrencyAsset> currencyAssets;
    List<Ref<BackendConfigs::ShopCurrencyAssetRangeRow>> currencyAssetRangeJson; // the look for each range of amounts
    RECORD_TYPE

    const ShopCurrencyAsset& GetAsset(std::string_view currencyAssetId) const;
};

}
