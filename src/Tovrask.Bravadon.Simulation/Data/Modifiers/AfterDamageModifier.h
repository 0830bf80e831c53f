#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct BuffProjectileSpecification;
struct PercentageModifierValue;
struct ReceiverSpecification;

// An effect that belongs to a hit. It runs after the damage has been applied, and never exists on its own.
struct AfterDamageModifier : IConfigurableAsset
{
    RECORD_TYPE

    virtual void OnAfterDamage(
        EntityFactory& entityFactory, SimulationSystemData& simulationData, const Damage& damage) const = 0;
};

struct HealOnDamageModifierSpecification : AfterDamageModifier
{
    const PercentageModifierValue* PercentageGainValue = nullptr; // in percent of the damage
    const ReceiverSpecification* Receiver = nullptr;

    RECORD_TYPE

    void OnAfterDamage(EntityFactory&, SimulationSystemData&, const Damage&) const override;
    void HealReceiversBasedOnDamage(Fix healthGain, ModifierActorDataComponent* instigator, ChampionComponent* target,
        SimulationSystemData& simulationData) const;
};

struct StatusStealModifierSpecification : AfterDamageModifier
{
    // If set, a projectile brings the stolen health and mana.
    const Simulation::BuffProjectileSpecification* BuffProjectileSpecification = nullptr;
    const ReceiverSpecification* Receiver = nullptr;
    SingleFix DamageToHealth; // A fraction of the damage.
    SingleFix ManaSteal;      // A fraction of the victim's mana.

    RECORD_TYPE

    void OnAfterDamage(EntityFactory&, SimulationSystemData&, const Damage&) const override;
    void CreateBuffProjectile(EntityFactory& entityFactory, const Damage& damage, ChampionComponent* receiver,
        Fix healthStolen, Fix manaStolen) const;
};

}
