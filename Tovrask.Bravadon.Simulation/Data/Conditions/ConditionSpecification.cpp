#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/CompareOperation.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(AttackType, VALUE(Melee, "Melee"), VALUE(Range, "Range"), VALUE(Area, "Area"))

using ConditionSpecificationClasses = Base::Classes<AbilityCountConditionSpecification,
    ActiveSummonConditionSpecification, AngleOfAttackSpecification, AttackReceivedCountConditionSpecification,
    AttackTypeConditionSpecification, CanReachEnemyTargetCondition, ChanceChampionConditionSpecification,
    HasActiveAbilityConditionSpecification, HealthThresholdSpecification, InstigatorAngleConditionSpecification,
    NearChampionConditionSpecification, NearInstigatorConditionSpecification, OutOfRadiusEnemyCondition>;
RECORD_FAMILY(ConditionSpecification, IConfigurableAsset, ConditionSpecificationClasses)

RECORD(AbilityCountConditionSpecification, ConditionSpecification, MEMBER(CompareOperation), MEMBER(Value))

RECORD(ActiveSummonConditionSpecification, ConditionSpecification)

RECORD(AngleOfAttackSpecification, ConditionSpecification, MEMBER(FromFront), MEMBER(FromSide), MEMBER(FromBehind))

RECORD(AttackReceivedCountConditionSpecification, ConditionSpecification, MEMBER(CompareOperation), MEMBER(Value))

RECORD(AttackTypeConditionSpecification, ConditionSpecification, MEMBER(AttackType))

RECORD(CanReachEnemyTargetCondition, ConditionSpecification)

RECORD(ChanceChampionConditionSpecification, ConditionSpecification, MEMBER(ChancePercentage))

RECORD(HasActiveAbilityConditionSpecification, ConditionSpecification)

RECORD(HealthThresholdSpecification, ConditionSpecification, MEMBER(ThresholdPercentage))

RECORD(InstigatorAngleConditionSpecification, ConditionSpecification, MEMBER(InFront), MEMBER(InFrontAngleRange),
    MEMBER(Behind), MEMBER(BehindAngleRange))

RECORD(NearChampionConditionSpecification, ConditionSpecification, MEMBER(ChampionType), MEMBER(ShouldBeAlly),
    MEMBER(ShouldConsiderItself), MEMBER(Distance))

RECORD(NearInstigatorConditionSpecification, ConditionSpecification, MEMBER(Distance))

RECORD(OutOfRadiusEnemyCondition, ConditionSpecification, MEMBER(Radius))
}
