#include "Tovrask.Bravadon.Simulation/Systems/StatisticsSystem.h"

namespace Tovrask::Bravadon::Simulation
{
namespace
{
void CountDamage(const ChampionDamageEventComponent& event)
{
    const int64_t amount = event.Amount.AsLong();
    ChampionStatisticsComponent& received = *event.Target->Statistics;
    received.ReceivedDamage += amount;
    if (!event.IsAutoAttack)
        received.ReceivedAbilityDamage += amount;

    if (const auto* champion = TryAs<ChampionComponent>(event.Instigator))
    {
        champion->Statistics->TotalDamageDealt += amount;
        (event.IsAutoAttack ? champion->Statistics->AutoAttackDamage : champion->Statistics->AbilityDamage) += amount;
    }
    else if (const auto* hero = TryAs<HeroComponent>(event.Instigator))
    {
        hero->Statistics->TotalDamageDealt += amount;
    }
}

void CountHealing(const HealthGainEventComponent& event)
{
    const int64_t gain = event.Gain().AsLong();
    if (const auto* champion = TryAs<ChampionComponent>(event.Instigator))
        champion->Statistics->HealingDone += gain;
    else if (const auto* hero = TryAs<HeroComponent>(event.Instigator))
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
