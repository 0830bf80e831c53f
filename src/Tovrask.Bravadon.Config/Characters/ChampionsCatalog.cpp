#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ChampionCatalogEntry, ICharacterCatalogEntry,
    REQUIRED(championNameKey),
    REQUIRED(championDetailsViewConfig),
    FIELD(iconRarity),
    FIELD(tournamentIconRarity),
    FIELD(iconChampion),
    REQUIRED(specificationConfig),
    REQUIRED(origin),
    REQUIRED(championClass),
    FORMER(championClass, "class"))

RECORD(ChampionsCatalog, Record,
    FIELD(entries))

RECORD(MinionsCatalog, Record,
    FIELD(entries))

RECORD(OverrideChampionsCatalog, Record,
    FIELD(entries))

const Simulation::ChampionSpecification& ChampionCatalogEntry::Specification() const
{
    return Need(specificationConfig);
}

const ChampionCatalogEntry& ChampionsCatalog::GetByBackendId(std::string_view backendId) const
{
    return Lookup::Single(entries, [&](const auto& entry) { return entry.backendId == backendId; });
}

ChampionsCatalog::Entries ChampionsCatalog::GetAllByUnlockLeague(const LeagueCatalogEntry* league) const
{
    return Lookup::All(entries, [&](const auto& entry) { return entry.unlockLeague == league; });
}

ChampionsCatalog::Entries ChampionsCatalog::GetAllByOrigin(const OriginsCatalogEntry* origin) const
{
    return Lookup::All(entries, [&](const auto& entry) { return entry.origin == origin; });
}

ChampionsCatalog::Entries ChampionsCatalog::GetAllByClass(const ClassCatalogEntry* championClass) const
{
    return Lookup::All(entries, [&](const auto& entry) { return entry.championClass == championClass; });
}

}
