#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"

namespace Tovrask::Bravadon::Simulation
{
struct AttackSpeedModifierSpecification;

// Modifiers that mainly put a status effect on a champion, for as long as they live.
struct StunModifierSpecification : ModifierOfKind<StunModifierSpecification, ModifierKind::Stun>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct RootModifierSpecification : ModifierOfKind<RootModifierSpecification, ModifierKind::Root>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    // One without an end holds its receiver anew at every tick.
    bool IsSteady(const ModifierComponent&) const override { return Lifetime != ModifierLifetime::Endless; }
};

struct FreezeModifierSpecification : ModifierOfKind<FreezeModifierSpecification, ModifierKind::Freeze>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

// The receiver flees from the instigator.
struct FearModifierSpecification : ModifierOfKind<FearModifierSpecification, ModifierKind::Fear>
{
    RECORD_TYPE

    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct BlindedModifierSpecification : ModifierOfKind<BlindedModifierSpecification, ModifierKind::Blinded>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct DisarmModifierSpecification : ModifierOfKind<DisarmModifierSpecification, ModifierKind::Disarm>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }

    static void AddDisarmStatusEffect(ModifierComponent& modifier);
};

struct StealthModifierSpecification : ModifierOfKind<StealthModifierSpecification, ModifierKind::Stealth>
{
    bool Visible = false; // Whether the battle on screen shows it.

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct InvulnerableModifierSpecification : ModifierOfKind<InvulnerableModifierSpecification, ModifierKind::Invulnerable>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct TauntEnemyModifierSpecification : ModifierOfKind<TauntEnemyModifierSpecification, ModifierKind::TauntEnemy>
{
    int32_t Distance = 0; // In tiles.
    bool OnlyRangedEnemies = false;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsApart() const override { return true; }
};

// Its time runs only from the moment when the receiver would have died.
struct UndyingModifierSpecification : ModifierOfKind<UndyingModifierSpecification, ModifierKind::Undying>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct HoldMovementModifierSpecification : ModifierOfKind<HoldMovementModifierSpecification, ModifierKind::HoldMovement>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct HoldAttackModifier : ModifierOfKind<HoldAttackModifier, ModifierKind::HoldAttack>
{
    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct HoldAbilityActivationModifier
    : ModifierOfKind<HoldAbilityActivationModifier, ModifierKind::HoldAbilityActivation>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    // One without an end holds its receiver anew at every tick.
    bool IsSteady(const ModifierComponent&) const override { return Lifetime != ModifierLifetime::Endless; }
};

struct HoldEnemyAttacksModifierSpecification
    : ModifierOfKind<HoldEnemyAttacksModifierSpecification, ModifierKind::HoldEnemyAttacks>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    // One without an end holds its receiver anew at every tick.
    bool IsSteady(const ModifierComponent&) const override { return Lifetime != ModifierLifetime::Endless; }
};

struct StatusEffectImmunityModifierSpecification
    : ModifierOfKind<StatusEffectImmunityModifierSpecification, ModifierKind::StatusEffectImmunity>
{
    StatusEffects Effect = StatusEffects::None;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct BlockHealingModifierSpecification : ModifierOfKind<BlockHealingModifierSpecification, ModifierKind::BlockHealing>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct DeepWoundsModifierSpecification : ModifierOfKind<DeepWoundsModifierSpecification, ModifierKind::DeepWounds>
{
    SingleFix HealingReceivedReductionPercentage;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct EnrageModifierSpecification : ModifierOfKind<EnrageModifierSpecification, ModifierKind::Enrage>
{
    // Of the same duration.
    const Simulation::AttackSpeedModifierSpecification* AttackSpeedModifierSpecification = nullptr;
    bool TriggerActivationEvent = false;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }

    void CreateAttackSpeedModifier(ModifierComponent& modifier, EntityFactory& entityFactory) const;
    void ValidateModifierDurations() const;
};

struct KnockupModifierSpecification : ModifierOfKind<KnockupModifierSpecification, ModifierKind::Knockup>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct AuraModifierSpecification : ModifierOfKind<AuraModifierSpecification, ModifierKind::Aura>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};
}
