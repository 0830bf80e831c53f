#include "Tovrask.Bravadon.Simulation/Data/CompareOperation.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(CompareOperation, VALUE(Equal, "Equal"), VALUE(NotEqual, "NotEqual"), VALUE(Less, "Less"),
    VALUE(LessOrEqual, "LessOrEqual"), VALUE(Greater, "Greater"), VALUE(GreaterOrEqual, "GreaterOrEqual"),
    VALUE(Modulo, "Modulo"))
}
