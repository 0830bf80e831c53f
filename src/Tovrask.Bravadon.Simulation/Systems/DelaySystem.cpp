#include "Tovrask.Bravadon.Simulation/Systems/DelaySystem.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

bool IsGone(const ModifierActorDataComponent* target)
{
    return !target || !target->Entity.IsValidAndAlive() || target->IsDead();
}

}

void DelaySystem::Run()
{
    UpdateDelays();
    UpdateDelayedDamage();
    UpdateDelayedModifiers();
}

void DelaySystem::UpdateDelays()
{
    for (DelayComponent& delay : delayFilter)
        delay.Delay -= simulationData.FixedDeltaTime;
}

void DelaySystem::UpdateDelayedDamage()
{
    for (auto [delayedDamage, delay] : delayDamageFilter)
    {
        if (IsGone(delayedDamage.DamageHit.Damage.Target))
        {
            delayedDamage.Entity.Destroy();
            continue;
        }
        if (delay.Delay > Fix::Zero)
            continue;

        delayedDamage.DamageHit.DamageDelay = SingleFix::Zero; // Otherwise, ApplyDamage would delay the hit again.
        simulationData.DamageSystem->ApplyDamage(delayedDamage.DamageHit);
        delayedDamage.Entity.Destroy();
    }
}

void DelaySystem::UpdateDelayedModifiers()
{
    for (auto [delayedModifier, delay] : delayedModifierFilter)
    {
        const Entity entity = delayedModifier.Entity;
        if (IsGone(delayedModifier.Target))
        {
            entity.Destroy();
            continue;
        }
        if (delay.Delay > Fix::Zero)
            continue;

        // The modifier is added first, because an entity without components would be destroyed.
        entityFactory.CreateModifierImmediate(
            entity, delayedModifier.Instigator, delayedModifier.Target, *delayedModifier.Specification);
        entity.RemoveComponent<DelayComponent>();
        entity.RemoveComponent<DelayedModifierComponent>();
    }
}

}
