#include "Tovrask.Bravadon.Simulation/Systems/StatisticsSystem.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Null when the one who caused the event has been cleared away: its statistics may have another owner by now.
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
        return; // Nobody is praised for the damage they do to themselves.

    if (const auto* champion = TryAs<ChampionComponent>(instigator))
    {
        champion->Statistics->TotalDamageDealt += amount;
        (event.IsAutoAttack ? champion->Statistics->AutoAttackDamage : champion->Statistics->AbilityDamage) += amount;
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
