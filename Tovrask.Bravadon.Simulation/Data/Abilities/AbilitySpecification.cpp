#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
using AbilitySpecificationClasses =
    Base::Classes<ActiveAbilitySpecification, PassiveAbilitySpecification, TriggeredAbilitySpecification>;
RECORD_FAMILY(
    AbilitySpecification, IConfigurableAsset, AbilitySpecificationClasses, MEMBER(AbilityModifiers), MEMBER(Duration))

RECORD(ActiveAbilitySpecification, AbilitySpecification, MEMBER(ActivationConditions), MEMBER(Cooldown),
    MEMBER(HoldAttackDuration))

RECORD(PassiveAbilitySpecification, AbilitySpecification)

RECORD(TriggeredAbilitySpecification, AbilitySpecification)
}
