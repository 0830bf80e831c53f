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

        if (ShouldActivateAbility(champion, activeAbility))
        {
            ActivateAbility(activeAbility);
            champion.Mana = Fix::Zero;
        }
    }
}

bool ActiveAbilitySystem::ShouldActivateAbility(
    const ChampionComponent& champion, const ActiveAbilityComponent& activeAbility) const
{
    // The conditions are slow to check, so they are skipped if the ability is not ready. But random conditions are
    // checked even then, because later random numbers of the battle depend on them.
    const bool isReady = activeAbility.CanTriggerAbility();
    if (!isReady && !HasRandomCondition(activeAbility))
        return false;

    return champion.CanActivateAbility() && CanActivateAbility(activeAbility) && isReady &&
           !simulationData.GameModeStatus->BattleEnded();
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
        activeAbility.Lifetime = Fix::Zero; // Death ends the ability early.
    if (activeAbility.Lifetime <= Fix::Zero)
        entityFactory.CreateAbilityDeactivatedEvent(champion);
}

}
