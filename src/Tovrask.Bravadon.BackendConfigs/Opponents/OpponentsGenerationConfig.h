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
    std::optional<int> Level; // if absent, the level is random
    RECORD_TYPE
};

struct ChampionGenerationConfig : Record
{
    ChampionGenerationFilter Filter{};
    std::string Id;
    std::optional<int> Level;     // if absent, the level is random
    std::optional<int> PositionX; // if both positions are absent, any free tile is used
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

// Gives an army the power of the strongest army that the player could have, multiplied by AdjustmentAmount.
struct PowerAdjustmentConfig : Record
{
    float AdjustmentAmount = 0;
    List<AdjustmentStatisticType> AdjustmentStats;
    RECORD_TYPE
};

struct BattleGenerationConfig : Record
{
    std::optional<int> RoundNumber; // if absent, the battle's place in the list, counted from 1
    std::string FormationId;
    bool ForceUniqueChampions = false;
    Ref<HeroGenerationConfig> Hero;
    List<Ref<ChampionGenerationConfig>> Champions;
    List<Ref<ArtifactGenerationConfig>> Artifacts;
    Ref<PowerAdjustmentConfig> PowerAdjustment; // null for no adjustment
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
    std::optional<int> PlayerArmySizeLimit;          // if absent or below 1, the player's army has no special limit
    std::string OpponentNameOverrideLocalizationKey; // if empty, each opponent is named after its hero
    List<Ref<OpponentGenerationConfig>> Opponents;
    RECORD_TYPE
};

}
