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
    virtual Fix GetValue(const IInstigatorReceiver& instigatorReceiver, SimulationSystemData& systemData,
        EntityFactory& entityFactory) const = 0;

    RECORD_TYPE
};

// The strength of most modifiers: the base value alone, or with value modifiers
// BaseValue + MultiplicationValue x first x second ...
struct PercentageModifierValue : IConfigurableAsset
{
    SingleFix BaseValue;
    SingleFix MultiplicationValue;
    std::vector<const ValueModifier*> ValueModifiers;

    Fix GetModifiedValue(
        const IInstigatorReceiver& dataComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const;

    RECORD_TYPE
};

struct LevelTableEntry : IConfigurableAsset
{
    SingleFix Level;
    SingleFix Value;

    // The value of the first entry with exactly this level, or 0.
    static Fix GetValue(const std::vector<const LevelTableEntry*>& table, Fix level);

    RECORD_TYPE
};

// Hands one modifier to a set of receivers.
struct ModifierDistributionSpecification : IConfigurableAsset
{
    const Simulation::ModifierSpecificationBase* ModifierSpecification = nullptr;
    const Simulation::ReceiverSpecification* ReceiverSpecification = nullptr;

    void CreateModifiers(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
        SimulationSystemData& systemData, EntityFactory& entityFactory) const;

    RECORD_TYPE
};

struct ChampionCountValueModifier : ValueModifier
{
    bool ShouldBeEnemy = false;

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct HeroLevelCountValueModifier : ValueModifier
{
    bool HeroInitialLevelAsBase = false;

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct LevelCountValueModifier : ValueModifier
{
    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct LevelTableValueModifier : ValueModifier
{
    std::vector<const LevelTableEntry*> Values;

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct SynergyCountValueModifier : ValueModifier
{
    const SynergyBase* SynergyToCount = nullptr;
    bool CountAllButSelectedSynergy = false;

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct TargetDistanceRangeRatioValueModifier : ValueModifier
{
    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct BattleModifierAmountModifier : ValueModifier
{
    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};
}
