#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

namespace Tovrask::Bravadon::Config
{

RECORD(IChampionSynergyEntry, CatalogEntry,
    FIELD(icon),
    REQUIRED(localizationKey),
    FIELD(uiColor))

RECORD(ClassCatalogEntry, IChampionSynergyEntry,
    REQUIRED(specificationConfig))

RECORD(ClassesCatalog, Record,
    FIELD(entries),
    FIELD(assassinClass))

RECORD(OriginsCatalogEntry, IChampionSynergyEntry,
    FIELD(backendId),
    REQUIRED(originSpecificationConfig))

RECORD(OriginsCatalog, Record,
    FIELD(entries))

RECORD(SynergyCatalogEntry, CatalogEntry,
    REQUIRED(synergySpecification),
    REQUIRED(synergyViewConfig))

RECORD(SynergiesCatalog, Record,
    FIELD(entries))

const Simulation::ClassSpecification& ClassCatalogEntry::Specification() const { return Need(specificationConfig); }

const Simulation::OriginSpecification& OriginsCatalogEntry::OriginSpecification() const
{
    return Need(originSpecificationConfig);
}

const Simulation::SynergySpecification& SynergyCatalogEntry::SynergySpecification() const
{
    return Need(synergySpecification);
}

const Simulation::SynergyBase* ClassCatalogEntry::SynergyBase() const { return specificationConfig; }

const Simulation::SynergyBase* OriginsCatalogEntry::SynergyBase() const { return originSpecificationConfig; }

const OriginsCatalogEntry* OriginsCatalog::GetByBackendId(std::string_view backendId) const
{
    return Lookup::FirstOrNull(entries, [&](const auto& entry) { return entry.backendId == backendId; });
}

const SynergyCatalogEntry* SynergiesCatalog::TryGetOf(const Simulation::SynergyBase* classOrOrigin) const
{
    return Lookup::FirstOrNull(
        entries, [=](const auto& entry) { return entry.SynergySpecification().Type == classOrOrigin; });
}

}
