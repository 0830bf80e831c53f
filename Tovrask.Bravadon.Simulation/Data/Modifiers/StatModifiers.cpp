#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(AccuracyModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageGainValue))

RECORD(AttackCooldownModifierSpecification, ModifierSpecificationBase, MEMBER(CooldownGainPercentage))

RECORD(AttackModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageGainValue))

RECORD(AttackSpeedModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageGainValue))

RECORD(CriticalAttackModifierSpecification, ModifierSpecificationBase, MEMBER(ProbabilityPercentage),
    MEMBER(AttackPercentageGain))

RECORD(CriticalHitDamageBoostModifierSpecification, ModifierSpecificationBase, MEMBER(DamageBoost))

RECORD(CriticalHitModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageGainValue))

RECORD(
    DamageDealtModifierSpecification, ModifierSpecificationBase, MEMBER(OnlyAutoAttack), MEMBER(DamageBoostPercentage))

RECORD(DamageModifierSpecification, ModifierSpecificationBase, MEMBER(DamageTakenReductionPercentage),
    MEMBER(AngleOfDefenseSpecification), MEMBER(DamageDealtIncreasePercentage), MEMBER(ImpactOnlyAutoAttack))

RECORD(DefenseModifierSpecification, ModifierSpecificationBase, MEMBER(ValueModifier), MEMBER(UseAbsoluteValue))

RECORD(DodgeModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageGainValue))

RECORD(DropEnemyDefenseModifierSpecification, ModifierSpecificationBase, MEMBER(DropEnemyDefenseGainPercentage))

RECORD(HeroPowerModifier, ModifierSpecificationBase, MEMBER(LevelBoostPercentage))

RECORD(ManaRegenerationBoostModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageModifierValue))

RECORD(MaxHealthModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageGainValue),
    MEMBER(RefillHealthOnFirstUpdate))

RECORD(RangeModifierSpecification, ModifierSpecificationBase, MEMBER(AbsoluteGainValue))

RECORD(SpeedModifierSpecification, ModifierSpecificationBase, MEMBER(SpeedBoostPercentage))
}
