#include "Tovrask.Bravadon.Simulation/Handlers/HealthHandler.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Damage.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Undying keeps a champion at the smallest health above zero. At this health, healing has no effect, unless the
// champion also has the Resurrect effect.
bool IsBeyondHealing(const ChampionComponent& champion)
{
    return champion.Health <= Fix::Epsilon && champion.Status.HasEffect(StatusEffects::Undying) &&
           !champion.Status.HasEffect(StatusEffects::Resurrect);
}

}

void HealthHandler::HealChampion(ModifierActorDataComponent* instigator, ChampionComponent& receiver, Fix amount)
{
    if (IsBeyondHealing(receiver) || !receiver.CanGainHealth())
        return;

    if (const auto* healer = TryAs<ChampionComponent>(instigator))
        amount = FixedPoint::MultiplyByPercentage(amount, healer->Status.HealingDonePercentage);
    amount = FixedPoint::MultiplyByPercentage(amount, receiver.Status.HealingReceivedPercentage());

    const Fix oldHealth = receiver.Health;
    receiver.Health = FixMath::Clamp(oldHealth + FixMath::Max(amount, Fix::Zero), Fix::Zero, receiver.Status.MaxHealth);
    if (receiver.Health != oldHealth)
        entityFactory.CreateHealthGainEvent(instigator, receiver, oldHealth, receiver.Health);
}

void HealthHandler::AddHealthOnDamageDealt(const Damage& damage)
{
    if (!damage.Instigator)
        throw Base::ArgumentException("Instigator should never be null");

    auto* champion = TryAs<ChampionComponent>(damage.Instigator);
    if (!champion || champion->IsDead())
        return;

    const Fix percentage = champion->Status.HealDamageDonePercentage;
    if (percentage > Fix::Zero)
        HealChampion(champion, *champion, FixedPoint::MultiplyByPercentage(damage.Amount, percentage));
}

void HealthHandler::AddHealthOnDamageReceived(const Damage& damage)
{
    if (!damage.Target)
        throw Base::ArgumentException("Target should never be null");
    if (damage.Target->IsDead())
        return;

    const Fix percentage = damage.Target->Status.HealDamageReceivedPercentage;
    if (percentage > Fix::Zero)
        HealChampion(damage.Target, *damage.Target, FixedPoint::MultiplyByPercentage(damage.Amount, percentage));
}

}
