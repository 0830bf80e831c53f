#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/Shop/ShopOfferData.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
struct ChestCatalogEntry;
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;

struct DailyDealData : Record
{
    bool Purchased = false;
    Ref<CurrencyData> Price;
    RECORD_TYPE
};

struct ChestDailyDealData : DailyDealData
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    RECORD_TYPE
};

struct CurrencyDailyDealData : DailyDealData
{
    Ref<CurrencyData> Reward;
    RECORD_TYPE
};

// The reward is the champion's cards.
struct ChampionDailyDealData : CurrencyDailyDealData
{
    const Config::ChampionCatalogEntry* Champion = nullptr;
    RECORD_TYPE
};

// The reward is the hero's cards.
struct HeroDailyDealData : CurrencyDailyDealData
{
    const Config::HeroCatalogEntry* Hero = nullptr;
    RECORD_TYPE
};

struct DailyDealsOfferData : IShopOfferData
{
    List<Ref<DailyDealData>> DailyDealsOffersData;
};

}
