#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"

namespace Tovrask::Bravadon::Simulation
{
using DurationSpecificationClasses = Classes<AbilityCountModifier, LevelTableDurationModifierSpecification,
    ReceiverDistanceDurationModifierSpecification, TargetDistanceDurationModifierSpecification>;
RECORD_FAMILY(DurationSpecification, IConfigurableAsset, DurationSpecificationClasses)

RECORD(AbilityCountModifier, DurationSpecification, FIELD(CountMultiplier))

RECORD(LevelTableDurationModifierSpecification, DurationSpecification, FIELD(Values))

RECORD(ReceiverDistanceDurationModifierSpecification, DurationSpecification, FIELD(DistanceMultiplier))

RECORD(TargetDistanceDurationModifierSpecification, DurationSpecification, FIELD(DistanceMultiplier))
}
