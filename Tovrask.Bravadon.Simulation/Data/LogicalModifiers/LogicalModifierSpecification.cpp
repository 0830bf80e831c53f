#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(LogicalModifierSpecification, IConfigurableAsset, FIELD(StartTrigger), FIELD(Conditions), FIELD(Modifiers),
    FIELD(Receiver))
}
