#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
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

void EnemyCentroidTileModifierMovementSpecification::Setup(Entity entity, ModifierActorDataComponent* instigator) const
{
    TileModifierMovementComponent& movement = entity.AddOrGetComponent<TileModifierMovementComponent>();
    movement.Specification = this;
    movement.RemainingCooldown = Fix::Zero; // The unit can turn towards the enemies at once.
    movement.Team = Base::Need(instigator).Team;
    entity.AddOrGetComponent<MovementComponent>().Speed = Speed;
}

}
