#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;
struct LeagueCatalogEntry;
struct RaritiesCatalogEntry;
struct SpeechDialogEntry;

// The common data of champions and heroes.
struct ICharacterCatalogEntry : CatalogEntry
{
    std::string backendId;
    AssetReference viewConfig;
    const LeagueCatalogEntry* unlockLeague = nullptr; // the character's league; the character is unlocked separately
    bool eligibleForRewards = true;
    const CurrencyCatalogEntry* upgradeCurrency = nullptr; // the character's cards
    const RaritiesCatalogEntry* rarity = nullptr;
    const SpeechDialogEntry* newCardPresentationDialog = nullptr;
    RECORD_TYPE

protected:
    ICharacterCatalogEntry() = default;
};

// The filters of the champion and hero catalogs. The results keep the order of the catalog.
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
    const Entry* GetRandomUnlocked(const Condition& isUnlocked) const; // At least one character must be unlocked.
    const Entry* GetByCurrencyBackendId(std::string_view currencyId) const;
};

}
