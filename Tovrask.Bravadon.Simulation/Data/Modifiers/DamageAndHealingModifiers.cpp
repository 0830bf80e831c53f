#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(HealStatus, VALUE(HealingDone, "HealingDone"), VALUE(HealingReceived, "HealingReceived"),
    VALUE(HealDamageDone, "HealDamageDone"), VALUE(HealDamageReceived, "HealDamageReceived"))

RECORD(InstantDamageModifier, ModifierSpecificationBase, MEMBER(MaxHealthDamagePercentage), MEMBER(DamageDelay))

RECORD(InstantAttackDamageModifier, ModifierSpecificationBase, MEMBER(AttackDamagePercentage), MEMBER(Receiver),
    MEMBER(DamageDelay))

RECORD(HealStatusModifierSpecification, ModifierSpecificationBase, MEMBER(HealStatus), MEMBER(PercentageGainValue))

RECORD(PoisonModifierSpecification, ModifierSpecificationBase, MEMBER(InstantDamageModifier),
    MEMBER(HealStatusModifierSpecification))

RECORD(FireModifierSpecification, ModifierSpecificationBase, MEMBER(InstantDamageModifier))

RECORD(InstantKillModifier, ModifierSpecificationBase)

RECORD(SetHealthModifierSpecification, ModifierSpecificationBase, MEMBER(MaxHealthPercentage))

RECORD(ExplodeModifierSpecification, ModifierSpecificationBase, MEMBER(Receiver), MEMBER(InstantDamageModifier))

RECORD(HealModifierSpecification, ModifierSpecificationBase, MEMBER(PercentageGainValue), MEMBER(Receiver))

RECORD(ReflectDamageModifier, ModifierSpecificationBase, MEMBER(PercentageToReflect))

RECORD(OnDamageReceivedModifierSpecification, ModifierSpecificationBase, MEMBER(Modifiers), MEMBER(OnlyAutoAttacks),
    MEMBER(OnlyMeleeAttacks), MEMBER(OnlyInANumberOfDamages), MEMBER(NumberOfDamages), MEMBER(TargetDamageInstigator),
    MEMBER(HoldInstigatorAbility))

RECORD(InstantManaRefillSpecification, ModifierSpecificationBase, MEMBER(ManaGainPercentage), MEMBER(DestroyOnRefill))
}
