#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

enum class CollectionGenerationFilter
{
    Exact,
    Random,
    RandomByRarity,
};
ENUM_TYPE(CollectionGenerationFilter)

enum class ChampionGenerationFilter
{
    Exact,
    Random,
    RandomByOrigin,
    RandomByClass,
    RandomByRarity,
};
ENUM_TYPE(ChampionGenerationFilter)

enum class AdjustmentStatisticType
{
    Attack,
    AttackSpeed,
    Health,
    Defense,
};
ENUM_TYPE(AdjustmentStatisticType)

struct HeroGenerationConfig : Record
{
    CollectionGenerationFilter Filter{};
    std::string Id;
    std::optional<int> Level; // Absent: at random.
    RECORD_TYPE
};

struct ChampionGenerationConfig : Record
{
    ChampionGenerationFilter Filter{};
    std::string Id;
    std::optional<int> Level;     // Absent: at random.
    std::optional<int> PositionX; // Absent: any that is free.
    std::optional<int> PositionY;
    RECORD_TYPE
};

struct ArtifactGenerationConfig : Record
{
    CollectionGenerationFilter Filter{};
    std::string Id;
    std::optional<int> Count;
    RECORD_TYPE
};

// Brings an army's power to that of the player's, times the amount.
struct PowerAdjustmentConfig : Record
{
    float AdjustmentAmount = 0;
    List<AdjustmentStatisticType> AdjustmentStats;
    RECORD_TYPE
};

struct BattleGenerationConfig : Record
{
    std::optional<int> RoundNumber; // Absent: its place in the list, from 1.
    std::string FormationId;
    bool ForceUniqueChampions = false;
    Ref<HeroGenerationConfig> Hero;
    List<Ref<ChampionGenerationConfig>> Champions;
    List<Ref<ArtifactGenerationConfig>> Artifacts;
    Ref<PowerAdjustmentConfig> PowerAdjustment; // Null: none.
    RECORD_TYPE
};

struct OpponentGenerationConfig : Record
{
    List<Ref<BattleGenerationConfig>> Battles;
    RECORD_TYPE
};

struct OpponentsGenerationConfig : Record
{
    std::string Guid;
    std::string TournamentTypeId;
    std::optional<int> PlayerArmySizeLimit;          // Also for the player, when at least 1.
    std::string OpponentNameOverrideLocalizationKey; // Empty: each is named after its hero.
    List<Ref<OpponentGenerationConfig>> Opponents;
    RECORD_TYPE
};

}
