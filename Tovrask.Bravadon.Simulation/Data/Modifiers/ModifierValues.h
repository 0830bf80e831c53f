#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{
struct ModifierSpecificationBase;
struct ReceiverSpecification;
struct SynergyBase;

// Scales a value by the state of the battle; measures the instigator.
struct ValueModifier : IConfigurableAsset
{
    RECORD_TYPE

    virtual Fix GetValue(const IInstigatorReceiver& instigatorReceiver, SimulationSystemData& systemData,
        EntityFactory& entityFactory) const = 0;
    // Whether only the armies and the level of the instigator decide it.
    virtual bool IsSteady() const { return false; }
};

// The strength of most modifiers: the base value alone, or with value modifiers
// BaseValue + MultiplicationValue x first x second ...
struct PercentageModifierValue : IConfigurableAsset
{
    SingleFix BaseValue;
    SingleFix MultiplicationValue;
    std::vector<const ValueModifier*> ValueModifiers;

    RECORD_TYPE

    Fix GetModifiedValue(
        const IInstigatorReceiver& dataComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const
    {
        return ValueModifiers.empty() ? BaseValue : GetScaledValue(dataComponent, systemData, entityFactory);
    }
    Fix GetModifiedValue(
        const ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
    {
        return ValueModifiers.empty() ? BaseValue : GetScaledValue(modifier, systemData, entityFactory);
    }
    // Whether the answer stays the same as long as the armies do.
    bool IsSteady(const ModifierActorDataComponent* instigator) const;

private:
    Fix GetScaledValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const;
    Fix GetScaledValue(const ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
};

struct LevelTableEntry : IConfigurableAsset
{
    SingleFix Level;
    SingleFix Value;

    RECORD_TYPE

    // The value of the first entry with exactly this level, or 0.
    static Fix GetValue(const std::vector<const LevelTableEntry*>& table, Fix level);
};

// Hands one modifier to a set of receivers.
struct ModifierDistributionSpecification : IConfigurableAsset
{
    const Simulation::ModifierSpecificationBase* ModifierSpecification = nullptr;
    const Simulation::ReceiverSpecification* ReceiverSpecification = nullptr;

    RECORD_TYPE

    void CreateModifiers(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
        SimulationSystemData& systemData, EntityFactory& entityFactory) const;
};

struct ChampionCountValueModifier : ValueModifier
{
    bool ShouldBeEnemy = false;

    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
};

struct HeroLevelCountValueModifier : ValueModifier
{
    bool HeroInitialLevelAsBase = false;

    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
};

struct LevelCountValueModifier : ValueModifier
{
    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady() const override { return true; }
};

struct LevelTableValueModifier : ValueModifier
{
    std::vector<const LevelTableEntry*> Values;

    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady() const override { return true; }
};

struct SynergyCountValueModifier : ValueModifier
{
    const SynergyBase* SynergyToCount = nullptr;
    bool CountAllButSelectedSynergy = false;

    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady() const override { return true; }
};

struct TargetDistanceRangeRatioValueModifier : ValueModifier
{
    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
};

struct BattleModifierAmountModifier : ValueModifier
{
    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady() const override { return true; }
};
}
