#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"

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

// Causes damage once if the lifetime is OneTime. Otherwise, the modifier causes damage again after each cooldown.
struct InstantDamageModifier : ModifierOf<InstantDamageModifier>
{
    const PercentageModifierValue* MaxHealthDamagePercentage = nullptr;
    SingleFix DamageDelay;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct InstantAttackDamageModifier : ModifierOf<InstantAttackDamageModifier>
{
    static constexpr AuthorNeeds Needs{.Instigator = Actors::OnBoard, .Receiver = Actors::OnBoard};

    SingleFix AttackDamagePercentage; // in % of the instigator's base attack
    const ReceiverSpecification* Receiver = nullptr;
    SingleFix DamageDelay;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void ApplyDamage(IDamageSystem& damageSystem, ModifierActorDataComponent* instigator, ChampionComponent* target,
        Fix amount) const;
};

struct HealStatusModifierSpecification : ModifierOf<HealStatusModifierSpecification>
{
    Simulation::HealStatus HealStatus{};
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }

    Fix GetModifierPercentageGain(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    // Boosts add up. Of several debuffs, only the strongest one counts.
    static void AdjustHealReceived(ChampionStatus& status, Fix gain);
};

struct PoisonModifierSpecification : StatusEffectModifierOf<PoisonModifierSpecification, StatusEffects::Poison>
{
    // These two modifiers must last as long as the poison.
    const Simulation::InstantDamageModifier* InstantDamageModifier = nullptr;
    const Simulation::HealStatusModifierSpecification* HealStatusModifierSpecification = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void ValidateModifierDurations() const;
};

struct FireModifierSpecification : StatusEffectModifierOf<FireModifierSpecification, StatusEffects::Fire>
{
    const Simulation::InstantDamageModifier* InstantDamageModifier = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct InstantKillModifier : ModifierOf<InstantKillModifier>
{
    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct SetHealthModifierSpecification : ModifierOf<SetHealthModifierSpecification>
{
    const PercentageModifierValue* MaxHealthPercentage = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

// Makes the receiver explode when it dies.
struct ExplodeModifierSpecification : ModifierOf<ExplodeModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.PassesOn = true};

    const ReceiverSpecification* Receiver = nullptr;
    const Simulation::InstantDamageModifier* InstantDamageModifier = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }

    void ExplodeReceivers(ChampionComponent* instigator, ModifierActorDataComponent* target,
        SimulationSystemData& systemData, EntityFactory& entityFactory) const;
};

struct HealModifierSpecification : ModifierOf<HealModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Optional = {"Receiver"}};

    const PercentageModifierValue* PercentageGainValue = nullptr; // in % of the healed champion's maximum health
    const ReceiverSpecification* Receiver = nullptr;              // null for the modifier's own receiver

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void HealReceiversBasedOnHealth(Fix refillPercentage, ModifierActorDataComponent* instigator,
        ChampionComponent* target, SimulationSystemData& systemData) const;
    static Fix GetHealAmount(Fix baseValue, Fix refillPercentage);
};

struct ReflectDamageModifier : StatusEffectModifierOf<ReflectDamageModifier, StatusEffects::Reflect>
{
    SingleFix PercentageToReflect;

    RECORD_TYPE

    void OnBeforeReceivingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
};

struct OnDamageReceivedModifierSpecification : ModifierOf<OnDamageReceivedModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.PassesOn = true};

    std::vector<const ModifierSpecificationBase*> Modifiers;
    bool OnlyAutoAttacks = false;
    bool OnlyMeleeAttacks = false;
    bool OnlyInANumberOfDamages = false;
    int32_t NumberOfDamages = 0;
    bool TargetDamageInstigator = false; // If true, the attacker gets the modifiers.
    bool HoldInstigatorAbility = false;

    RECORD_TYPE

    void OnAfterDamage(ModifierComponent&, EntityFactory&, SimulationSystemData&, const Damage&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return !HoldInstigatorAbility; }
};

struct InstantManaRefillSpecification : ModifierOf<InstantManaRefillSpecification>
{
    SingleFix ManaGainPercentage;
    bool DestroyOnRefill = false;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

}
