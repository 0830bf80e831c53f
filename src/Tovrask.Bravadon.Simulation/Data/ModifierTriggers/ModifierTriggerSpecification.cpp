#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"

#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Returns the rule's start trigger, or null if the trigger is of another class.
template<class Trigger>
const Trigger* TriggerOf(const LogicalModifierComponent& rule)
{
    return TryAs<Trigger>(rule.Specification->StartTrigger);
}

bool IsOfRightType(const ChampionComponent& champion, const SynergyBase* wanted, const SynergyBase* ignored)
{
    return !(ignored && champion.IsOfType(*ignored)) && (!wanted || champion.IsOfType(*wanted));
}

// Returns whether the damage has lowered the health from above the limit to the limit or below it.
bool CrossesLimit(Fix health, Fix damageAmount, Fix limit) { return health <= limit && health + damageAmount > limit; }

}

using ModifierTriggerSpecificationClasses = Classes<BattleStartTriggerSpecification, PreBattleStartTriggerSpecification,
    PassiveTriggerSpecification, ChampionDiedTriggerSpecification, NChampionsDiedTriggerSpecification,
    NChampionsLeftAliveTriggerSpecification, HalfTeamDiedTriggerSpecification, FirstAttackTriggerSpecification,
    ChampionNAttacksTriggerSpecification, ChampionEveryAttackTriggerSpecification, HealthThresholdTriggerSpecification,
    TeamHealthThresholdTriggerSpecification, UnsummonedTriggerSpecification, ChampionSpawnedTriggerSpecification,
    TimerTriggerSpecification, ChampionHealthTriggerSpecification>;
RECORD_FAMILY(ModifierTriggerSpecification, IConfigurableAsset, ModifierTriggerSpecificationClasses)

RECORD(BattleStartTriggerSpecification, ModifierTriggerSpecification)

RECORD(PreBattleStartTriggerSpecification, ModifierTriggerSpecification, SIGNED(Priority))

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

bool BattleStartTriggerSpecification::EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent)
{
    return TriggerOf<BattleStartTriggerSpecification>(logicalModifierComponent);
}

bool PreBattleStartTriggerSpecification::EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent)
{
    return TriggerOf<PreBattleStartTriggerSpecification>(logicalModifierComponent);
}

int32_t PreBattleStartTriggerSpecification::Compare(
    const LogicalModifierComponent& modifier1, const LogicalModifierComponent& modifier2)
{
    const auto* trigger1 = TriggerOf<PreBattleStartTriggerSpecification>(modifier1);
    const auto* trigger2 = TriggerOf<PreBattleStartTriggerSpecification>(modifier2);
    if (!trigger1 || !trigger2)
        throw Base::ArgumentException("Only rules that fire before the battle have a priority.");

    return (trigger1->Priority > trigger2->Priority) - (trigger1->Priority < trigger2->Priority);
}

bool PassiveTriggerSpecification::EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent)
{
    return TriggerOf<PassiveTriggerSpecification>(logicalModifierComponent);
}

bool ChampionDiedTriggerSpecification::EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent,
    const CounterComponent* counterComponent, const ChampionComponent& deadChampion)
{
    const auto* trigger = TriggerOf<ChampionDiedTriggerSpecification>(logicalModifierComponent);
    if (!trigger)
        return false;
    if (trigger->ThisChampion)
        return logicalModifierComponent.Instigator == &deadChampion;

    // The counter is never null, because each rule with this trigger has one.
    return !(trigger->TriggerOnlyOnce && counterComponent->Count > 0) &&
           IsOfRightType(deadChampion, trigger->ChampionType, trigger->IgnoreChampionType) &&
           deadChampion.Status.HasEffect(trigger->StatusEffectFilter) &&
           logicalModifierComponent.Instigator->AreEnemies(deadChampion) == trigger->ShouldBeEnemy;
}

