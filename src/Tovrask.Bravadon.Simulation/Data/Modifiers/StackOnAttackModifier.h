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

// Every few attacks of the receiver one more modifier.
struct StackOnAttackModifierSpecification : ModifierOf<StackOnAttackModifierSpecification>
{
    const ModifierSpecificationBase* ModifierToStack = nullptr; // Without a delay.
    StackModifierReceiver ModifierReceiver{};
    bool ResetOnChangeEnemy = false;
    bool ResetDurationOnEachTrigger = false;
    bool CountIfAbilityIsActive = false; // Count attacks also while a stacked modifier lives.
    int32_t AmountOfAttacksToTrigger = 0;
    int32_t MaxStackLimit = 0;

    RECORD_TYPE

    void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

private:
    // Null when it would be the enemy, and none is valid.
    ChampionComponent* GetStackReceiver(ChampionComponent& attacker) const;
};

}
