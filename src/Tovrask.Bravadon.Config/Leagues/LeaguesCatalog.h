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

// From the first league up: the armies of opponents count on it. The map follows LeaguesOrderConfig.
struct LeaguesCatalog : Catalog<LeagueCatalogEntry>
{
    RECORD_TYPE

    const LeagueCatalogEntry& GetByBackendId(std::string_view backendId) const;
};

// The leagues as the player climbs them.
struct LeaguesOrderConfig : Record
{
    std::vector<const LeagueCatalogEntry*> orderedLeagues;
    RECORD_TYPE

    int AmountLeagues() const { return static_cast<int>(orderedLeagues.size()); }
    const LeagueCatalogEntry& GetLeagueById(std::string_view id) const;
    const LeagueCatalogEntry* GetLeagueByIndex(int index) const; // Null for none.
    int GetLeagueIndex(std::string_view id) const;
    int GetInvertedLeagueIndex(std::string_view id) const; // 0 for the highest.
};

}
