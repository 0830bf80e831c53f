/*
 * Counts the receiver's attacks and creates another modifier whenever the count reaches a
 * threshold, up to a limit. OnCreate must run first: it puts a StackModifierComponent on the
 * modifier's own entity and stores it in CustomData, where the other callbacks need it. The
 * counter, the remembered enemy and the stacked modifiers live there, so the specification stays
 * unchanged. OnDestroy clears the stack, so that the stacked modifiers end together with this one.
 */
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StackOnAttackModifier.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

namespace Tovrask::Bravadon::Simulation
{

ENUM(StackModifierReceiver, VALUE(Self), VALUE(TargetEnemy))

RECORD(StackOnAttackModifierSpecification, ModifierSpecificationBase, FIELD(ModifierToStack), FIELD(ModifierReceiver),
    FIELD(ResetOnChangeEnemy), FIELD(ResetDurationOnEachTrigger), FIELD(CountIfAbilityIsActive),
    FIELD(AmountOfAttacksToTrigger), FIELD(MaxStackLimit))

void StackOnAttackModifierSpecification::OnBeforeAttack(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    StackModifierComponent& stack = Need(As<StackModifierComponent>(modifier.CustomData));
    // Ended modifiers must go first, or they would still count in the checks below.
    stack.CleanObsoleteModifiers();
    if (stack.StackCount() >= 1 && !CountIfAbilityIsActive)
        return;

    // With a threshold of 3, the first two attacks stop here and the third goes on.
    if (++stack.AttacksCount < AmountOfAttacksToTrigger)
        return;

    stack.AttacksCount = 0;
    ChampionComponent& attacker = modifier.ChampionReceiver();
    // Compared only on a triggering attack, and before the limit check, so that a cleared stack
    // has room for the new enemy.
    if (ResetOnChangeEnemy && stack.TargetEnemy != attacker.TargetEnemy)
    {
        stack.ClearStack(systemData, entityFactory);
        stack.TargetEnemy = attacker.TargetEnemy;
    }
    if (ResetDurationOnEachTrigger)
    {
        systemData.Lull.UpdateLifetimes();
        stack.ResetModifierDurations();
    }
    // Comes after the renewal above, so a full stack still gets its durations reset.
    if (stack.StackCount() >= MaxStackLimit)
        return;

    ChampionComponent* receiver = GetStackReceiver(attacker);
    if (!receiver)
        return;

    const Entity entity = entityFactory.CreateModifier(modifier.Instigator, receiver, ModifierToStack);
    if (auto* stackedModifier = entity.TryGetComponent<ModifierComponent>()) // Null if the modifier is delayed.
        stack.Push(*stackedModifier);
}

void StackOnAttackModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    StackModifierComponent& stack = modifier.Entity.AddOrGetComponent<StackModifierComponent>();
    stack.TargetEnemy = modifier.ChampionReceiver().TargetEnemy;
    modifier.CustomData = &stack;
}

void StackOnAttackModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    Need(As<StackModifierComponent>(modifier.CustomData)).ClearStack(systemData, entityFactory);
}

ChampionComponent* StackOnAttackModifierSpecification::GetStackReceiver(ChampionComponent& attacker) const
{
    switch (ModifierReceiver)
    {
    case StackModifierReceiver::Self:
        return &attacker;
    case StackModifierReceiver::TargetEnemy:
        return attacker.HasValidEnemy() ? attacker.TargetEnemy : nullptr;
    }
    throw ArgumentOutOfRangeException("ModifierReceiver");
}

}
