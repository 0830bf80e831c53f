#pragma once

#include "Tovrask.Bravadon.Simulation/Data/CompareOperation.h"
#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct SynergyBase;

struct ConditionSpecification : IConfigurableAsset
{
    RECORD_TYPE

    virtual bool IsValid(ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver,
        SimulationSystemData& simulationSystemData) const = 0;
    // If true, calls of IsValid must not be skipped or reordered, even if nothing needs the result. Each call draws
    // random numbers, and a missing call would change all later ones.
    virtual bool DrawsRandomNumbers() const { return false; }
};

struct AbilityCountConditionSpecification : ConditionSpecification
{
    Simulation::CompareOperation CompareOperation{};
    int32_t Value = 0;

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct ActiveSummonConditionSpecification : ConditionSpecification
{
    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct AngleOfAttackSpecification : ConditionSpecification
{
    bool FromFront = false;
    bool FromSide = false;
    bool FromBehind = false;

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
    // Returns true if the attacker strikes its enemy from an allowed side. The side follows from the directions in
    // which the two champions look.
    bool IsValidAttacker(ModifierActorDataComponent* attacker) const;
};

struct AttackReceivedCountConditionSpecification : ConditionSpecification
{
    Simulation::CompareOperation CompareOperation{};
    int32_t Value = 0;

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

enum class AttackType
{
    Melee = 0,
    Range = 1,
    Area = 2
};
ENUM_TYPE(AttackType)

struct AttackTypeConditionSpecification : ConditionSpecification
{
    Simulation::AttackType AttackType{};

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct CanReachEnemyTargetCondition : ConditionSpecification
{
    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct ChanceChampionConditionSpecification : ConditionSpecification
{
    SingleFix ChancePercentage;

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
    bool DrawsRandomNumbers() const override;
};

struct HasActiveAbilityConditionSpecification : ConditionSpecification
{
    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct HealthThresholdSpecification : ConditionSpecification
{
    SingleFix ThresholdPercentage;

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct InstigatorAngleConditionSpecification : ConditionSpecification
{
    bool InFront = false;
    int32_t InFrontAngleRange = 60; // in degrees, like BehindAngleRange
    bool Behind = false;
    int32_t BehindAngleRange = 120;

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct NearChampionConditionSpecification : ConditionSpecification
{
    const SynergyBase* ChampionType = nullptr; // null for any class or origin
    bool ShouldBeAlly = false;
    bool ShouldConsiderItself = false;
    SingleFix Distance; // In tiles.

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

struct NearInstigatorConditionSpecification : ConditionSpecification
{
    SingleFix Distance; // In tiles.

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

// True if at least one enemy is farther away than the radius.
struct OutOfRadiusEnemyCondition : ConditionSpecification
{
    int32_t Radius = 0; // In tiles.

    RECORD_TYPE

    bool IsValid(ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData&) const override;
};

}
