#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StackOnAttackModifier.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(StackModifierReceiver, VALUE(Self), VALUE(TargetEnemy))

RECORD(StackOnAttackModifierSpecification, ModifierSpecificationBase, FIELD(ModifierToStack), FIELD(ModifierReceiver),
    FIELD(ResetOnChangeEnemy), FIELD(ResetDurationOnEachTrigger), FIELD(CountIfAbilityIsActive),
    FIELD(AmountOfAttacksToTrigger), FIELD(MaxStackLimit))
}
