#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(HookModifierSpecification, ModifierSpecificationBase, MEMBER(LaunchDelay), MEMBER(HookLaunchSpeed),
    MEMBER(HookPullSpeed), MEMBER(AfterPullModifiers))
}
