#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

ENUM(CollectionGenerationFilter,
    VALUE(Exact, "exact"),
    VALUE(Random, "random"),
    VALUE(RandomByRarity, "random_rarity"))

ENUM(ChampionGenerationFilter,
    VALUE(Exact, "exact"),
    VALUE(Random, "random"),
    VALUE(RandomByOrigin, "random_origin"),
    VALUE(RandomByClass, "random_class"),
    VALUE(RandomByRarity, "random_rarity"))

ENUM(AdjustmentStatisticType,
    VALUE(Attack, "attack"),
    VALUE(AttackSpeed, "attack_speed"),
    VALUE(Health, "health"),
    VALUE(Defense, "defense"))

RECORD(HeroGenerationConfig, Record,
    FIELD(Filter, "f"),
    FIELD(Id, "id"),
    FIELD(Level, "l"))

RECORD(ChampionGenerationConfig, Record,
    FIELD(Filter, "f"),
    FIELD(Id, "id"),
    FIELD(Level, "l"),
    FIELD(PositionX, "x"),
    FIELD(PositionY, "y"))

RECORD(ArtifactGenerationConfig, Record,
    FIELD(Filter, "f"),
    FIELD(Id, "id"),
    FIELD(Count, "c"))

RECORD(PowerAdjustmentConfig, Record,
    FIELD(AdjustmentAmount, "aA"),
    FIELD(AdjustmentStats, "aSs"))

RECORD(BattleGenerationConfig, Record,
    FIELD(RoundNumber, "rN"),
    FIELD(FormationId, "fId"),
    FIELD(ForceUniqueChampions, "fUC"),
    FIELD(Hero, "h"),
    FIELD(Champions, "cs"),
    FIELD(Artifacts, "as"),
    FIELD(PowerAdjustment, "pA"))

RECORD(OpponentGenerationConfig, Record,
    FIELD(Battles, "bs"))

RECORD(OpponentsGenerationConfig, Record,
    FIELD(Guid, "guid"),
    FIELD(TournamentTypeId, "tTId"),
    FIELD(PlayerArmySizeLimit, "pASL"),
    FIELD(OpponentNameOverrideLocalizationKey, "oNOLK"),
    FIELD(Opponents, "os"))

}
