#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::BackendConfigs
{

STRUCT(Vector2, SIGNED(x), SIGNED(y))

}
