#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(HookModifierSpecification, ModifierSpecificationBase, FIELD(LaunchDelay), FIELD(HookLaunchSpeed),
    FIELD(HookPullSpeed), FIELD(AfterPullModifiers))
}
