#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(HeroEquippedArtifactConfig, FIELD(artifact), FIELD(amount), FIELD(unlockAtLevel))

RECORD(HeroCatalogEntry, ICharacterCatalogEntry,
    REQUIRED(heroNameKey),
    FIELD(startingLevel),
    FIELD(worldViewPrefabRef),
    FIELD(preBattleViewConfig),
    REQUIRED(specificationConfig),
    FIELD(relatedOrigin),
    FIELD(equippedArtifacts))

RECORD(HeroesCatalog, Record,
    FIELD(entries))

const Simulation::HeroSpecification& HeroCatalogEntry::Specification() const { return Need(specificationConfig); }

std::vector<HeroEquippedArtifactConfig> HeroCatalogEntry::GetUnlockedArtifacts(int heroLevel) const
{
    std::vector<HeroEquippedArtifactConfig> unlocked;
    for (const HeroEquippedArtifactConfig& equipped : equippedArtifacts)
        if (equipped.unlockAtLevel <= heroLevel)
            unlocked.push_back(equipped);
    return unlocked;
}

const HeroCatalogEntry* HeroesCatalog::GetByBackendId(std::string_view backendId) const
{
    return Lookup::SingleOrNull(entries, [&](const auto& entry) { return entry.backendId == backendId; });
}

HeroesCatalog::Entries HeroesCatalog::GetAllByUnlockLeague(const LeagueCatalogEntry* league) const
{
    return Lookup::All(entries, [&](const auto& entry) { return league && entry.unlockLeague == league; });
}

}
