#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(StunModifierSpecification, ModifierSpecificationBase)

RECORD(RootModifierSpecification, ModifierSpecificationBase)

RECORD(FreezeModifierSpecification, ModifierSpecificationBase)

RECORD(FearModifierSpecification, ModifierSpecificationBase)

RECORD(BlindedModifierSpecification, ModifierSpecificationBase)

RECORD(DisarmModifierSpecification, ModifierSpecificationBase)

RECORD(StealthModifierSpecification, ModifierSpecificationBase, FIELD(Visible))

RECORD(InvulnerableModifierSpecification, ModifierSpecificationBase)

RECORD(TauntEnemyModifierSpecification, ModifierSpecificationBase, FIELD(Distance), FIELD(OnlyRangedEnemies))

RECORD(UndyingModifierSpecification, ModifierSpecificationBase)

RECORD(HoldMovementModifierSpecification, ModifierSpecificationBase)

RECORD(HoldAttackModifier, ModifierSpecificationBase)

RECORD(HoldAbilityActivationModifier, ModifierSpecificationBase)

RECORD(HoldEnemyAttacksModifierSpecification, ModifierSpecificationBase)

RECORD(StatusEffectImmunityModifierSpecification, ModifierSpecificationBase, FIELD(Effect))

RECORD(BlockHealingModifierSpecification, ModifierSpecificationBase)

RECORD(DeepWoundsModifierSpecification, ModifierSpecificationBase, FIELD(HealingReceivedReductionPercentage))

RECORD(EnrageModifierSpecification, ModifierSpecificationBase, FIELD(AttackSpeedModifierSpecification),
    FIELD(TriggerActivationEvent))

RECORD(KnockupModifierSpecification, ModifierSpecificationBase)

RECORD(AuraModifierSpecification, ModifierSpecificationBase)
}
