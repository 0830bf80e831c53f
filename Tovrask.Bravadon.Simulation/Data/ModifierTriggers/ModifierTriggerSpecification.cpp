#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
using ModifierTriggerSpecificationClasses = Base::Classes<BattleStartTriggerSpecification,
    PreBattleStartTriggerSpecification, PassiveTriggerSpecification, ChampionDiedTriggerSpecification,
    NChampionsDiedTriggerSpecification, NChampionsLeftAliveTriggerSpecification, HalfTeamDiedTriggerSpecification,
    FirstAttackTriggerSpecification, ChampionNAttacksTriggerSpecification, ChampionEveryAttackTriggerSpecification,
    HealthThresholdTriggerSpecification, TeamHealthThresholdTriggerSpecification, UnsummonedTriggerSpecification,
    ChampionSpawnedTriggerSpecification, TimerTriggerSpecification, ChampionHealthTriggerSpecification>;
RECORD_FAMILY(ModifierTriggerSpecification, IConfigurableAsset, ModifierTriggerSpecificationClasses)

RECORD(BattleStartTriggerSpecification, ModifierTriggerSpecification)

RECORD(PreBattleStartTriggerSpecification, ModifierTriggerSpecification, MEMBER(Priority))

RECORD(PassiveTriggerSpecification, ModifierTriggerSpecification)

RECORD(ChampionDiedTriggerSpecification, ModifierTriggerSpecification, MEMBER(ThisChampion), MEMBER(ShouldBeEnemy),
    MEMBER(ChampionType), MEMBER(IgnoreChampionType), MEMBER(StatusEffectFilter), MEMBER(TriggerOnlyOnce))

RECORD(NChampionsDiedTriggerSpecification, ModifierTriggerSpecification, MEMBER(NumberOfChampions), MEMBER(Repeat),
    MEMBER(ShouldBeEnemy))

RECORD(NChampionsLeftAliveTriggerSpecification, ModifierTriggerSpecification, MEMBER(NumberOfChampions))

RECORD(HalfTeamDiedTriggerSpecification, ModifierTriggerSpecification, MEMBER(ShouldBeEnemy))

RECORD(FirstAttackTriggerSpecification, ModifierTriggerSpecification)

RECORD(ChampionNAttacksTriggerSpecification, ModifierTriggerSpecification, MEMBER(NumberOfAttacks))

RECORD(ChampionEveryAttackTriggerSpecification, ModifierTriggerSpecification)

RECORD(HealthThresholdTriggerSpecification, ModifierTriggerSpecification, MEMBER(Threshold))

RECORD(TeamHealthThresholdTriggerSpecification, ModifierTriggerSpecification, MEMBER(Threshold))

RECORD(UnsummonedTriggerSpecification, ModifierTriggerSpecification)

RECORD(ChampionSpawnedTriggerSpecification, ModifierTriggerSpecification, MEMBER(ShouldBeEnemy),
    MEMBER(ShouldBeSummonOrMinion), MEMBER(ChampionType), MEMBER(IgnoreChampionType))

RECORD(TimerTriggerSpecification, ModifierTriggerSpecification, MEMBER(TimerInSeconds), MEMBER(ShouldRepeat))

RECORD(
    ChampionHealthTriggerSpecification, ModifierTriggerSpecification, MEMBER(ShouldBeEnemy), MEMBER(HealthPercentage))
}
