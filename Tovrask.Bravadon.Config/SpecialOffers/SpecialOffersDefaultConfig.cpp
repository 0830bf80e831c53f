#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"

namespace Tovrask::Bravadon::Config
{
STRUCT(SpecialOfferDefaultTierValuesConfig, FIELD(backgroundColor), FIELD(purchaseLimitBackgroundColor))

STRUCT(SpecialOfferDefaultValuesConfig, FIELD(offerId), FIELD(backgroundSprite), FIELD(bundleImagePrefab),
    FIELD(isLeagueOffer), FIELD(useWideCoinsCell), FIELD(defaultTierValuesConfig))

STRUCT(TierElementsConfig, FIELD(totalAmount), FIELD(amountPerRow))

STRUCT(SpecialOffersTierPackDistributionConfig, FIELD(tierElementsConfigs))

RECORD(SpecialOffersDefaultConfig, Record,
    FIELD(distributionConfig),
    FIELD(specialOfferViewConfigs))

const SpecialOfferDefaultValuesConfig& SpecialOffersDefaultConfig::TryGetOfferFromId(std::string_view offerId) const
{
    return Lookup::Single(
        specialOfferViewConfigs, [&](const auto& config) { return config.offerId.find(offerId) != std::string::npos; });
}

const TierElementsConfig& SpecialOffersDefaultConfig::TryGetDistributionConfigFromAmount(int elementsAmount) const
{
    return Lookup::Single(distributionConfig.tierElementsConfigs,
        [&](const auto& config) { return config.totalAmount == elementsAmount; });
}
}
