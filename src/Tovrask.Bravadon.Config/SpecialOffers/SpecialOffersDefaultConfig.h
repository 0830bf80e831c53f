#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

struct ShopCurrencyConfig;

struct SpecialOfferDefaultTierValuesConfig
{
    Host::Color backgroundColor;
    Host::Color purchaseLimitBackgroundColor;
    STRUCT_TYPE
};

// The look of the offers whose CreativePackId is `offerId`.
struct SpecialOfferDefaultValuesConfig
{
    std::string offerId;
    AssetReference backgroundSprite;
    AssetReference bundleImagePrefab;
    bool isLeagueOffer = false;
    bool useWideCoinsCell = false;
    std::vector<SpecialOfferDefaultTierValuesConfig> defaultTierValuesConfig;
    STRUCT_TYPE
};

// The number of elements in each row, for a total of `totalAmount` elements.
struct TierElementsConfig
{
    int totalAmount = 0;
    std::vector<int> amountPerRow;
    STRUCT_TYPE
};

struct SpecialOffersTierPackDistributionConfig
{
    std::vector<TierElementsConfig> tierElementsConfigs;
    STRUCT_TYPE
};

struct SpecialOffersDefaultConfig : Record
{
    SpecialOffersTierPackDistributionConfig distributionConfig;
    std::vector<SpecialOfferDefaultValuesConfig> specialOfferViewConfigs;
    const ShopCurrencyConfig* shopCurrencyConfig = nullptr; // for the gold and the gems in a pack
    RECORD_TYPE

    // Returns the look whose id is `offerId`. If there is none, returns the look whose id contains `offerId`. Throws if
    // no look or several looks contain it.
    const SpecialOfferDefaultValuesConfig& TryGetOfferFromId(std::string_view offerId) const;
    // Returns the first layout with enough room for the elements, or the last layout if there is none.
    const TierElementsConfig& TryGetDistributionConfigFromAmount(int elementsAmount) const;
};

}
