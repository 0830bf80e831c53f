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

RECORD(StealthModifierSpecification, ModifierSpecificationBase, MEMBER(Visible))

RECORD(InvulnerableModifierSpecification, ModifierSpecificationBase)

RECORD(TauntEnemyModifierSpecification, ModifierSpecificationBase, MEMBER(Distance), MEMBER(OnlyRangedEnemies))

RECORD(UndyingModifierSpecification, ModifierSpecificationBase)

RECORD(HoldMovementModifierSpecification, ModifierSpecificationBase)

RECORD(HoldAttackModifier, ModifierSpecificationBase)

RECORD(HoldAbilityActivationModifier, ModifierSpecificationBase)

RECORD(HoldEnemyAttacksModifierSpecification, ModifierSpecificationBase)

RECORD(StatusEffectImmunityModifierSpecification, ModifierSpecificationBase, MEMBER(Effect))

RECORD(BlockHealingModifierSpecification, ModifierSpecificationBase)

RECORD(DeepWoundsModifierSpecification, ModifierSpecificationBase, MEMBER(HealingReceivedReductionPercentage))

RECORD(EnrageModifierSpecification, ModifierSpecificationBase, MEMBER(AttackSpeedModifierSpecification),
    MEMBER(TriggerActivationEvent))

RECORD(KnockupModifierSpecification, ModifierSpecificationBase)

RECORD(AuraModifierSpecification, ModifierSpecificationBase)
}
