#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

// An identity that champions share. Equal means: the same Guid.
struct SynergyBase : IConfigurableAsset
{
    RECORD_TYPE
};

struct ClassSpecification : SynergyBase
{
    RECORD_TYPE
};

struct OriginSpecification : SynergyBase
{
    RECORD_TYPE
};

}
