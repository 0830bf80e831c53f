#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

namespace Tovrask::Bravadon::Simulation
{

using AfterDamageModifierClasses = Classes<HealOnDamageModifierSpecification, StatusStealModifierSpecification>;
RECORD_FAMILY(AfterDamageModifier, IConfigurableAsset, AfterDamageModifierClasses)

RECORD(HealOnDamageModifierSpecification, AfterDamageModifier, FIELD(PercentageGainValue), REQUIRED(Receiver))

RECORD(StatusStealModifierSpecification, AfterDamageModifier, FIELD(BuffProjectileSpecification), FIELD(Receiver),
    FIELD(DamageToHealth), FIELD(ManaSteal))

void HealOnDamageModifierSpecification::OnAfterDamage(
    EntityFactory& entityFactory, SimulationSystemData& simulationData, const Damage& damage) const
{
    const auto* instigator = As<ChampionComponent>(damage.Instigator);
    if (!instigator)
        return;

    const Fix percentage = Base::Need(PercentageGainValue).GetModifiedValue(damage, simulationData, entityFactory);
    const Fix healthGain = damage.Amount * (percentage * SingleFix::_0_01);
    HealReceiversBasedOnDamage(healthGain, damage.Instigator, damage.Target, simulationData);
}

void HealOnDamageModifierSpecification::HealReceiversBasedOnDamage(Fix healthGain,
    ModifierActorDataComponent* instigator, ChampionComponent* target, SimulationSystemData& simulationData) const
{
    const auto receivers =
        simulationData.ReceiverSolver.GetReceiversCandidates(Base::Need(Receiver), instigator, target, simulationData);
    for (ModifierActorDataComponent* receiver : receivers)
        if (auto* champion = TryAs<ChampionComponent>(receiver))
            simulationData.HealthHandler->HealChampion(instigator, *champion, healthGain);
}

void StatusStealModifierSpecification::OnAfterDamage(
    EntityFactory& entityFactory, SimulationSystemData& simulationData, const Damage& damage) const
{
    const Fix manaStolen = damage.Target->Mana * ManaSteal;
    damage.Target->Mana -= manaStolen;
    // The target has already lost this health through the damage.
    const Fix healthStolen = damage.Amount * DamageToHealth;

    const auto receivers =
        simulationData.ReceiverSolver.GetReceiversCandidates(Base::Need(Receiver), damage.Instigator, simulationData);
    for (ModifierActorDataComponent* receiver : receivers)
    {
        auto* champion = TryAs<ChampionComponent>(receiver);
        if (!champion)
            continue;

        if (BuffProjectileSpecification)
        {
            CreateBuffProjectile(entityFactory, damage, champion, healthStolen, manaStolen);
            continue;
        }
        simulationData.ManaHandler->AddManaToChampion(*champion, manaStolen);
        simulationData.HealthHandler->HealChampion(damage.Instigator, *champion, healthStolen);
    }
}

void StatusStealModifierSpecification::CreateBuffProjectile(EntityFactory& entityFactory, const Damage& damage,
    ChampionComponent* receiver, Fix healthStolen, Fix manaStolen) const
{
    const DamageHit harmless{.Damage = {.Instigator = damage.Instigator, .Target = damage.Target}};
    const ProjectileComponent& projectile =
        entityFactory.CreateProjectile(harmless, damage.Target->Position(), *receiver, *BuffProjectileSpecification);
    BuffComponent& buff = projectile.Entity.AddOrGetComponent<BuffComponent>();
    buff.HealthGain = healthStolen;
    buff.ManaGain = manaStolen;
}

}
