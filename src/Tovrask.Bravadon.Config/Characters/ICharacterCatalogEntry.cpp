#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ICharacterCatalogEntry, CatalogEntry,
    FIELD(backendId),
    REQUIRED(viewConfig),
    FIELD(unlockLeague),
    FORMER(unlockLeague, "league"),
    FIELD(eligibleForRewards),
    FIELD(upgradeCurrency),
    REQUIRED(rarity),
    FIELD(newCardPresentationDialog))

template<class Entry>
auto CharactersCatalog<Entry>::GetAllByUnlockLeagueIds(const std::vector<std::string>& leagueIds) const -> Entries
{
    return Lookup::All(this->entries,
        [&](const Entry& entry) { return entry.unlockLeague && Lookup::Contains(leagueIds, entry.unlockLeague->id); });
}

template<class Entry>
auto CharactersCatalog<Entry>::GetAllByRarity(const RaritiesCatalogEntry* rarity) const -> Entries
{
    return Lookup::All(this->entries, [&](const Entry& entry) { return entry.rarity == rarity; });
}

template<class Entry>
auto CharactersCatalog<Entry>::GetAllUnlocked(const Condition& isUnlocked) const -> Entries
{
    return Lookup::All(this->entries, isUnlocked);
}

template<class Entry>
auto CharactersCatalog<Entry>::GetAllUnlockedByRarity(
    const RaritiesCatalogEntry* rarity, const Condition& isUnlocked) const -> Entries
{
    return Lookup::All(this->entries, [&](const Entry& entry) { return entry.rarity == rarity && isUnlocked(entry); });
}

template<class Entry>
std::vector<const RaritiesCatalogEntry*> CharactersCatalog<Entry>::GetAllUnlockedRarities(
    const Condition& isUnlocked) const
{
    std::vector<const RaritiesCatalogEntry*> rarities;
    for (const Entry* entry : GetAllUnlocked(isUnlocked))
        if (!Lookup::Contains(rarities, entry->rarity))
            rarities.push_back(entry->rarity);
    return rarities;
}

template<class Entry>
const Entry* CharactersCatalog<Entry>::GetRandomUnlocked(const Condition& isUnlocked) const
{
    const Entries unlocked = GetAllUnlocked(isUnlocked);
    return Random::Pick(unlocked);
}

template<class Entry>
const Entry* CharactersCatalog<Entry>::GetByCurrencyBackendId(std::string_view currencyId) const
{
    return Lookup::FirstOrNull(
        this->entries, [&](const Entry& entry) { return Need(entry.upgradeCurrency).backendId == currencyId; });
}

template struct CharactersCatalog<ChampionCatalogEntry>;
template struct CharactersCatalog<HeroCatalogEntry>;

}
