#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"

namespace Tovrask::Bravadon::Data
{

RECORD(RewardTrackData, Record,
    FIELD(RewardTrackItems))

RECORD(RewardTrackCurrencyItemData, RewardTrackItemData)

RECORD(RewardTrackChampionItemData, RewardTrackItemData)

RECORD(RewardTrackHeroItemData, RewardTrackItemData,
    FIELD(IsRandom))

RECORD(RewardTrackChestItemData, RewardTrackItemData)

using RewardTrackItems = Classes<RewardTrackCurrencyItemData, RewardTrackChampionItemData, RewardTrackHeroItemData,
    RewardTrackChestItemData>;
RECORD_FAMILY(RewardTrackItemData, Record, RewardTrackItems,
    FIELD(CatalogEntry),
    FIELD(CumulativePoints),
    FIELD(Tier),
    FIELD(Amount))

RewardSortingGroup RewardTrackCurrencyItemData::SortingGroup() const { return RewardSortingGroup::Currency; }

const Config::CurrencyCatalogEntry* RewardTrackCurrencyItemData::CurrencyCatalogEntry() const
{
    return As<Config::CurrencyCatalogEntry>(CatalogEntry);
}

RewardSortingGroup RewardTrackChampionItemData::SortingGroup() const { return RewardSortingGroup::Cards; }

const Config::ChampionCatalogEntry* RewardTrackChampionItemData::ChampionCatalogEntry() const
{
    return As<Config::ChampionCatalogEntry>(CatalogEntry);
}

RewardSortingGroup RewardTrackHeroItemData::SortingGroup() const { return RewardSortingGroup::Cards; }

const Config::HeroCatalogEntry* RewardTrackHeroItemData::HeroCatalogEntry() const
{
    return As<Config::HeroCatalogEntry>(CatalogEntry);
}

RewardSortingGroup RewardTrackChestItemData::SortingGroup() const { return RewardSortingGroup::Chest; }

const Config::ChestCatalogEntry* RewardTrackChestItemData::ChestCatalogEntry() const
{
    return As<Config::ChestCatalogEntry>(CatalogEntry);
}

}
