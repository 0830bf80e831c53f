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

// What an artifact does outside of battles, besides its specification. The class says which rule applies.
struct ArtifactEffectConfig : Record
{
    RECORD_TYPE

protected:
    ArtifactEffectConfig() = default;
};

// More champions may fight.
struct IncreaseArmyLimitArtifactConfig : ArtifactEffectConfig
{
    int armyLimitModifier = 0;
    RECORD_TYPE
};

// Turns all other artifacts into others.
struct ArtifactsTransformArtifactConfig : ArtifactEffectConfig
{
    RECORD_TYPE
};

// Adds a curse before each battle.
struct PreBattleModifyArtifactsConfig : ArtifactEffectConfig
{
    RECORD_TYPE
};

// Changes the damage that heroes take after a battle: percents, the first tier first.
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
    const ArtifactEffectConfig* effectConfig = nullptr; // Most have none.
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
    RECORD_TYPE
};

}
