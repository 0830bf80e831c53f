#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BonusPackBackendConfig;
struct SpecialOfferRewardConfig;

// An offer that costs tokens.
struct OfferBackendConfig : Record
{
    std::string Id;
    std::string BackendId;
    int Price = 0;
    std::string PriceCurrency;
    List<Ref<SpecialOfferRewardConfig>> Rewards;
    RECORD_TYPE
};

// Cards of a random hero or champion. The characters in `Rewards` are more likely.
struct MysteryItemBonusPackBackendConfig : OfferBackendConfig
{
    float FeaturedItemRollChance = 0.3f;
    int Amount = 0;
    RECORD_TYPE
};

// Extra tokens that are added to a shop offer.
struct OfferDecorationConfig : Record
{
    std::string OfferId;
    int Amount = 0;
    RECORD_TYPE
};

// A cycle of the token shop.
struct TokenShopBackendConfig : Record
{
    std::string Id; // When the id changes, the player's old tokens become coins.
    std::string TokenCreativeId;
    std::optional<DateTime> StartDate;
    std::optional<DateTime> EndDate;
    Ref<OfferBackendConfig> FeaturedItem;
    Ref<MysteryItemBonusPackBackendConfig> ChampionMysteryItem;
    Ref<MysteryItemBonusPackBackendConfig> LegendMysteryItem;
    List<Ref<BonusPackBackendConfig>> FeaturedChests;
    List<Ref<BonusPackBackendConfig>> CoinPacks;
    bool DisplayGemOffer = false;
    List<Ref<BackendConfigs::OfferDecorationConfig>> OfferDecorationConfig;
    RECORD_TYPE
};

}
