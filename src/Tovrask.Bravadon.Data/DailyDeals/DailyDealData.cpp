#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(ChestDailyDealData, DailyDealData,
    FIELD(Chest))

RECORD(CurrencyDailyDealData, DailyDealData,
    FIELD(Reward))

RECORD(ChampionDailyDealData, CurrencyDailyDealData,
    FIELD(Champion))

RECORD(HeroDailyDealData, CurrencyDailyDealData,
    FIELD(Hero))

using DailyDeals = Classes<ChestDailyDealData, CurrencyDailyDealData, ChampionDailyDealData, HeroDailyDealData>;
RECORD_FAMILY(DailyDealData, Record, DailyDeals,
    FIELD(Purchased),
    FIELD(Price))

}
