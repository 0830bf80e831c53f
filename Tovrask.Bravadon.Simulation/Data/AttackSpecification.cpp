#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
using AttackSpecificationClasses =
    Classes<MeleeAttackSpecification, RangeAttackSpecification, AreaAttackSpecification, ConicRangeAttackSpecification>;
RECORD_FAMILY(AttackSpecification, IConfigurableAsset, AttackSpecificationClasses, FIELD(Delay), FIELD(IsAutoAttack),
    FIELD(ShouldUseBaseAttack), FIELD(DamageOfAttackMultiplier), FIELD(DamageOfMaxHealthMultiplier),
    FIELD(HitModifiers), FIELD(OnKillModifiers), FIELD(AfterDamageModifiers), FIELD(Receiver))

RECORD(MeleeAttackSpecification, AttackSpecification)

RECORD(RangeAttackSpecification, AttackSpecification, FIELD(ProjectileSpecification))

RECORD(AreaAttackSpecification, AttackSpecification, FIELD(AroundDistance), FIELD(CenterDamageMultiplier),
    FIELD(AroundDamageMultiplier), FIELD(IgnoreTargetEnemy))

RECORD(ConicRangeAttackSpecification, AttackSpecification, FIELD(ProjectileSpecification), FIELD(NumberOfProjectiles),
    FIELD(ConeAngleInDegrees))

AttackSpecification::AttackSpecification() : Receiver(&EnemyReceiver::Default()) {}
}
