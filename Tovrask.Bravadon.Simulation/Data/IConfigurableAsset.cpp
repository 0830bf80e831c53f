#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(IConfigurableAsset, Record, PATH(Guid))

bool IsEqual(const IConfigurableAsset* config1, const IConfigurableAsset* config2)
{
    if (!config1 || !config2)
        return config1 == config2;
    return config1 == config2 || config1->Guid == config2->Guid;
}
}
