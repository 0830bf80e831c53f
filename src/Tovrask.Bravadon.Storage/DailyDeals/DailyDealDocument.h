#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct CurrencyDocument;

struct DailyDealDocument : Record
{
    bool Purchased = false;
    Ref<CurrencyDocument> Price;

    // Used before version 1.1.20. Only the upgrade still reads them.
    std::string PriceCurrencyId;
    int PriceAmount = 0;
    RECORD_TYPE
};

struct ChestDailyDealDocument : DailyDealDocument
{
    std::string ChestId;
    RECORD_TYPE
};

struct CurrencyDailyDealDocument : DailyDealDocument
{
    Ref<CurrencyDocument> Reward; // for a champion or a hero: its cards

    // Used before version 1.1.20. Only the upgrade still reads them.
    std::string RewardCurrencyId;
    int RewardAmount = 0;
    RECORD_TYPE
};

struct ChampionDailyDealDocument : CurrencyDailyDealDocument
{
    RECORD_TYPE
};

struct HeroDailyDealDocument : CurrencyDailyDealDocument
{
    RECORD_TYPE
};

}
