#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"

namespace Tovrask::Bravadon::Simulation
{
using DurationSpecificationClasses = Base::Classes<AbilityCountModifier, LevelTableDurationModifierSpecification,
    ReceiverDistanceDurationModifierSpecification, TargetDistanceDurationModifierSpecification>;
RECORD_FAMILY(DurationSpecification, IConfigurableAsset, DurationSpecificationClasses)

RECORD(AbilityCountModifier, DurationSpecification, MEMBER(CountMultiplier))

RECORD(LevelTableDurationModifierSpecification, DurationSpecification, MEMBER(Values))

RECORD(ReceiverDistanceDurationModifierSpecification, DurationSpecification, MEMBER(DistanceMultiplier))

RECORD(TargetDistanceDurationModifierSpecification, DurationSpecification, MEMBER(DistanceMultiplier))
}
