#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;
struct DailyDealData;

// An offer that a section of the shop can show as a cell.
struct IShopOfferData
{
    virtual ~IShopOfferData() = default;
};

// A cell with a daily deal or a special offer.
struct ShopOfferData : IShopOfferData
{
    Ref<CurrencyData> PriceCurrency;
    bool IsOfferPurchasable = false;
    Ref<DailyDealData> DailyDeal;
};

// Unused.
struct MysteryItemShopOfferData : IShopOfferData
{
    Ref<CurrencyData> HeroPrice;
    Ref<CurrencyData> ChampionPrice;
    int ChampionDuplicateAmount = 0;
    int HeroDuplicateAmount = 0;
};

}
