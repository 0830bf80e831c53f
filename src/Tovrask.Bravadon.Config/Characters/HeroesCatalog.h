#pragma once

#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"

namespace Tovrask::Bravadon::Simulation
{
struct HeroSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct ArtifactsCatalogEntry;
struct OriginsCatalogEntry;

// An artifact that a hero carries from a certain level on.
struct HeroEquippedArtifactConfig
{
    const ArtifactsCatalogEntry* artifact = nullptr;
    int amount = 0;
    int unlockAtLevel = 0;
    STRUCT_TYPE
};

struct HeroCatalogEntry : ICharacterCatalogEntry
{
    std::string heroNameKey;
    int startingLevel = 0;
    AssetReference worldViewPrefabRef;
    AssetReference preBattleViewConfig;
    const Simulation::HeroSpecification* specificationConfig = nullptr;
    const OriginsCatalogEntry* relatedOrigin = nullptr;
    std::vector<HeroEquippedArtifactConfig> equippedArtifacts;
    RECORD_TYPE

    const Simulation::HeroSpecification& Specification() const;
    std::vector<HeroEquippedArtifactConfig> GetUnlockedArtifacts(int heroLevel) const;
};

struct HeroesCatalog : CharactersCatalog<HeroCatalogEntry>
{
    RECORD_TYPE

    const HeroCatalogEntry* GetByBackendId(std::string_view backendId) const; // null for an unknown id
    Entries GetAllByUnlockLeague(const LeagueCatalogEntry* league) const;     // returns no heroes if the league is null
};

}
