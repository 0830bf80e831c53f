#include "Tovrask.FixedPoint/FixVec.h"

#include "Base/Record.h"

namespace Tovrask::FixedPoint
{

STRUCT(FixVec2Single, FIELD(X), FIELD(Y))
STRUCT(FixVec2, FIELD(X), FIELD(Y))

}
