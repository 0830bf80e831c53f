#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

enum class StackModifierReceiver
{
    Self = 0,
    TargetEnemy = 1
};
ENUM_TYPE(StackModifierReceiver)

// Adds another modifier every few attacks of the receiver.
struct StackOnAttackModifierSpecification : ModifierOf<StackOnAttackModifierSpecification>
{
    const ModifierSpecificationBase* ModifierToStack = nullptr; // Must have no delay.
    StackModifierReceiver ModifierReceiver{};
    bool ResetOnChangeEnemy = false;
    bool ResetDurationOnEachTrigger = false;
    bool CountIfAbilityIsActive = false; // If true, attacks also count while a stacked modifier is active.
    int32_t AmountOfAttacksToTrigger = 0;
    int32_t MaxStackLimit = 0;

    RECORD_TYPE

    void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

private:
    // Returns null if the modifier is for the enemy, but the attacker has no valid enemy.
    ChampionComponent* GetStackReceiver(ChampionComponent& attacker) const;
};

}
