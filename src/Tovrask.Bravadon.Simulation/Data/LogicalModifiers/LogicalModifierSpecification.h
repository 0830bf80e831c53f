#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ConditionSpecification;
struct ModifierSpecificationBase;
struct ModifierTriggerSpecification;
struct ReceiverSpecification;

// One rule: when its trigger fires, every receiver that passes the conditions gets the modifiers.
struct LogicalModifierSpecification : IConfigurableAsset
{
    const ModifierTriggerSpecification* StartTrigger = nullptr;
    std::vector<const ConditionSpecification*> Conditions;
    std::vector<const ModifierSpecificationBase*> Modifiers;
    const ReceiverSpecification* Receiver = nullptr;

    RECORD_TYPE

    bool IsPassive() const;
    void Activate(ModifierActorDataComponent* instigator, SimulationSystemData& simulationSystemData,
        EntityFactory& entityFactory, ModifierActorDataComponent* triggerActor) const;
    void ApplyLogicalModifier(ModifierActorDataComponent* instigator, SimulationSystemData& simulationSystemData,
        EntityFactory& entityFactory, ModifierActorDataComponent* receiver) const;
    // False if the receiver already has this passive rule. New champions can make a passive rule fire again.
    bool ShouldApplyLogicalModifier(const ModifierActorDataComponent* receiver) const;
};

}
