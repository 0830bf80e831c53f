#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(OfferBackendConfig, Record,
    FIELD(Id, "id"),
    FIELD(BackendId, "bId"),
    FIELD(Price, "p"),
    FIELD(PriceCurrency, "pC"),
    FIELD(Rewards, "pRs"))

RECORD(MysteryItemBonusPackBackendConfig, OfferBackendConfig,
    FIELD(FeaturedItemRollChance, "fIRL"),
    FIELD(Amount, "a"))

RECORD(OfferDecorationConfig, Record,
    FIELD(OfferId, "oId"),
    FIELD(Amount, "a"))

RECORD(TokenShopBackendConfig, Record,
    FIELD(Id, "id"),
    FIELD(TokenCreativeId, "tCId"),
    FIELD(StartDate, "sD"),
    FIELD(EndDate, "eD"),
    FIELD(FeaturedItem, "fI"),
    FIELD(ChampionMysteryItem, "cMI"),
    FIELD(LegendMysteryItem, "lMI"),
    FIELD(FeaturedChests, "fCs"),
    FIELD(CoinPacks, "cPs"),
    FIELD(DisplayGemOffer, "dGO"),
    FIELD(OfferDecorationConfig, "oD"))

}
