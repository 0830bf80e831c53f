#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ModifierSpecificationBase;
struct ReceiverSpecification;
struct SynergyBase;

// How long a value stays the same, from the shortest time to the longest.
enum class Constancy
{
    None,
    Lull,   // The value stays the same while only health and time change.
    Armies, // The value stays the same until an army changes.
};

// A factor that depends on the state of the battle, mostly on the instigator's level, team or enemy.
struct ValueModifier : IConfigurableAsset
{
    RECORD_TYPE

    virtual Fix GetValue(const IInstigatorReceiver& instigatorReceiver, SimulationSystemData& systemData,
        EntityFactory& entityFactory) const = 0;
    virtual Constancy GetConstancy() const { return Constancy::None; }
};

// The strength of most modifiers:
//   BaseValue + MultiplicationValue x (the product of all ValueModifiers)
// Without ValueModifiers, the strength is the BaseValue.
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
    Constancy GetConstancy() const;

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

// Gives one modifier to a set of receivers.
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
    Constancy GetConstancy() const override { return Constancy::Lull; }
};

struct HeroLevelCountValueModifier : ValueModifier
{
    bool HeroInitialLevelAsBase = false;

    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    Constancy GetConstancy() const override { return Constancy::Lull; }
};

struct LevelCountValueModifier : ValueModifier
{
    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    Constancy GetConstancy() const override { return Constancy::Armies; }
};

struct LevelTableValueModifier : ValueModifier
{
    std::vector<const LevelTableEntry*> Values;

    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    Constancy GetConstancy() const override { return Constancy::Armies; }
};

struct SynergyCountValueModifier : ValueModifier
{
    const SynergyBase* SynergyToCount = nullptr;
    bool CountAllButSelectedSynergy = false;

    RECORD_TYPE

    Fix GetValue(const IInstigatorReceiver&, SimulationSystemData&, EntityFactory&) const override;
    Constancy GetConstancy() const override { return Constancy::Armies; }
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
    Constancy GetConstancy() const override { return Constancy::Armies; }
};

}
