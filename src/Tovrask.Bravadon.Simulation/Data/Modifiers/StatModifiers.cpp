#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(AccuracyModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(AttackCooldownModifierSpecification, ModifierSpecificationBase, SIGNED(CooldownGainPercentage))

RECORD(AttackModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(AttackSpeedModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(CriticalAttackModifierSpecification, ModifierSpecificationBase, FIELD(ProbabilityPercentage),
    SIGNED(AttackPercentageGain))

RECORD(CriticalHitDamageBoostModifierSpecification, ModifierSpecificationBase, FIELD(DamageBoost))

RECORD(CriticalHitModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(
    DamageDealtModifierSpecification, ModifierSpecificationBase, FIELD(OnlyAutoAttack), FIELD(DamageBoostPercentage))

RECORD(DamageModifierSpecification, ModifierSpecificationBase, SIGNED(DamageTakenReductionPercentage),
    FIELD(AngleOfDefenseSpecification), SIGNED(DamageDealtIncreasePercentage), FIELD(ImpactOnlyAutoAttack))

RECORD(DefenseModifierSpecification, ModifierSpecificationBase, FIELD(ValueModifier), FIELD(UseAbsoluteValue))

RECORD(DodgeModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(DropEnemyDefenseModifierSpecification, ModifierSpecificationBase, SIGNED(DropEnemyDefenseGainPercentage))

RECORD(HeroPowerModifier, ModifierSpecificationBase, SIGNED(LevelBoostPercentage))

RECORD(ManaRegenerationBoostModifierSpecification, ModifierSpecificationBase, FIELD(PercentageModifierValue))

RECORD(MaxHealthModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue),
    FIELD(RefillHealthOnFirstUpdate))

RECORD(RangeModifierSpecification, ModifierSpecificationBase, FIELD(AbsoluteGainValue))

RECORD(SpeedModifierSpecification, ModifierSpecificationBase, FIELD(SpeedBoostPercentage))

namespace
{

[[noreturn]] void ThrowWithoutGain() { throw NullReferenceException("Cannot apply modifier without percentage gain!"); }

// Runs in every tick. The throw is in a separate function, so that the compiler can inline NeedGain.
const PercentageModifierValue& NeedGain(const PercentageModifierValue* gain)
{
    if (!gain)
        ThrowWithoutGain();

    return *gain;
}

}

// Percentages are converted to fractions with Fix::_0_01 or with SingleFix::_0_01, which is smaller. Every
// multiplication loses the last bits. So the result of a modifier can depend on the constant that it uses, and on the
// order of the factors.

void AccuracyModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const Fix gain = NeedGain(PercentageGainValue).GetModifiedValue(modifier, systemData, entityFactory);
    modifier.ChampionReceiver().Status.AccuracyChancePercentage += gain;
}

void AttackCooldownModifierSpecification::OnAfterAttack(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    Fix& cooldown = modifier.ChampionReceiver().RemainingAttackCooldownInSeconds;
    cooldown += cooldown * CooldownGainPercentage * SingleFix::_0_01;
}

void AttackModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const Fix gain = NeedGain(PercentageGainValue).GetModifiedValue(modifier, systemData, entityFactory);
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.Attack += champion.BaseStatus.Attack * (gain * SingleFix::_0_01);
}

void AttackSpeedModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const Fix gain = NeedGain(PercentageGainValue).GetModifiedValue(modifier, systemData, entityFactory);
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.AttackRatePerSecond += champion.BaseStatus.AttackRatePerSecond * (gain * SingleFix::_0_01);
}

void CriticalAttackModifierSpecification::OnBeforeAttack(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    if (!systemData.Random.IsLucky(ProbabilityPercentage))
        return;

    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.Attack += champion.BaseStatus.Attack * (AttackPercentageGain * SingleFix::_0_01);
    systemData.Lull.NoteChange(); // So the next update resets the attack.
}

void CriticalHitDamageBoostModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    modifier.ChampionReceiver().Status.CriticalHitDamageBoostPercentage =
        Need(DamageBoost).GetModifiedValue(modifier, systemData, entityFactory);
}

// The chance grows at once, not only from the next update on.
void CriticalHitModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    OnPreUpdate(modifier, systemData, entityFactory);
}

void CriticalHitModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (!PercentageGainValue)
        return;

    const Fix gain = PercentageGainValue->GetModifiedValue(modifier, systemData, entityFactory);
    modifier.ChampionReceiver().Status.CriticalHitChancePercentage += gain;
}

void DamageDealtModifierSpecification::OnBeforeDealingDamage(
    Damage& damage, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (OnlyAutoAttack && !damage.IsAutoAttack)
        return;

    const Fix boost = Need(DamageBoostPercentage).GetModifiedValue(damage, systemData, entityFactory);
    damage.Amount = FixedPoint::BoostedBy(damage.Amount, boost);
}

