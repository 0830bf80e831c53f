#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct ArenaCatalogEntry;
struct AvatarCatalogEntry;
struct AvatarFrameCatalogEntry;
struct CurrencyCatalogEntry;

struct LeagueCatalogEntry : CatalogEntry
{
    std::string backendId;
    AssetReference viewConfig;
    const CurrencyCatalogEntry* progressionCurrency = nullptr;
    std::string nameKey;
    const ArenaCatalogEntry* arena = nullptr;
    std::vector<const AvatarCatalogEntry*> avatarsUnlock;
    std::vector<const AvatarFrameCatalogEntry*> avatarFramesUnlock;
    RECORD_TYPE
};

// The leagues are in ascending order. The code that adjusts opponents' armies needs this order. The map uses
// LeaguesOrderConfig instead.
struct LeaguesCatalog : Catalog<LeagueCatalogEntry>
{
    RECORD_TYPE

    const LeagueCatalogEntry& GetByBackendId(std::string_view backendId) const;
};

// The leagues in the order in which players reach them.
struct LeaguesOrderConfig : Record
{
    std::vector<const LeagueCatalogEntry*> orderedLeagues;
    RECORD_TYPE

    int AmountLeagues() const { return static_cast<int>(orderedLeagues.size()); }
    const LeagueCatalogEntry& GetLeagueById(std::string_view id) const;
    const LeagueCatalogEntry* GetLeagueByIndex(int index) const; // null if there is no such league
    int GetLeagueIndex(std::string_view id) const;
    int GetInvertedLeagueIndex(std::string_view id) const; // 0 for the highest.
};

}
