#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct LevelTableEntry;

// Calculates a number for a modifier. The number multiplies the modifier's duration or is added to its delay.
struct DurationSpecification : IConfigurableAsset
{
    RECORD_TYPE

    virtual Fix GetDurationMultiplier(
        ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver) const = 0;
};

struct AbilityCountModifier : DurationSpecification
{
    SingleFix CountMultiplier;

    RECORD_TYPE

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

struct LevelTableDurationModifierSpecification : DurationSpecification
{
    std::vector<const LevelTableEntry*> Values;

    RECORD_TYPE

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

struct ReceiverDistanceDurationModifierSpecification : DurationSpecification
{
    SingleFix DistanceMultiplier;

    RECORD_TYPE

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

struct TargetDistanceDurationModifierSpecification : DurationSpecification
{
    SingleFix DistanceMultiplier;

    RECORD_TYPE

    Fix GetDurationMultiplier(ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

}
