#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
using ProjectileSpecificationClasses = Classes<ProjectileSpecification, ExplosiveProjectileSpecification,
    MultiHitProjectileSpecification, BuffProjectileSpecification>;
RECORD_FAMILY(ProjectileSpecification, IConfigurableAsset, ProjectileSpecificationClasses, FIELD(Speed),
    FIELD(CollisionModifiers), FIELD(FriendlyCollisionModifiers), FIELD(DestructionModifiers), FIELD(IsSpecial),
    FIELD(DestroyOnHit), FIELD(FollowTarget), FIELD(RicochetAmount), FIELD(RicochetToNearest), FIELD(DamageDelay),
    FIELD(DestructionDelay))

RECORD(ExplosiveProjectileSpecification, ProjectileSpecification, FIELD(ExplosionRange),
    FIELD(ExplosionCenterDamagePercentage), FIELD(ExplosionAreaDamagePercentage))

RECORD(MultiHitProjectileSpecification, ProjectileSpecification, FIELD(DamageReductionPercentagePerHit))

RECORD(BuffProjectileSpecification, ProjectileSpecification)
}
