#include "Tovrask.FixedPoint/FixVec.h"

#include "Base/Record.h"

namespace Tovrask::FixedPoint
{
STRUCT(FixVec2Single, MEMBER(X), MEMBER(Y))
STRUCT(FixVec2, MEMBER(X), MEMBER(Y))
}
