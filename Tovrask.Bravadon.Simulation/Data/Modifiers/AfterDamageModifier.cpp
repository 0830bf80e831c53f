#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
using AfterDamageModifierClasses = Classes<HealOnDamageModifierSpecification, StatusStealModifierSpecification>;
RECORD_FAMILY(AfterDamageModifier, IConfigurableAsset, AfterDamageModifierClasses)

RECORD(HealOnDamageModifierSpecification, AfterDamageModifier, FIELD(PercentageGainValue), FIELD(Receiver))

RECORD(StatusStealModifierSpecification, AfterDamageModifier, FIELD(BuffProjectileSpecification), FIELD(Receiver),
    FIELD(DamageToHealth), FIELD(ManaSteal))
}
