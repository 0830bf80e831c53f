#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{
struct SpecialOfferDefaultTierValuesConfig
{
    Host::Color backgroundColor;
    Host::Color purchaseLimitBackgroundColor;
    STRUCT_TYPE
};

// The look of the offers whose ids are part of this one's.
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

// The lookups fail unless exactly one matches.
struct SpecialOffersDefaultConfig : Record
{
    SpecialOffersTierPackDistributionConfig distributionConfig;
    std::vector<SpecialOfferDefaultValuesConfig> specialOfferViewConfigs;
    RECORD_TYPE

    const SpecialOfferDefaultValuesConfig& TryGetOfferFromId(std::string_view offerId) const;
    const TierElementsConfig& TryGetDistributionConfigFromAmount(int elementsAmount) const;
};
}