void DamageModifierSpecification::OnBeforeDealingDamage(Damage& damage, SimulationSystemData&, EntityFactory&) const
{
    if (!ImpactOnlyAutoAttack || damage.IsAutoAttack)
        damage.Amount *= (SingleFix(100) + DamageDealtIncreasePercentage) * SingleFix::_0_01;
}

void DamageModifierSpecification::OnBeforeReceivingDamage(Damage& damage, SimulationSystemData&, EntityFactory&) const
{
    if (ImpactOnlyAutoAttack && !damage.IsAutoAttack)
        return;

    // Without an AngleOfDefenseSpecification, the direction of the attack does not matter.
    if (!AngleOfDefenseSpecification || AngleOfDefenseSpecification->IsValidAttacker(damage.Instigator))
        damage.Amount *= (SingleFix(100) - DamageTakenReductionPercentage) * SingleFix::_0_01;
}

void DefenseModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const Fix gain = Need(ValueModifier).GetModifiedValue(modifier, systemData, entityFactory);
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.Defense += UseAbsoluteValue ? gain : champion.BaseStatus.Defense * (gain * SingleFix::_0_01);
}

void DodgeModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const Fix gain = NeedGain(PercentageGainValue).GetModifiedValue(modifier, systemData, entityFactory);
    modifier.ChampionReceiver().Status.DodgeChancePercentage += gain;
}

void DropEnemyDefenseModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().Status.DropEnemyDefensePercentage += DropEnemyDefenseGainPercentage;
}

// The level rises at once, because the bonuses that the hero gives its army at the start of the battle depend on it.
void HeroPowerModifier::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    OnPreUpdate(modifier, systemData, entityFactory);
}

void HeroPowerModifier::OnPreUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    HeroComponent& hero = Need(As<HeroComponent>(modifier.Receiver));
    hero.ModifiedStatus.Level += LevelBoostPercentage * SingleFix::_0_01; // 100 % is one level.
    hero.ModifiedStatus.Attack = hero.Specification->GetLeveledAttack(hero.ModifiedStatus.Level);
}

void ManaRegenerationBoostModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    auto* champion = TryAs<ChampionComponent>(modifier.Receiver);
    if (!champion)
        throw NotSupportedException();

    // An earlier bonus only increases the new one: two boosts of 20 % give 24 %, not 40 %.
    Fix& bonus = champion->Status.ManaRegenerationBonusPercentage;
    bonus = (bonus + 100) / 100 * Need(PercentageModifierValue).GetModifiedValue(modifier, systemData, entityFactory);
}

void MaxHealthModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    IncreaseMaxHealth(modifier, systemData, entityFactory);
    if (RefillHealthOnFirstUpdate)
        modifier.CustomData = &modifier.Entity.AddOrGetComponent<CounterComponent>();
    else
        RefillHealth(modifier, GetModifierPercentageGain(modifier, systemData, entityFactory));
}

void MaxHealthModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    IncreaseMaxHealth(modifier, systemData, entityFactory);
    if (!RefillHealthOnFirstUpdate)
        return;

    int& refills = Need(As<CounterComponent>(modifier.CustomData)).Count;
    if (refills > 0)
        return;

    RefillHealth(modifier, GetModifierPercentageGain(modifier, systemData, entityFactory));
    ++refills;
}

void MaxHealthModifierSpecification::IncreaseMaxHealth(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.MaxHealth +=
        GetModifierPercentageGain(modifier, systemData, entityFactory) * champion.BaseStatus.MaxHealth;
}

Fix MaxHealthModifierSpecification::GetModifierPercentageGain(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (!PercentageGainValue)
        return Fix::Zero;

    return PercentageGainValue->GetModifiedValue(modifier, systemData, entityFactory) * Fix::_0_01;
}

// `gain` is a fraction: 0.2 for 20 %.
void MaxHealthModifierSpecification::RefillHealth(ModifierComponent& modifier, Fix gain)
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    const Fix grown = champion.Health + champion.Health * gain;
    champion.Health = FixMath::Clamp(grown, Fix::Zero, champion.Status.MaxHealth);
}

void RangeModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    modifier.ChampionReceiver().Status.AttackRange +=
        NeedGain(AbsoluteGainValue).GetModifiedValue(modifier, systemData, entityFactory).AsInt();
}

void SpeedModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    const Fix boost = Need(SpeedBoostPercentage).GetModifiedValue(modifier, systemData, entityFactory);
    const Fix amount = FixedPoint::MultiplyByPercentage(champion.BaseStatus.Speed, boost);
    if (boost >= Fix::Zero)
        champion.Status.Speed += amount;
    else
        champion.Status.Speed = FixMath::Max(champion.Status.Speed + amount, Fix::Zero);
}

void SpeedModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (Need(SpeedBoostPercentage).GetModifiedValue(modifier, systemData, entityFactory) < Fix::Zero)
        modifier.ChampionReceiver().Status.AddEffect(StatusEffects::SlowDown);
}

}
