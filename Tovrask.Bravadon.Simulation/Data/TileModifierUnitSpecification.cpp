#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(CollisionSpecification, IConfigurableAsset, MEMBER(OnCreateCollisionModifiers), MEMBER(CollisionModifiers),
    MEMBER(OnCollisionStayModifiers), MEMBER(OnlyEnemies))

using TileModifierMovementSpecificationClasses = Base::Classes<EnemyCentroidTileModifierMovementSpecification>;
RECORD_FAMILY(TileModifierMovementSpecification, IConfigurableAsset, TileModifierMovementSpecificationClasses)

RECORD(EnemyCentroidTileModifierMovementSpecification, TileModifierMovementSpecification, MEMBER(Speed),
    MEMBER(RandomizeDirectionCooldown), MEMBER(TargetCentroidDistance))

RECORD(TileModifierUnitSpecification, IConfigurableAsset, MEMBER(TileModifierMovementSpecification),
    MEMBER(CollisionSpecification))
}
