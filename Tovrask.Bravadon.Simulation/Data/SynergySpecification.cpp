#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(SynergyTier, IConfigurableAsset, MEMBER(Requirement), MEMBER(SynergyModifiers))

RECORD(SynergySpecification, IConfigurableAsset, MEMBER(Type), MEMBER(Tiers), MEMBER(LogicalModifiers))

RECORD(BattleModifierSpecification, IConfigurableAsset, MEMBER(Modifiers))
}
