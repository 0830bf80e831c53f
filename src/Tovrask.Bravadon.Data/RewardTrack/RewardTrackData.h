#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
struct ChampionCatalogEntry;
struct ChestCatalogEntry;
struct CurrencyCatalogEntry;
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

enum class RewardSortingGroup;

struct RewardTrackItemData : Record
{
    const Config::CatalogEntry* CatalogEntry = nullptr; // what the player gets
    int CumulativePoints = 0;                           // the track points that are needed
    int Tier = 0;
    int Amount = 0;
    RECORD_TYPE

    // These members are not saved. They are calculated when the screen opens.
    bool HasBeenClaimed = false;
    bool IsNewlyClaimed = false;

    virtual RewardSortingGroup SortingGroup() const = 0;
};

struct RewardTrackCurrencyItemData : RewardTrackItemData
{
    RECORD_TYPE

    RewardSortingGroup SortingGroup() const override;
    const Config::CurrencyCatalogEntry* CurrencyCatalogEntry() const;
};

struct RewardTrackChampionItemData : RewardTrackItemData
{
    RECORD_TYPE

    RewardSortingGroup SortingGroup() const override;
    const Config::ChampionCatalogEntry* ChampionCatalogEntry() const;
};

struct RewardTrackHeroItemData : RewardTrackItemData
{
    bool IsRandom = false; // saved and loaded, but not used
    RECORD_TYPE

    RewardSortingGroup SortingGroup() const override;
    const Config::HeroCatalogEntry* HeroCatalogEntry() const;
};

struct RewardTrackChestItemData : RewardTrackItemData
{
    RECORD_TYPE

    RewardSortingGroup SortingGroup() const override;
    const Config::ChestCatalogEntry* ChestCatalogEntry() const;
};

struct RewardTrackData : Record
{
    List<Ref<RewardTrackItemData>> RewardTrackItems;
    RECORD_TYPE
};

}
