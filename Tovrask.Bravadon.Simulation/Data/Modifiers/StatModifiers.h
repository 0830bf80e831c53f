#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
struct AngleOfAttackSpecification;
struct PercentageModifierValue;

// Each tick starts with a fresh status, so these apply their change anew in every tick in which their hook runs.
struct AccuracyModifierSpecification : ModifierOfKind<AccuracyModifierSpecification, ModifierKind::Accuracy>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct AttackCooldownModifierSpecification
    : ModifierOfKind<AttackCooldownModifierSpecification, ModifierKind::AttackCooldown>
{
    SingleFix CooldownGainPercentage;

    void OnAfterAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct AttackModifierSpecification : ModifierOfKind<AttackModifierSpecification, ModifierKind::Attack>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct AttackSpeedModifierSpecification : ModifierOfKind<AttackSpeedModifierSpecification, ModifierKind::AttackSpeed>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct CriticalAttackModifierSpecification
    : ModifierOfKind<CriticalAttackModifierSpecification, ModifierKind::CriticalAttack>
{
    SingleFix ProbabilityPercentage;
    SingleFix AttackPercentageGain;

    void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct CriticalHitDamageBoostModifierSpecification
    : ModifierOfKind<CriticalHitDamageBoostModifierSpecification, ModifierKind::CriticalHitDamageBoost>
{
    const PercentageModifierValue* DamageBoost = nullptr; // Replaces the boost of other modifiers.

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct CriticalHitModifierSpecification : ModifierOfKind<CriticalHitModifierSpecification, ModifierKind::CriticalHit>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    Fix GetModifierPercentageGain(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;

    RECORD_TYPE
};

struct DamageDealtModifierSpecification : ModifierOfKind<DamageDealtModifierSpecification, ModifierKind::DamageDealt>
{
    bool OnlyAutoAttack = false;
    const PercentageModifierValue* DamageBoostPercentage = nullptr;

    void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct DamageModifierSpecification : ModifierOfKind<DamageModifierSpecification, ModifierKind::Damage>
{
    SingleFix DamageTakenReductionPercentage;
    const AngleOfAttackSpecification* AngleOfDefenseSpecification = nullptr; // Any angle, when absent.
    SingleFix DamageDealtIncreasePercentage;
    bool ImpactOnlyAutoAttack = false;

    void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
    void OnBeforeReceivingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct DefenseModifierSpecification : ModifierOfKind<DefenseModifierSpecification, ModifierKind::Defense>
{
    const PercentageModifierValue* ValueModifier = nullptr;
    bool UseAbsoluteValue = false; // Otherwise the value is a percentage.

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct DodgeModifierSpecification : ModifierOfKind<DodgeModifierSpecification, ModifierKind::Dodge>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct DropEnemyDefenseModifierSpecification
    : ModifierOfKind<DropEnemyDefenseModifierSpecification, ModifierKind::DropEnemyDefense>
{
    SingleFix DropEnemyDefenseGainPercentage;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// Raises a hero's level by a fraction, and its attack with it.
struct HeroPowerModifier : ModifierOfKind<HeroPowerModifier, ModifierKind::HeroPower>
{
    SingleFix LevelBoostPercentage;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct ManaRegenerationBoostModifierSpecification
    : ModifierOfKind<ManaRegenerationBoostModifierSpecification, ModifierKind::ManaRegenerationBoost>
{
    const Simulation::PercentageModifierValue* PercentageModifierValue = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct MaxHealthModifierSpecification : ModifierOfKind<MaxHealthModifierSpecification, ModifierKind::MaxHealth>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;
    bool RefillHealthOnFirstUpdate = false; // Otherwise health grows with its maximum at once.

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void IncreaseMaxHealth(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    Fix GetModifierPercentageGain(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    static void RefillHealth(ModifierComponent& modifierComponent, Fix modifierPercentageGain);

    RECORD_TYPE
};

struct RangeModifierSpecification : ModifierOfKind<RangeModifierSpecification, ModifierKind::Range>
{
    const PercentageModifierValue* AbsoluteGainValue = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct SpeedModifierSpecification : ModifierOfKind<SpeedModifierSpecification, ModifierKind::Speed>
{
    const PercentageModifierValue* SpeedBoostPercentage = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};
}
