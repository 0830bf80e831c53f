#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

using AbilitySpecificationClasses =
    Classes<ActiveAbilitySpecification, PassiveAbilitySpecification, TriggeredAbilitySpecification>;
RECORD_FAMILY(
    AbilitySpecification, IConfigurableAsset, AbilitySpecificationClasses, FIELD(AbilityModifiers), FIELD(Duration))

RECORD(ActiveAbilitySpecification, AbilitySpecification, FIELD(ActivationConditions), FIELD(Cooldown),
    FIELD(HoldAttackDuration))

RECORD(PassiveAbilitySpecification, AbilitySpecification)

RECORD(TriggeredAbilitySpecification, AbilitySpecification)

}
