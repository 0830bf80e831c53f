#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ConditionSpecification;
struct LogicalModifierSpecification;

enum class AbilityKind
{
    Active,
    Passive,
    Triggered
};

struct AbilitySpecification : IConfigurableAsset
{
    std::vector<const LogicalModifierSpecification*> AbilityModifiers;
    SingleFix Duration; // Seconds that an activated ability lasts.

    RECORD_TYPE

    AbilityKind Kind() const { return kind; }

protected:
    AbilityKind kind{};
};

// When the ability is activated, all its rules run. These rules need no start trigger.
struct ActiveAbilitySpecification : OfKind<AbilitySpecification, AbilityKind::Active>
{
    std::vector<const ConditionSpecification*> ActivationConditions;
    SingleFix Cooldown;
    SingleFix HoldAttackDuration;

    RECORD_TYPE
};

struct PassiveAbilitySpecification : OfKind<AbilitySpecification, AbilityKind::Passive>
{
    RECORD_TYPE
};

struct TriggeredAbilitySpecification : OfKind<AbilitySpecification, AbilityKind::Triggered>
{
    RECORD_TYPE
};

}
