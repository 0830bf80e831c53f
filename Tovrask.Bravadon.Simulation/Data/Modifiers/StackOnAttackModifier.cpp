#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StackOnAttackModifier.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(StackModifierReceiver, VALUE(Self, "Self"), VALUE(TargetEnemy, "TargetEnemy"))

RECORD(StackOnAttackModifierSpecification, ModifierSpecificationBase, MEMBER(ModifierToStack), MEMBER(ModifierReceiver),
    MEMBER(ResetOnChangeEnemy), MEMBER(ResetDurationOnEachTrigger), MEMBER(CountIfAbilityIsActive),
    MEMBER(AmountOfAttacksToTrigger), MEMBER(MaxStackLimit))
}
