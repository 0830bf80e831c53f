#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
using ProjectileSpecificationClasses = Base::Classes<ProjectileSpecification, ExplosiveProjectileSpecification,
    MultiHitProjectileSpecification, BuffProjectileSpecification>;
RECORD_FAMILY(ProjectileSpecification, IConfigurableAsset, ProjectileSpecificationClasses, MEMBER(Speed),
    MEMBER(CollisionModifiers), MEMBER(FriendlyCollisionModifiers), MEMBER(DestructionModifiers), MEMBER(IsSpecial),
    MEMBER(DestroyOnHit), MEMBER(FollowTarget), MEMBER(RicochetAmount), MEMBER(RicochetToNearest), MEMBER(DamageDelay),
    MEMBER(DestructionDelay))

RECORD(ExplosiveProjectileSpecification, ProjectileSpecification, MEMBER(ExplosionRange),
    MEMBER(ExplosionCenterDamagePercentage), MEMBER(ExplosionAreaDamagePercentage))

RECORD(MultiHitProjectileSpecification, ProjectileSpecification, MEMBER(DamageReductionPercentagePerHit))

RECORD(BuffProjectileSpecification, ProjectileSpecification)
}
