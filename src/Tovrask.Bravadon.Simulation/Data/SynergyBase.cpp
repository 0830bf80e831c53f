/*
 * Registers classes and origins as the two kinds of SynergyBase, neither with fields of its own.
 */
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

using SynergyClasses = Classes<ClassSpecification, OriginSpecification>;
RECORD_FAMILY(SynergyBase, IConfigurableAsset, SynergyClasses)

RECORD(ClassSpecification, SynergyBase)

RECORD(OriginSpecification, SynergyBase)

}
