#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

struct AngleOfAttackSpecification;
struct PercentageModifierValue;

// The receiver's status is reset before each update. So the update hooks of these modifiers apply their change again
// every time.
struct AccuracyModifierSpecification : ModifierOf<AccuracyModifierSpecification>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct AttackCooldownModifierSpecification : ModifierOf<AttackCooldownModifierSpecification>
{
    SingleFix CooldownGainPercentage;

    RECORD_TYPE

    void OnAfterAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct AttackModifierSpecification : ModifierOf<AttackModifierSpecification>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct AttackSpeedModifierSpecification : ModifierOf<AttackSpeedModifierSpecification>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct CriticalAttackModifierSpecification : ModifierOf<CriticalAttackModifierSpecification>
{
    SingleFix ProbabilityPercentage;
    SingleFix AttackPercentageGain;

    RECORD_TYPE

    void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct CriticalHitDamageBoostModifierSpecification : ModifierOf<CriticalHitDamageBoostModifierSpecification>
{
    const PercentageModifierValue* DamageBoost = nullptr; // Replaces the boost of other modifiers.

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(DamageBoost); }
};

struct CriticalHitModifierSpecification : ModifierOf<CriticalHitModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Optional = {"PercentageGainValue"}};

    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct DamageDealtModifierSpecification : ModifierOf<DamageDealtModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Receiver = Actors::OnBoard};

    bool OnlyAutoAttack = false;
    const PercentageModifierValue* DamageBoostPercentage = nullptr;

    RECORD_TYPE

    void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
};

struct DamageModifierSpecification : ModifierOf<DamageModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Receiver = Actors::OnBoard, .Optional = {"AngleOfDefenseSpecification"}};

    SingleFix DamageTakenReductionPercentage;
    const AngleOfAttackSpecification* AngleOfDefenseSpecification = nullptr; // Null for any angle.
    SingleFix DamageDealtIncreasePercentage;
    bool ImpactOnlyAutoAttack = false;

    RECORD_TYPE

    void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
    void OnBeforeReceivingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override;
};

struct DefenseModifierSpecification : ModifierOf<DefenseModifierSpecification>
{
    const PercentageModifierValue* ValueModifier = nullptr;
    bool UseAbsoluteValue = false; // If false, the value is a percentage.

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(ValueModifier); }
};

struct DodgeModifierSpecification : ModifierOf<DodgeModifierSpecification>
{
    const PercentageModifierValue* PercentageGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }
};

struct DropEnemyDefenseModifierSpecification : ModifierOf<DropEnemyDefenseModifierSpecification>
{
    SingleFix DropEnemyDefenseGainPercentage;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

// Raises a hero's level and attack. A boost of 100 % is one whole level.
struct HeroPowerModifier : ModifierOf<HeroPowerModifier>
{
    static constexpr AuthorNeeds Needs{.Receiver = Actors::Heroes};

    SingleFix LevelBoostPercentage;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsFirst() const override { return true; }
};

struct ManaRegenerationBoostModifierSpecification : ModifierOf<ManaRegenerationBoostModifierSpecification>
{
    const Simulation::PercentageModifierValue* PercentageModifierValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageModifierValue); }
};

struct MaxHealthModifierSpecification : ModifierOf<MaxHealthModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Optional = {"PercentageGainValue"}};

    const PercentageModifierValue* PercentageGainValue = nullptr;
    // If true, health grows in the modifier's first update, not when the modifier is created.
    bool RefillHealthOnFirstUpdate = false;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(PercentageGainValue); }

    void IncreaseMaxHealth(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    Fix GetModifierPercentageGain(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    static void RefillHealth(ModifierComponent& modifier, Fix gain);
};

struct RangeModifierSpecification : ModifierOf<RangeModifierSpecification>
{
    const PercentageModifierValue* AbsoluteGainValue = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(AbsoluteGainValue); }
};

struct SpeedModifierSpecification : ModifierOf<SpeedModifierSpecification>
{
    const PercentageModifierValue* SpeedBoostPercentage = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return IsSteadyGain(SpeedBoostPercentage); }
};

}
