#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(CollisionSpecification, IConfigurableAsset, FIELD(OnCreateCollisionModifiers), FIELD(CollisionModifiers),
    FIELD(OnCollisionStayModifiers), FIELD(OnlyEnemies))

using TileModifierMovementSpecificationClasses = Classes<EnemyCentroidTileModifierMovementSpecification>;
RECORD_FAMILY(TileModifierMovementSpecification, IConfigurableAsset, TileModifierMovementSpecificationClasses)

RECORD(EnemyCentroidTileModifierMovementSpecification, TileModifierMovementSpecification, FIELD(Speed),
    FIELD(RandomizeDirectionCooldown), FIELD(TargetCentroidDistance))

RECORD(TileModifierUnitSpecification, IConfigurableAsset, FIELD(TileModifierMovementSpecification),
    FIELD(CollisionSpecification))
}
