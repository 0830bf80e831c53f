#pragma once

#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"

namespace Tovrask::Bravadon::Simulation
{
struct ChampionSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct ClassCatalogEntry;
struct OriginsCatalogEntry;

struct ChampionCatalogEntry : ICharacterCatalogEntry
{
    std::string championNameKey;
    AssetReference championDetailsViewConfig;
    AssetReference iconRarity;
    AssetReference tournamentIconRarity;
    AssetReference iconChampion;
    const Simulation::ChampionSpecification* specificationConfig = nullptr;
    const OriginsCatalogEntry* origin = nullptr;
    const ClassCatalogEntry* championClass = nullptr; // called "class" in files
    RECORD_TYPE

    const Simulation::ChampionSpecification& Specification() const;
};

struct ChampionsCatalog : CharactersCatalog<ChampionCatalogEntry>
{
    RECORD_TYPE

    const ChampionCatalogEntry& GetByBackendId(std::string_view backendId) const;
    // If the league is null, returns the champions that no league unlocks.
    Entries GetAllByUnlockLeague(const LeagueCatalogEntry* league) const;
    Entries GetAllByOrigin(const OriginsCatalogEntry* origin) const;
    Entries GetAllByClass(const ClassCatalogEntry* championClass) const;
};

// Minions. They are summoned in battles, or they belong to an opponent's army.
struct MinionsCatalog : Catalog<ChampionCatalogEntry>
{
    RECORD_TYPE
};

// Champions that can only be found by their id, such as bosses.
struct OverrideChampionsCatalog : Catalog<ChampionCatalogEntry>
{
    RECORD_TYPE
};

}
