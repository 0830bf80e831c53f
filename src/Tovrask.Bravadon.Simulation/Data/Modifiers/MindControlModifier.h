/*
 * Declares the mind control modifier and the choice of the champion that it controls.
 */
#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

// With Self, the modifier controls its own receiver; with TargetEnemy, the champion that the
// receiver attacks.
enum class MindControlReceiver
{
    Self = 0,
    TargetEnemy = 1
};
ENUM_TYPE(MindControlReceiver)

// The receiver, or its enemy, fights for the instigator's team.
struct MindControlModifierSpecification : ModifierOf<MindControlModifierSpecification>
{
    MindControlReceiver Receiver{};
    bool ResetInstigatorTarget = false;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    // The pre-update changes a team, so it must precede those that choose champions by team, such
    // as a taunt's.
    bool ActsFirst() const override { return true; }

    void AssignTarget(
        ModifierComponent& modifier, MindControlModifierComponent& mindControl, EntityFactory& entityFactory) const;
    void ClearEnemyTargets(SimulationSystemData& systemData, MindControlModifierComponent& mindControl,
        ModifierActorDataComponent* instigator) const;
};

}
