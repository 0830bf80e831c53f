#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct CurrencyDocument;

struct DailyDealDocument : Record
{
    bool Purchased = false;
    Ref<CurrencyDocument> Price;

    // These members were used before version 1.1.20. Only the upgrade still reads them.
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
    Ref<CurrencyDocument> Reward; // For champions and heroes, this currency is the character's cards.

    // These members were used before version 1.1.20. Only the upgrade still reads them.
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
