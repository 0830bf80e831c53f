#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
using AttackSpecificationClasses = Base::Classes<MeleeAttackSpecification, RangeAttackSpecification,
    AreaAttackSpecification, ConicRangeAttackSpecification>;
RECORD_FAMILY(AttackSpecification, IConfigurableAsset, AttackSpecificationClasses, MEMBER(Delay), MEMBER(IsAutoAttack),
    MEMBER(ShouldUseBaseAttack), MEMBER(DamageOfAttackMultiplier), MEMBER(DamageOfMaxHealthMultiplier),
    MEMBER(HitModifiers), MEMBER(OnKillModifiers), MEMBER(AfterDamageModifiers), MEMBER(Receiver))

RECORD(MeleeAttackSpecification, AttackSpecification)

RECORD(RangeAttackSpecification, AttackSpecification, MEMBER(ProjectileSpecification))

RECORD(AreaAttackSpecification, AttackSpecification, MEMBER(AroundDistance), MEMBER(CenterDamageMultiplier),
    MEMBER(AroundDamageMultiplier), MEMBER(IgnoreTargetEnemy))

RECORD(ConicRangeAttackSpecification, AttackSpecification, MEMBER(ProjectileSpecification), MEMBER(NumberOfProjectiles),
    MEMBER(ConeAngleInDegrees))
}
