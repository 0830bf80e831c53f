#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{
struct LevelTableEntry;

// A number for one modifier: it multiplies the duration, or is added to the delay.
struct DurationSpecification : IConfigurableAsset
{
    virtual Fix GetDurationMultiplier(
        ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver) const = 0;

    RECORD_TYPE
};

struct AbilityCountModifier : DurationSpecification
{
    SingleFix CountMultiplier;

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;

    RECORD_TYPE
};

struct LevelTableDurationModifierSpecification : DurationSpecification
{
    std::vector<const LevelTableEntry*> Values;

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;

    RECORD_TYPE
};

struct ReceiverDistanceDurationModifierSpecification : DurationSpecification
{
    SingleFix DistanceMultiplier;

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;

    RECORD_TYPE
};

struct TargetDistanceDurationModifierSpecification : DurationSpecification
{
    SingleFix DistanceMultiplier;

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;

    RECORD_TYPE
};
}
