#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Simulation
{
struct ClassSpecification;
struct OriginSpecification;
struct SynergyBase;
struct SynergySpecification;
}

namespace Tovrask::Bravadon::Config
{

// The common members of classes and origins.
struct IChampionSynergyEntry : CatalogEntry
{
    AssetReference icon;
    std::string localizationKey;
    Host::Color uiColor;
    RECORD_TYPE

    virtual const Simulation::SynergyBase* SynergyBase() const = 0;
};

struct ClassCatalogEntry : IChampionSynergyEntry
{
    const Simulation::ClassSpecification* specificationConfig = nullptr;
    RECORD_TYPE

    const Simulation::SynergyBase* SynergyBase() const override;
    const Simulation::ClassSpecification& Specification() const;
};

struct ClassesCatalog : Catalog<ClassCatalogEntry>
{
    const ClassCatalogEntry* assassinClass = nullptr;
    RECORD_TYPE
};

struct OriginsCatalogEntry : IChampionSynergyEntry
{
    std::string backendId;
    const Simulation::OriginSpecification* originSpecificationConfig = nullptr;
    RECORD_TYPE

    const Simulation::SynergyBase* SynergyBase() const override;
    const Simulation::OriginSpecification& OriginSpecification() const;
};

struct OriginsCatalog : Catalog<OriginsCatalogEntry>
{
    RECORD_TYPE

    const OriginsCatalogEntry* GetByBackendId(std::string_view backendId) const; // null for an unknown id
};

struct SynergyCatalogEntry : CatalogEntry
{
    const Simulation::SynergySpecification* synergySpecification = nullptr;
    AssetReference synergyViewConfig;
    RECORD_TYPE

    const Simulation::SynergySpecification& SynergySpecification() const;
};

struct SynergiesCatalog : Catalog<SynergyCatalogEntry>
{
    RECORD_TYPE

    const SynergyCatalogEntry* TryGetOf(const Simulation::SynergyBase* classOrOrigin) const; // null if there is none
};

}
