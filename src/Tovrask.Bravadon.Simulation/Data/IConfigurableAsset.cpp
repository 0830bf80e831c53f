#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(IConfigurableAsset, Record, PATH(Guid))

}
