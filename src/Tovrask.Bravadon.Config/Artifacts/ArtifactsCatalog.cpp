#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Config
{

RECORD(IncreaseArmyLimitArtifactConfig, ArtifactEffectConfig,
    FIELD(armyLimitModifier))

RECORD(ArtifactsTransformArtifactConfig, ArtifactEffectConfig)

RECORD(PreBattleModifyArtifactsConfig, ArtifactEffectConfig)

RECORD(BattleEndDamageBoostArtifactConfig, ArtifactEffectConfig,
    FIELD(heroDamageIncreaseOnBattleWon),
    FIELD(heroDamageReduceOnBattleLose))

using ArtifactEffects = Classes<IncreaseArmyLimitArtifactConfig, ArtifactsTransformArtifactConfig,
    PreBattleModifyArtifactsConfig, BattleEndDamageBoostArtifactConfig>;
RECORD_FAMILY(ArtifactEffectConfig, Record, ArtifactEffects)

RECORD(ArtifactsCatalogEntry, CatalogEntry,
    REQUIRED(viewConfig),
    REQUIRED(specificationConfig),
    FIELD(effectConfig),
    REQUIRED(rarityEntry),
    FIELD(unlockLeague),
    FORMER(unlockLeague, "league"),
    FIELD(isObtainableWithBattlePass),
    FIELD(ignorePowerLevel),
    FIELD(excludeFromRoundRewards))

RECORD(ArtifactsCatalog, Record,
    FIELD(entries))

RECORD(SpecialArtifactsConfig, Record,
    FIELD(freeRewardReRoll))

const Simulation::ArtifactSpecification& ArtifactsCatalogEntry::Specification() const
{
    return Need(specificationConfig);
}

int ArtifactsCatalogEntry::GetCountForTier(int tier) const
{
    return Need(At(Specification().Tiers, tier - 1)).CountRequirement;
}

int ArtifactsCatalogEntry::GetArmySizeIncrease() const
{
    const auto* increase = dynamic_cast<const IncreaseArmyLimitArtifactConfig*>(effectConfig);
    return increase ? increase->armyLimitModifier : 0;
}

ArtifactsCatalog::Entries ArtifactsCatalog::GetAllByUnlockLeague(const LeagueCatalogEntry* league) const
{
    return Lookup::All(entries, [&](const auto& entry) { return entry.unlockLeague == league; });
}

ArtifactsCatalog::Entries ArtifactsCatalog::GetAllByUnlockLeagueIds(const std::vector<std::string>& leagueIds) const
{
    return Lookup::All(entries,
        [&](const auto& entry) { return entry.unlockLeague && Lookup::Contains(leagueIds, entry.unlockLeague->id); });
}

ArtifactsCatalog::Entries ArtifactsCatalog::GetAllUnlockedByRarity(
    const std::vector<std::string>& leagueIds, const RaritiesCatalogEntry* rarity) const
{
    return Lookup::All(
        GetAllByUnlockLeagueIds(leagueIds), [&](const auto& entry) { return entry.rarityEntry == rarity; });
}

ArtifactsCatalog::Entries ArtifactsCatalog::GetAllByRarity(const RaritiesCatalogEntry* rarity) const
{
    return Lookup::All(entries, [&](const auto& entry) { return entry.rarityEntry == rarity; });
}

}