bool NChampionsDiedTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& deadChampion)
{
    const auto* trigger = TriggerOf<NChampionsDiedTriggerSpecification>(logicalModifierComponent);
    if (!trigger)
        return false;
    if (trigger->NumberOfChampions < 1)
        throw Base::NotSupportedException(
            "Number of champions should be > 0 to use NChampionsDiedTriggerSpecification");

    const TeamComponent& team = *deadChampion.Team;
    if (logicalModifierComponent.Instigator->AreEnemies(deadChampion) != trigger->ShouldBeEnemy ||
        team.AliveChampionsCounter + team.AliveMinionsCounter <= 0)
        return false;

    const int dead = team.TotalChampionsCounter - team.AliveChampionsCounter;
    return dead == trigger->NumberOfChampions || (trigger->Repeat && dead % trigger->NumberOfChampions == 0);
}

bool NChampionsLeftAliveTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& deadChampion)
{
    const auto* trigger = TriggerOf<NChampionsLeftAliveTriggerSpecification>(logicalModifierComponent);
    if (!trigger || logicalModifierComponent.Instigator->AreEnemies(deadChampion))
        return false;

    // If the team started with NumberOfChampions champions or fewer, the trigger fires at the first death.
    const TeamComponent& team = *deadChampion.Team;
    const int alive = team.AliveBaseTeamChampionsCounter;
    return trigger->NumberOfChampions < team.TotalChampionsCounter
               ? alive == trigger->NumberOfChampions
               : alive + 1 == team.TotalChampionsCounter;
}

bool HalfTeamDiedTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const TeamComponent& team)
{
    const auto* trigger = TriggerOf<HalfTeamDiedTriggerSpecification>(logicalModifierComponent);
    return trigger && team.IsTeamMember(*logicalModifierComponent.Instigator) != trigger->ShouldBeEnemy;
}

bool FirstAttackTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion)
{
    return logicalModifierComponent.Instigator == &champion &&
           TriggerOf<FirstAttackTriggerSpecification>(logicalModifierComponent);
}

bool ChampionNAttacksTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion)
{
    const auto* trigger = TriggerOf<ChampionNAttacksTriggerSpecification>(logicalModifierComponent);
    return trigger && logicalModifierComponent.Instigator == &champion && trigger->NumberOfAttacks > 0 &&
           champion.AttackCount % trigger->NumberOfAttacks == 0;
}

bool ChampionEveryAttackTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion)
{
    return logicalModifierComponent.Instigator == &champion &&
           TriggerOf<ChampionEveryAttackTriggerSpecification>(logicalModifierComponent);
}

bool HealthThresholdTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const Damage& damage)
{
    const auto* trigger = TriggerOf<HealthThresholdTriggerSpecification>(logicalModifierComponent);
    const ChampionComponent& target = *damage.Target;
    return trigger && logicalModifierComponent.Instigator == &target &&
           logicalModifierComponent.ActivationCounter == 0 &&
           CrossesLimit(target.Health, damage.Amount, trigger->Threshold * target.Status.MaxHealth);
}

bool TeamHealthThresholdTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const Damage& damage)
{
    const auto* trigger = TriggerOf<TeamHealthThresholdTriggerSpecification>(logicalModifierComponent);
    const TeamComponent& team = *damage.Target->Team;
    return trigger && team.IsTeamMember(*logicalModifierComponent.Instigator) &&
           logicalModifierComponent.ActivationCounter == 0 &&
           CrossesLimit(team.CurrentHealth, damage.Amount, trigger->Threshold * team.MaxHealth);
}

bool UnsummonedTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion)
{
    return logicalModifierComponent.Instigator == &champion &&
           TriggerOf<UnsummonedTriggerSpecification>(logicalModifierComponent);
}

bool ChampionSpawnedTriggerSpecification::EvaluateTrigger(
    const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion)
{
    const auto* trigger = TriggerOf<ChampionSpawnedTriggerSpecification>(logicalModifierComponent);
    return trigger && IsOfRightType(champion, trigger->ChampionType, trigger->IgnoreChampionType) &&
           logicalModifierComponent.Instigator->AreEnemies(champion) == trigger->ShouldBeEnemy &&
           (champion.IsSummon() == trigger->ShouldBeSummonOrMinion ||
               champion.IsMinion() == trigger->ShouldBeSummonOrMinion);
}

}
