#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"

#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"

#include <ranges>

namespace Tovrask::Bravadon::Config
{

STRUCT(SpecialOfferDefaultTierValuesConfig, FIELD(backgroundColor), FIELD(purchaseLimitBackgroundColor))

STRUCT(SpecialOfferDefaultValuesConfig, FIELD(offerId), FIELD(backgroundSprite), FIELD(bundleImagePrefab),
    FIELD(isLeagueOffer), FIELD(useWideCoinsCell), FIELD(defaultTierValuesConfig))

STRUCT(TierElementsConfig, FIELD(totalAmount), FIELD(amountPerRow))

STRUCT(SpecialOffersTierPackDistributionConfig, FIELD(tierElementsConfigs))

RECORD(SpecialOffersDefaultConfig, Record,
    FIELD(distributionConfig),
    FIELD(specialOfferViewConfigs),
    FIELD(shopCurrencyConfig))

const SpecialOfferDefaultValuesConfig& SpecialOffersDefaultConfig::TryGetOfferFromId(std::string_view offerId) const
{
    const auto equal = std::ranges::find(specialOfferViewConfigs, offerId, &SpecialOfferDefaultValuesConfig::offerId);
    if (equal != specialOfferViewConfigs.end())
        return *equal;

    // A look can have a longer id than its offer. For example, the look "league_offer_pack" also belongs to the offer
    // "league_offer".
    const auto containsOfferId = [&](const auto& look) { return look.offerId.find(offerId) != std::string::npos; };
    auto matches = specialOfferViewConfigs | std::views::filter(containsOfferId);
    if (std::ranges::distance(matches) != 1)
        throw InvalidOperationException("There is not exactly one look for the offer " + std::string(offerId) + ".");

    return matches.front();
}

const TierElementsConfig& SpecialOffersDefaultConfig::TryGetDistributionConfigFromAmount(int elementsAmount) const
{
    // The layouts are sorted by their size. If none of the layouts is large enough, the last layout is returned.
    const auto& layouts = distributionConfig.tierElementsConfigs;
    const auto found =
        std::ranges::find_if(layouts, [&](const auto& rows) { return rows.totalAmount >= elementsAmount; });
    return found != layouts.end() ? *found : At(layouts, layouts.size() - 1); // throws if there are no layouts
}

}
