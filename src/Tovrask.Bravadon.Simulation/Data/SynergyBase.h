#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

// A class or an origin that champions share. Two objects with the same Guid mean the same class or origin.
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
