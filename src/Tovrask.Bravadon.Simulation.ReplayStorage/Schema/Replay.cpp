#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

StoredFix::StoredFix(FixedPoint::Fix value)
    : Raw(value.Raw),
      AsDoubleUnsafe(value.AsDoubleUnsafe()),
      AsFloatUnsafe(value.AsFloatUnsafe()),
      AsLong(value.AsLong()),
      AsInt(value.AsInt()),
      Fraction(value.Fraction())
{
}

STRUCT(BoardPosition, FIELD(X), FIELD(Y))
RECORD(ChampionStatsAdjustments, Record, FIELD(AttackPercentage), FIELD(AttackSpeedPercentage), FIELD(HealthPercentage),
    FIELD(DefensePercentage))
RECORD(Champion, Record, FIELD(ChampionId), FIELD(Level), FIELD(BoardPosition), FIELD(StatsAdjustments))
RECORD(Hero, Record, FIELD(HeroId), FIELD(Level), FIELD(Health))
RECORD(Artifact, Record, FIELD(ArtifactId), FIELD(Count))
RECORD(BattleModifier, Record, FIELD(BattleModifierId), FIELD(TargetClassOrigin), FIELD(Amount))
RECORD(Army, Record, FIELD(Champions), FIELD(Hero), FIELD(Artifacts), FIELD(BattleModifiers))
RECORD(SimulationInfo, Record, FIELD(SimulationVersion), FIELD(TicksPerSeconds), FIELD(RandomSeed))
STRUCT(StoredFix, FIELD(Raw), FIELD(AsDoubleUnsafe), FIELD(AsFloatUnsafe), FIELD(AsLong), FIELD(AsInt), FIELD(Fraction))
RECORD(GameModeSpecificationOverride, Record, FIELD(SpawnTimerInSeconds), FIELD(AttackIncreasePercentagePerWave),
    FIELD(DefenseIncreasePercentagePerWave), FIELD(AttackRateIncreasePercentagePerWave),
    FIELD(MaxHealthIncreasePercentagePerWave), FIELD(NumberOfZombiesToSpawn), FIELD(MinimumZombiesAlive),
    FIELD(MaximumZombiesAlive))
RECORD(Replay, Record, FIELD(AuthorUid), FIELD(Created), FIELD(TeamA), FIELD(TeamB), FIELD(SimulationInfo),
    FIELD(BoardId), FIELD(GameModeSystemId), FIELD(GameModeSpecificationOverride))

}
