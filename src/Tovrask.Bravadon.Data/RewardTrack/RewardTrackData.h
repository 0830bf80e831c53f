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
    const Config::CatalogEntry* CatalogEntry = nullptr; // What it gives.
    int CumulativePoints = 0;                           // Track points that reach it.
    int Tier = 0;
    int Amount = 0;
    RECORD_TYPE

    // Of the screen.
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
    bool IsRandom = false; // Drawn when claimed.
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
