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

// An effect that an artifact has outside of battles. Each derived class stands for one kind of effect. The artifact's
// effects in battles are in its specification.
struct ArtifactEffectConfig : Record
{
    RECORD_TYPE

protected:
    ArtifactEffectConfig() = default;
};

// Raises the number of champions that may fight.
struct IncreaseArmyLimitArtifactConfig : ArtifactEffectConfig
{
    int armyLimitModifier = 0;
    RECORD_TYPE
};

// Replaces the player's other artifacts with random ones.
struct ArtifactsTransformArtifactConfig : ArtifactEffectConfig
{
    RECORD_TYPE
};

// Adds a curse before each battle.
struct PreBattleModifyArtifactsConfig : ArtifactEffectConfig
{
    RECORD_TYPE
};

// Changes the damage that heroes take after a battle. The lists hold percentages, one for each tier.
struct BattleEndDamageBoostArtifactConfig : ArtifactEffectConfig
{
    std::vector<int> heroDamageIncreaseOnBattleWon;
    std::vector<int> heroDamageReduceOnBattleLose;
    RECORD_TYPE
};

struct ArtifactsCatalogEntry : CatalogEntry
{
    AssetReference viewConfig;
    const Simulation::ArtifactSpecification* specificationConfig = nullptr;
    const ArtifactEffectConfig* effectConfig = nullptr; // null for most artifacts
    const RaritiesCatalogEntry* rarityEntry = nullptr;
    const LeagueCatalogEntry* unlockLeague = nullptr;
    bool isObtainableWithBattlePass = false;
    bool ignorePowerLevel = false;
    bool excludeFromRoundRewards = false;
    RECORD_TYPE

    const Simulation::ArtifactSpecification& Specification() const;
    int GetCountForTier(int tier) const; // the number of copies that the tier requires; tiers count from 1
    int GetArmySizeIncrease() const;     // how many more champions may fight; 0 for most artifacts
};

// The GetAll functions keep the order of the catalog.
struct ArtifactsCatalog : Catalog<ArtifactsCatalogEntry>
{
    using Entries = std::vector<const ArtifactsCatalogEntry*>;
    RECORD_TYPE

    // If `league` is null, returns the artifacts that no league unlocks.
    Entries GetAllByUnlockLeague(const LeagueCatalogEntry* league) const;
    Entries GetAllByUnlockLeagueIds(const std::vector<std::string>& leagueIds) const;
    Entries GetAllUnlockedByRarity(const std::vector<std::string>& leagueIds, const RaritiesCatalogEntry* rarity) const;
    Entries GetAllByRarity(const RaritiesCatalogEntry* rarity) const;
};

// Artifacts with rules of their own.
struct SpecialArtifactsConfig : Record
{
    const ArtifactsCatalogEntry* freeRewardReRoll = nullptr;
    RECORD_TYPE
};

}
