#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(ChestRewardQuery, FIELD(currency), FIELD(currencyType))

STRUCT(ChestRewardConfig, FIELD(chestRewardQuery), FIELD(minAmount), FIELD(maxAmount))

RECORD(ChestModelConfig, Record,
    FIELD(rewards),
    REQUIRED(replacementCurrencyEntry))

RECORD(ChestCatalogEntry, CatalogEntry,
    FIELD(backendId),
    REQUIRED(modelConfig),
    REQUIRED(viewConfig),
    REQUIRED(uiViewConfig),
    FIELD(shopOfferConfig),
    FIELD(showPopularLabel),
    FIELD(showBestValueLabel))

RECORD(ChestsCatalog, Record,
    FIELD(entries),
    FIELD(dailyChest))

RECORD(LootRewardCatalogEntry, CatalogEntry,
    FIELD(backendId))

const ChestCatalogEntry* ChestsCatalog::GetByBackendId(std::string_view backendId) const
{
    return Lookup::FirstOrNull(entries, [&](const auto& entry) { return entry.backendId == backendId; });
}

}
