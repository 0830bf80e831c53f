#include "Tovrask.Bravadon.Storage/DailyDeals/DailyDealDocument.h"

#include "Tovrask.Bravadon.Storage/Currencies/CurrencyDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(ChestDailyDealDocument, DailyDealDocument,
    FIELD(ChestId, "cId"))

RECORD(CurrencyDailyDealDocument, DailyDealDocument,
    FIELD(Reward, "r"),
    FIELD(RewardCurrencyId, "rCId"),
    FIELD(RewardAmount, "rA"))

RECORD(ChampionDailyDealDocument, CurrencyDailyDealDocument)

RECORD(HeroDailyDealDocument, CurrencyDailyDealDocument)

using DailyDealDocuments =
    Classes<ChestDailyDealDocument, CurrencyDailyDealDocument, ChampionDailyDealDocument, HeroDailyDealDocument>;
RECORD_FAMILY(DailyDealDocument, Record, DailyDealDocuments,
    FIELD(Purchased, "p"),
    FIELD(Price, "pR"),
    FIELD(PriceCurrencyId, "pCId"),
    FIELD(PriceAmount, "pA"))

}
