#include "Tovrask.Bravadon.Simulation/Systems/StatisticsSystem.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Returns null if the instigator has been removed, because its statistics may already belong to another champion.
template<class Event>
const ModifierActorDataComponent* GetInstigator(const Event& event)
{
    return event.Instigator && event.Instigator->IsValid() ? event.Instigator : nullptr;
}

void CountDamage(const ChampionDamageEventComponent& event)
{
    const int64_t amount = event.Amount.AsLong();
    ChampionStatisticsComponent& received = *event.Target->Statistics;
    received.ReceivedDamage += amount;
    if (!event.IsAutoAttack)
        received.ReceivedAbilityDamage += amount;

    const ModifierActorDataComponent* instigator = GetInstigator(event);
    if (instigator == event.Target)
        return; // Damage to oneself does not count as damage dealt.

    if (const auto* champion = TryAs<ChampionComponent>(instigator))
    {
        champion->Statistics->TotalDamageDealt += amount;
        if (event.IsAutoAttack)
            champion->Statistics->AutoAttackDamage += amount;
        else
            champion->Statistics->AbilityDamage += amount;
    }
    else if (const auto* hero = TryAs<HeroComponent>(instigator))
    {
        hero->Statistics->TotalDamageDealt += amount;
    }
}

void CountHealing(const HealthGainEventComponent& event)
{
    const int64_t gain = event.Gain().AsLong();
    const ModifierActorDataComponent* instigator = GetInstigator(event);
    if (const auto* champion = TryAs<ChampionComponent>(instigator))
        champion->Statistics->HealingDone += gain;
    else if (const auto* hero = TryAs<HeroComponent>(instigator))
        hero->Statistics->HealingDone += gain;
}

}

void StatisticsSystem::Run()
{
    for (const ChampionDamageEventComponent& event : damageFilter)
        CountDamage(event);
    for (const HealthGainEventComponent& event : healthGainFilter)
        CountHealing(event);
}

}
