#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MindControlModifier.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(MindControlReceiver, VALUE(Self, "Self"), VALUE(TargetEnemy, "TargetEnemy"))

RECORD(MindControlModifierSpecification, ModifierSpecificationBase, MEMBER(Receiver), MEMBER(ResetInstigatorTarget))
}
