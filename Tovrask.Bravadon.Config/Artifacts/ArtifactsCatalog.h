#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Simulation
{
struct ArtifactSpecification;
}

namespace Tovrask::Bravadon::Config
{
struct LeagueCatalogEntry;
struct RaritiesCatalogEntry;

struct ArtifactsCatalogEntry : CatalogEntry
{
    AssetReference viewConfig;
    const Simulation::ArtifactSpecification* specificationConfig = nullptr;
    const RaritiesCatalogEntry* rarityEntry = nullptr;
    const LeagueCatalogEntry* unlockLeague = nullptr;
    bool isObtainableWithBattlePass = false;
    bool ignorePowerLevel = false;
    bool excludeFromRoundRewards = false;
    RECORD_TYPE

    const Simulation::ArtifactSpecification& Specification() const;
    int GetCountForTier(int tier) const; // Tiers count from 1.
};

// The filters keep the order of the catalog.
struct ArtifactsCatalog : Catalog<ArtifactsCatalogEntry>
{
    using Entries = std::vector<const ArtifactsCatalogEntry*>;
    RECORD_TYPE

    Entries GetAllByUnlockLeague(const LeagueCatalogEntry* league) const; // Null: those that no league unlocks.
    Entries GetAllByUnlockLeagueIds(const std::vector<std::string>& leagueIds) const;
    Entries GetAllUnlockedByRarity(const std::vector<std::string>& leagueIds, const RaritiesCatalogEntry* rarity) const;
    Entries GetAllByRarity(const RaritiesCatalogEntry* rarity) const;
};

// Artifacts with rules of their own.
struct SpecialArtifactsConfig : Record
{
    const ArtifactsCatalogEntry* freeRewardReRoll = nullptr;
    const ArtifactsCatalogEntry* increaseArmyLimit = nullptr;
    RECORD_TYPE
};
}
