#pragma once

#include "Base/Record.h"
#include "Tovrask.FixedPoint/Fix.h"

// A stored battle, with everything that is needed to run it again, except the specifications. The events of the battle
// are not stored, because the simulation repeats them.
namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

struct BoardPosition
{
    int32_t X = 0; // Column
    int32_t Y = 0; // Row

    STRUCT_TYPE
};

// A champion's stats, in percent of the values that the champion has at its level.
struct ChampionStatsAdjustments : Record
{
    int32_t AttackPercentage = 100;
    int32_t AttackSpeedPercentage = 100;
    int32_t HealthPercentage = 100;
    int32_t DefensePercentage = 100;

    RECORD_TYPE
};

struct Champion : Record
{
    std::string ChampionId;
    int32_t Level = 0;
    ReplayStorage::BoardPosition BoardPosition;
    Ref<ChampionStatsAdjustments> StatsAdjustments; // may be null

    RECORD_TYPE
};

struct Hero : Record
{
    std::string HeroId;
    int32_t Level = 0;
    float Health = 0; // not used by the battle; always 0 in replays that the game saves

    RECORD_TYPE
};

struct Artifact : Record
{
    std::string ArtifactId;
    int32_t Count = 0; // number of copies, which decides the tier

    RECORD_TYPE
};

struct BattleModifier : Record
{
    std::string BattleModifierId;
    std::string TargetClassOrigin; // Id of a class or an origin, or empty.
    int32_t Amount = 0;

    RECORD_TYPE
};

struct Army : Record
{
    List<Ref<Champion>> Champions = List<Ref<Champion>>::New();
    Ref<ReplayStorage::Hero> Hero; // Or null.
    List<Ref<Artifact>> Artifacts = List<Ref<Artifact>>::New();
    List<Ref<BattleModifier>> BattleModifiers = List<Ref<BattleModifier>>::New();

    RECORD_TYPE
};

struct SimulationInfo : Record
{
    std::string SimulationVersion; // The game neither sets nor reads it.
    int32_t TicksPerSeconds = 0;
    int32_t RandomSeed = 0;

    RECORD_TYPE
};

// A fixed-point number in a replay. Only the raw value is read. The other fields are for people and other programs.
struct StoredFix
{
    int64_t Raw = 0;
    double AsDoubleUnsafe = 0;
    float AsFloatUnsafe = 0;
    int64_t AsLong = 0;
    int32_t AsInt = 0;
    int64_t Fraction = 0; // Millionths

    StoredFix() = default;
    StoredFix(FixedPoint::Fix value);
    operator FixedPoint::Fix() const { return FixedPoint::Fix::FromRaw(Raw); }

    STRUCT_TYPE
};

// Each value that is set replaces the game mode's own value.
struct GameModeSpecificationOverride : Record
{
    std::optional<StoredFix> SpawnTimerInSeconds;
    std::optional<int32_t> AttackIncreasePercentagePerWave;
    std::optional<int32_t> DefenseIncreasePercentagePerWave;
    std::optional<int32_t> AttackRateIncreasePercentagePerWave;
    std::optional<int32_t> MaxHealthIncreasePercentagePerWave;
    std::optional<int32_t> NumberOfZombiesToSpawn;
    std::optional<int32_t> MinimumZombiesAlive;
    std::optional<int32_t> MaximumZombiesAlive;

    RECORD_TYPE
};

struct Replay : Record
{
    std::string AuthorUid;
    DateTime Created;
    Ref<Army> TeamA = New<Army>(); // Starts on the bottom side.
    Ref<Army> TeamB = New<Army>(); // Starts on the top side.
    Ref<ReplayStorage::SimulationInfo> SimulationInfo;
    std::string BoardId;
    std::string GameModeSystemId = "Default";
    Ref<ReplayStorage::GameModeSpecificationOverride> GameModeSpecificationOverride; // Or null.

    RECORD_TYPE
};

}
