#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MindControlModifier.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(MindControlReceiver, VALUE(Self), VALUE(TargetEnemy))

RECORD(MindControlModifierSpecification, ModifierSpecificationBase, FIELD(Receiver), FIELD(ResetInstigatorTarget))
}
