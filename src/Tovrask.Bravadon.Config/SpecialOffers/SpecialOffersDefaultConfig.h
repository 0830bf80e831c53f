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

// The look of the offers with this CreativePackId.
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

// How so many elements are laid out in rows.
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

    // The one with this id, else the only one whose id contains it. Throws without one.
    const SpecialOfferDefaultValuesConfig& TryGetOfferFromId(std::string_view offerId) const;
    // The first that has room for so many, else the last.
    const TierElementsConfig& TryGetDistributionConfigFromAmount(int elementsAmount) const;
};

}
