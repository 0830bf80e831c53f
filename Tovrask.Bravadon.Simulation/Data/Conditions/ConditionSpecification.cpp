#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/CompareOperation.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(AttackType, VALUE(Melee), VALUE(Range), VALUE(Area))

using ConditionSpecificationClasses = Classes<AbilityCountConditionSpecification, ActiveSummonConditionSpecification,
    AngleOfAttackSpecification, AttackReceivedCountConditionSpecification, AttackTypeConditionSpecification,
    CanReachEnemyTargetCondition, ChanceChampionConditionSpecification, HasActiveAbilityConditionSpecification,
    HealthThresholdSpecification, InstigatorAngleConditionSpecification, NearChampionConditionSpecification,
    NearInstigatorConditionSpecification, OutOfRadiusEnemyCondition>;
RECORD_FAMILY(ConditionSpecification, IConfigurableAsset, ConditionSpecificationClasses)

RECORD(AbilityCountConditionSpecification, ConditionSpecification, FIELD(CompareOperation), FIELD(Value))

RECORD(ActiveSummonConditionSpecification, ConditionSpecification)

RECORD(AngleOfAttackSpecification, ConditionSpecification, FIELD(FromFront), FIELD(FromSide), FIELD(FromBehind))

RECORD(AttackReceivedCountConditionSpecification, ConditionSpecification, FIELD(CompareOperation), FIELD(Value))

RECORD(AttackTypeConditionSpecification, ConditionSpecification, FIELD(AttackType))

RECORD(CanReachEnemyTargetCondition, ConditionSpecification)

RECORD(ChanceChampionConditionSpecification, ConditionSpecification, FIELD(ChancePercentage))

RECORD(HasActiveAbilityConditionSpecification, ConditionSpecification)

RECORD(HealthThresholdSpecification, ConditionSpecification, FIELD(ThresholdPercentage))

RECORD(InstigatorAngleConditionSpecification, ConditionSpecification, FIELD(InFront), FIELD(InFrontAngleRange),
    FIELD(Behind), FIELD(BehindAngleRange))

RECORD(NearChampionConditionSpecification, ConditionSpecification, FIELD(ChampionType), FIELD(ShouldBeAlly),
    FIELD(ShouldConsiderItself), FIELD(Distance))

RECORD(NearInstigatorConditionSpecification, ConditionSpecification, FIELD(Distance))

RECORD(OutOfRadiusEnemyCondition, ConditionSpecification, FIELD(Radius))
}
