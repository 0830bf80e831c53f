#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
using ModifierTriggerSpecificationClasses = Classes<BattleStartTriggerSpecification, PreBattleStartTriggerSpecification,
    PassiveTriggerSpecification, ChampionDiedTriggerSpecification, NChampionsDiedTriggerSpecification,
    NChampionsLeftAliveTriggerSpecification, HalfTeamDiedTriggerSpecification, FirstAttackTriggerSpecification,
    ChampionNAttacksTriggerSpecification, ChampionEveryAttackTriggerSpecification, HealthThresholdTriggerSpecification,
    TeamHealthThresholdTriggerSpecification, UnsummonedTriggerSpecification, ChampionSpawnedTriggerSpecification,
    TimerTriggerSpecification, ChampionHealthTriggerSpecification>;
RECORD_FAMILY(ModifierTriggerSpecification, IConfigurableAsset, ModifierTriggerSpecificationClasses)

RECORD(BattleStartTriggerSpecification, ModifierTriggerSpecification)

RECORD(PreBattleStartTriggerSpecification, ModifierTriggerSpecification, FIELD(Priority))

RECORD(PassiveTriggerSpecification, ModifierTriggerSpecification)

RECORD(ChampionDiedTriggerSpecification, ModifierTriggerSpecification, FIELD(ThisChampion), FIELD(ShouldBeEnemy),
    FIELD(ChampionType), FIELD(IgnoreChampionType), FIELD(StatusEffectFilter), FIELD(TriggerOnlyOnce))

RECORD(NChampionsDiedTriggerSpecification, ModifierTriggerSpecification, FIELD(NumberOfChampions), FIELD(Repeat),
    FIELD(ShouldBeEnemy))

RECORD(NChampionsLeftAliveTriggerSpecification, ModifierTriggerSpecification, FIELD(NumberOfChampions))

RECORD(HalfTeamDiedTriggerSpecification, ModifierTriggerSpecification, FIELD(ShouldBeEnemy))

RECORD(FirstAttackTriggerSpecification, ModifierTriggerSpecification)

RECORD(ChampionNAttacksTriggerSpecification, ModifierTriggerSpecification, FIELD(NumberOfAttacks))

RECORD(ChampionEveryAttackTriggerSpecification, ModifierTriggerSpecification)

RECORD(HealthThresholdTriggerSpecification, ModifierTriggerSpecification, FIELD(Threshold))

RECORD(TeamHealthThresholdTriggerSpecification, ModifierTriggerSpecification, FIELD(Threshold))

RECORD(UnsummonedTriggerSpecification, ModifierTriggerSpecification)

RECORD(ChampionSpawnedTriggerSpecification, ModifierTriggerSpecification, FIELD(ShouldBeEnemy),
    FIELD(ShouldBeSummonOrMinion), FIELD(ChampionType), FIELD(IgnoreChampionType))

RECORD(TimerTriggerSpecification, ModifierTriggerSpecification, FIELD(TimerInSeconds), FIELD(ShouldRepeat))

RECORD(
    ChampionHealthTriggerSpecification, ModifierTriggerSpecification, FIELD(ShouldBeEnemy), FIELD(HealthPercentage))
}
