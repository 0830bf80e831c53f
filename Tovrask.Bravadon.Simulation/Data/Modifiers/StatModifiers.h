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

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct AttackCooldownModifierSpecification
    : ModifierOfKind<AttackCooldownModifierSpecification, ModifierKind::AttackCooldown>
{
    SingleFix CooldownGainPercentage;

    RECORD_TYPE

    void OnAfterAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct AttackModifierSpecification : ModifierOfKind<AttackModifierSpecification, ModifierKind::Attack>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct AttackSpeedModifierSpecification : ModifierOfKind<AttackSpeedModifierSpecification, ModifierKind::AttackSpeed>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct CriticalAttackModifierSpecification
    : ModifierOfKind<CriticalAttackModifierSpecification, ModifierKind::CriticalAttack>
{
    SingleFix ProbabilityPercentage;
    SingleFix AttackPercentageGain;

    RECORD_TYPE

    void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct CriticalHitDamageBoostModifierSpecification
    : ModifierOfKind<CriticalHitDamageBoostModifierSpecification, ModifierKind::CriticalHitDamageBoost>
{
    const PercentageModifierValue* DamageBoost = nullptr; // Replaces the boost of other modifiers.

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(DamageBoost); }
};

struct CriticalHitModifierSpecification : ModifierOfKind<CriticalHitModifierSpecification, ModifierKind::CriticalHit>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct DamageDealtModifierSpecification : ModifierOfKind<DamageDealtModifierSpecification, ModifierKind::DamageDealt>
{
    bool OnlyAutoAttack = false;
    const PercentageModifierValue* DamageBoostPercentage = nullptr;

    RECORD_TYPE

    void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
};

struct DamageModifierSpecification : ModifierOfKind<DamageModifierSpecification, ModifierKind::Damage>
{
    SingleFix DamageTakenReductionPercentage;
    const AngleOfAttackSpecification* AngleOfDefenseSpecification = nullptr; // Any angle, when absent.
    SingleFix DamageDealtIncreasePercentage;
    bool ImpactOnlyAutoAttack = false;

    RECORD_TYPE

    void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
    void OnBeforeReceivingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
};

struct DefenseModifierSpecification : ModifierOfKind<DefenseModifierSpecification, ModifierKind::Defense>
{
    const PercentageModifierValue* ValueModifier = nullptr;
    bool UseAbsoluteValue = false; // Otherwise the value is a percentage.

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(ValueModifier); }
};

struct DodgeModifierSpecification : ModifierOfKind<DodgeModifierSpecification, ModifierKind::Dodge>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct DropEnemyDefenseModifierSpecification
    : ModifierOfKind<DropEnemyDefenseModifierSpecification, ModifierKind::DropEnemyDefense>
{
    SingleFix DropEnemyDefenseGainPercentage;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

// Raises a hero's level by a fraction, and its attack with it.
struct HeroPowerModifier : ModifierOfKind<HeroPowerModifier, ModifierKind::HeroPower>
{
    SingleFix LevelBoostPercentage;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsFirst() const override { return true; }
};

struct ManaRegenerationBoostModifierSpecification
    : ModifierOfKind<ManaRegenerationBoostModifierSpecification, ModifierKind::ManaRegenerationBoost>
{
    const Simulation::PercentageModifierValue* PercentageModifierValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageModifierValue); }
};

struct MaxHealthModifierSpecification : ModifierOfKind<MaxHealthModifierSpecification, ModifierKind::MaxHealth>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;
    bool RefillHealthOnFirstUpdate = false; // Otherwise health grows with its maximum at once.

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }

    void IncreaseMaxHealth(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    Fix GetModifierPercentageGain(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    static void RefillHealth(ModifierComponent& modifierComponent, Fix modifierPercentageGain);
};

struct RangeModifierSpecification : ModifierOfKind<RangeModifierSpecification, ModifierKind::Range>
{
    const PercentageModifierValue* AbsoluteGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(AbsoluteGainValue); }
};

struct SpeedModifierSpecification : ModifierOfKind<SpeedModifierSpecification, ModifierKind::Speed>
{
    const PercentageModifierValue* SpeedBoostPercentage = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(SpeedBoostPercentage); }
};
}
