#include "Tovrask.Bravadon.Simulation/Systems/ActiveAbilitySystem.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

bool HasRandomCondition(const ActiveAbilityComponent& activeAbility)
{
    return std::ranges::any_of(activeAbility.AbilitySpecification->ActivationConditions,
        [](const ConditionSpecification* condition) { return condition->DrawsRandomNumbers(); });
}

}

void ActiveAbilitySystem::Run()
{
    for (auto [champion, activeAbility] : activeAbilityFilter)
    {
        if (activeAbility.Cooldown > Fix::Zero)
            activeAbility.Cooldown -= simulationData.FixedDeltaTime;
        if (activeAbility.HoldAttackTimer > Fix::Zero)
            activeAbility.HoldAttackTimer -= simulationData.FixedDeltaTime;
        if (activeAbility.Lifetime > Fix::Zero)
            DeactivateAbility(activeAbility, champion); // only counts down until the ability's time is over

        // Conditions are slow to check, so the mana is checked first. Random conditions are checked even without mana,
        // because later random numbers depend on them.
        if (!activeAbility.CanTriggerAbility() && !HasRandomCondition(activeAbility))
            continue;

        if (champion.CanActivateAbility() && CanActivateAbility(activeAbility) && activeAbility.CanTriggerAbility() &&
            !simulationData.GameModeStatus->BattleEnded())
        {
            ActivateAbility(activeAbility);
            champion.Mana = Fix::Zero;
        }
    }
}

// Checks only the activation conditions of the ability.
bool ActiveAbilitySystem::CanActivateAbility(const ActiveAbilityComponent& activeAbility) const
{
    ChampionComponent* champion = activeAbility.Instigator;
    return std::ranges::all_of(activeAbility.AbilitySpecification->ActivationConditions,
        [&](const ConditionSpecification* condition)
        { return condition->IsValid(champion, champion, simulationData); });
}

void ActiveAbilitySystem::ActivateAbility(ActiveAbilityComponent& activeAbility)
{
    ChampionComponent& champion = *activeAbility.Instigator;
    const ActiveAbilitySpecification& specification = *activeAbility.AbilitySpecification;
    champion.HandleAbilityActivated();
    activeAbility.Lifetime = specification.Duration;
    activeAbility.HoldAttackTimer = specification.HoldAttackDuration;
    for (const LogicalModifierSpecification* rule : specification.AbilityModifiers)
        rule->Activate(&champion, simulationData, entityFactory, &champion);
    entityFactory.CreateAbilityActivatedEvent(champion, champion.TargetEnemy);
}

// Despite its name, this function is called in every tick while the ability runs. The cooldown starts when the ability
// ends.
void ActiveAbilitySystem::DeactivateAbility(ActiveAbilityComponent& activeAbility, ChampionComponent& champion)
{
    activeAbility.Lifetime -= simulationData.FixedDeltaTime;
    activeAbility.Cooldown = activeAbility.AbilitySpecification->Cooldown;
    if (champion.IsDead())
        activeAbility.Lifetime = Fix::Zero;
    if (activeAbility.Lifetime <= Fix::Zero)
        entityFactory.CreateAbilityDeactivatedEvent(champion);
}

}
