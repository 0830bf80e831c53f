#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;
struct LeagueCatalogEntry;
struct RaritiesCatalogEntry;
struct SpeechDialogEntry;

// What champions and heroes share.
struct ICharacterCatalogEntry : CatalogEntry
{
    std::string backendId;
    AssetReference viewConfig;
    const LeagueCatalogEntry* unlockLeague = nullptr; // Does not unlock it by itself.
    bool eligibleForRewards = true;
    const CurrencyCatalogEntry* upgradeCurrency = nullptr; // Its cards.
    const RaritiesCatalogEntry* rarity = nullptr;
    const SpeechDialogEntry* newCardPresentationDialog = nullptr;
    RECORD_TYPE

protected:
    ICharacterCatalogEntry() = default;
};

// The filters of both catalogs. They keep the order of the catalog.
template<class Entry>
struct CharactersCatalog : Catalog<Entry>
{
    using Entries = std::vector<const Entry*>;
    using Condition = std::function<bool(const Entry&)>;

    Entries GetAllByUnlockLeagueIds(const std::vector<std::string>& leagueIds) const;
    Entries GetAllByRarity(const RaritiesCatalogEntry* rarity) const;
    Entries GetAllUnlocked(const Condition& isUnlocked) const;
    Entries GetAllUnlockedByRarity(const RaritiesCatalogEntry* rarity, const Condition& isUnlocked) const;
    std::vector<const RaritiesCatalogEntry*> GetAllUnlockedRarities(const Condition& isUnlocked) const;
    const Entry* GetRandomUnlocked(const Condition& isUnlocked) const; // At least one must be.
    const Entry* GetByCurrencyBackendId(std::string_view currencyId) const;
};

}
