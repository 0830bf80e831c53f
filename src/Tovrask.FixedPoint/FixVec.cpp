#include "Tovrask.FixedPoint/FixVec.h"

#include "Base/Record.h"

namespace Tovrask::FixedPoint
{

STRUCT(FixVec2Single, SIGNED(X), SIGNED(Y))
STRUCT(FixVec2, SIGNED(X), SIGNED(Y))

}
