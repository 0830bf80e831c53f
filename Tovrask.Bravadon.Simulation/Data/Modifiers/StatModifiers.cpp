#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(AccuracyModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(AttackCooldownModifierSpecification, ModifierSpecificationBase, FIELD(CooldownGainPercentage))

RECORD(AttackModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(AttackSpeedModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(CriticalAttackModifierSpecification, ModifierSpecificationBase, FIELD(ProbabilityPercentage),
    FIELD(AttackPercentageGain))

RECORD(CriticalHitDamageBoostModifierSpecification, ModifierSpecificationBase, FIELD(DamageBoost))

RECORD(CriticalHitModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(
    DamageDealtModifierSpecification, ModifierSpecificationBase, FIELD(OnlyAutoAttack), FIELD(DamageBoostPercentage))

RECORD(DamageModifierSpecification, ModifierSpecificationBase, FIELD(DamageTakenReductionPercentage),
    FIELD(AngleOfDefenseSpecification), FIELD(DamageDealtIncreasePercentage), FIELD(ImpactOnlyAutoAttack))

RECORD(DefenseModifierSpecification, ModifierSpecificationBase, FIELD(ValueModifier), FIELD(UseAbsoluteValue))

RECORD(DodgeModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue))

RECORD(DropEnemyDefenseModifierSpecification, ModifierSpecificationBase, FIELD(DropEnemyDefenseGainPercentage))

RECORD(HeroPowerModifier, ModifierSpecificationBase, FIELD(LevelBoostPercentage))

RECORD(ManaRegenerationBoostModifierSpecification, ModifierSpecificationBase, FIELD(PercentageModifierValue))

RECORD(MaxHealthModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue),
    FIELD(RefillHealthOnFirstUpdate))

RECORD(RangeModifierSpecification, ModifierSpecificationBase, FIELD(AbsoluteGainValue))

RECORD(SpeedModifierSpecification, ModifierSpecificationBase, FIELD(SpeedBoostPercentage))
}
