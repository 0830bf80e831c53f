#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(HealStatus, VALUE(HealingDone), VALUE(HealingReceived),
    VALUE(HealDamageDone), VALUE(HealDamageReceived))

RECORD(InstantDamageModifier, ModifierSpecificationBase, FIELD(MaxHealthDamagePercentage), FIELD(DamageDelay))

RECORD(InstantAttackDamageModifier, ModifierSpecificationBase, FIELD(AttackDamagePercentage), FIELD(Receiver),
    FIELD(DamageDelay))

RECORD(HealStatusModifierSpecification, ModifierSpecificationBase, FIELD(HealStatus), FIELD(PercentageGainValue))

RECORD(PoisonModifierSpecification, ModifierSpecificationBase, FIELD(InstantDamageModifier),
    FIELD(HealStatusModifierSpecification))

RECORD(FireModifierSpecification, ModifierSpecificationBase, FIELD(InstantDamageModifier))

RECORD(InstantKillModifier, ModifierSpecificationBase)

RECORD(SetHealthModifierSpecification, ModifierSpecificationBase, FIELD(MaxHealthPercentage))

RECORD(ExplodeModifierSpecification, ModifierSpecificationBase, FIELD(Receiver), FIELD(InstantDamageModifier))

RECORD(HealModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue), FIELD(Receiver))

RECORD(ReflectDamageModifier, ModifierSpecificationBase, FIELD(PercentageToReflect))

RECORD(OnDamageReceivedModifierSpecification, ModifierSpecificationBase, FIELD(Modifiers), FIELD(OnlyAutoAttacks),
    FIELD(OnlyMeleeAttacks), FIELD(OnlyInANumberOfDamages), FIELD(NumberOfDamages), FIELD(TargetDamageInstigator),
    FIELD(HoldInstigatorAbility))

RECORD(InstantManaRefillSpecification, ModifierSpecificationBase, FIELD(ManaGainPercentage), FIELD(DestroyOnRefill))
}
