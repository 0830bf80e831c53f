#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
struct PercentageModifierValue;
struct ReceiverSpecification;
struct ChampionStatus;

enum class HealStatus
{
    HealingDone = 0,
    HealingReceived = 1,
    HealDamageDone = 2,
    HealDamageReceived = 3
};
ENUM_TYPE(HealStatus)

// Over time, with a cooldown, it is a damage over time.
struct InstantDamageModifier : ModifierOfKind<InstantDamageModifier, ModifierKind::InstantDamage>
{
    const PercentageModifierValue* MaxHealthDamagePercentage = nullptr;
    SingleFix DamageDelay;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct InstantAttackDamageModifier : ModifierOfKind<InstantAttackDamageModifier, ModifierKind::InstantAttackDamage>
{
    SingleFix AttackDamagePercentage; // Of the instigator's base attack.
    const ReceiverSpecification* Receiver = nullptr;
    SingleFix DamageDelay;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void ApplyDamage(IDamageSystem& damageSystem, ModifierActorDataComponent* instigator, ChampionComponent* target,
        Fix amount) const;
};

struct HealStatusModifierSpecification : ModifierOfKind<HealStatusModifierSpecification, ModifierKind::HealStatus>
{
    Simulation::HealStatus HealStatus{};
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }

    Fix GetModifierPercentageGain(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    // Boosts add up; of debuffs the strongest wins.
    static void AdjustHealReceived(ChampionStatus& status, Fix gain);
};

struct PoisonModifierSpecification : ModifierOfKind<PoisonModifierSpecification, ModifierKind::Poison>
{
    const Simulation::InstantDamageModifier* InstantDamageModifier = nullptr; // Of the same duration, like the next.
    const Simulation::HealStatusModifierSpecification* HealStatusModifierSpecification = nullptr;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }

    void ValidateModifierDurations() const;
};

struct FireModifierSpecification : ModifierOfKind<FireModifierSpecification, ModifierKind::Fire>
{
    const Simulation::InstantDamageModifier* InstantDamageModifier = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct InstantKillModifier : ModifierOfKind<InstantKillModifier, ModifierKind::InstantKill>
{
    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct SetHealthModifierSpecification : ModifierOfKind<SetHealthModifierSpecification, ModifierKind::SetHealth>
{
    const PercentageModifierValue* MaxHealthPercentage = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

// When the receiver dies.
struct ExplodeModifierSpecification : ModifierOfKind<ExplodeModifierSpecification, ModifierKind::Explode>
{
    const ReceiverSpecification* Receiver = nullptr;
    const Simulation::InstantDamageModifier* InstantDamageModifier = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }

    void ExplodeReceivers(ChampionComponent* instigator, ModifierActorDataComponent* target,
        SimulationSystemData& systemData, EntityFactory& entityFactory) const;
};

struct HealModifierSpecification : ModifierOfKind<HealModifierSpecification, ModifierKind::Heal>
{
    const PercentageModifierValue* PercentageGainValue = nullptr; // Of the healed champion's maximum health.
    const ReceiverSpecification* Receiver = nullptr;              // The modifier's receiver, when absent.

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void HealReceiversBasedOnHealth(Fix refillPercentage, ModifierActorDataComponent* instigator,
        ChampionComponent* target, SimulationSystemData& systemData) const;
    static Fix GetHealAmount(Fix baseValue, Fix refillPercentage);
};

struct ReflectDamageModifier : ModifierOfKind<ReflectDamageModifier, ModifierKind::ReflectDamage>
{
    SingleFix PercentageToReflect;

    RECORD_TYPE

    void OnBeforeReceivingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct OnDamageReceivedModifierSpecification
    : ModifierOfKind<OnDamageReceivedModifierSpecification, ModifierKind::OnDamageReceived>
{
    std::vector<const ModifierSpecificationBase*> Modifiers;
    bool OnlyAutoAttacks = false;
    bool OnlyMeleeAttacks = false;
    bool OnlyInANumberOfDamages = false;
    int32_t NumberOfDamages = 0;
    bool TargetDamageInstigator = false; // The attacker gets the modifiers.
    bool HoldInstigatorAbility = false;

    RECORD_TYPE

    void OnAfterDamage(ModifierComponent&, EntityFactory&, SimulationSystemData&, const Damage&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return !HoldInstigatorAbility; }
};

struct InstantManaRefillSpecification : ModifierOfKind<InstantManaRefillSpecification, ModifierKind::InstantManaRefill>
{
    SingleFix ManaGainPercentage;
    bool DestroyOnRefill = false;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};
}
