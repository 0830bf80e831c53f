#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"

namespace Tovrask::Bravadon::Simulation
{
struct AttackSpeedModifierSpecification;

// Modifiers that mainly put a status effect on a champion, for as long as they live.
struct StunModifierSpecification : ModifierOfKind<StunModifierSpecification, ModifierKind::Stun>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct RootModifierSpecification : ModifierOfKind<RootModifierSpecification, ModifierKind::Root>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct FreezeModifierSpecification : ModifierOfKind<FreezeModifierSpecification, ModifierKind::Freeze>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// The receiver flees from the instigator.
struct FearModifierSpecification : ModifierOfKind<FearModifierSpecification, ModifierKind::Fear>
{
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct BlindedModifierSpecification : ModifierOfKind<BlindedModifierSpecification, ModifierKind::Blinded>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct DisarmModifierSpecification : ModifierOfKind<DisarmModifierSpecification, ModifierKind::Disarm>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    static void AddDisarmStatusEffect(ModifierComponent& modifierComponent);

    RECORD_TYPE
};

struct StealthModifierSpecification : ModifierOfKind<StealthModifierSpecification, ModifierKind::Stealth>
{
    bool Visible = false; // Whether the battle on screen shows it.

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct InvulnerableModifierSpecification : ModifierOfKind<InvulnerableModifierSpecification, ModifierKind::Invulnerable>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct TauntEnemyModifierSpecification : ModifierOfKind<TauntEnemyModifierSpecification, ModifierKind::TauntEnemy>
{
    int32_t Distance = 0; // In tiles.
    bool OnlyRangedEnemies = false;

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// Its time runs only from the moment when the receiver would have died.
struct UndyingModifierSpecification : ModifierOfKind<UndyingModifierSpecification, ModifierKind::Undying>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct HoldMovementModifierSpecification : ModifierOfKind<HoldMovementModifierSpecification, ModifierKind::HoldMovement>
{
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct HoldAttackModifier : ModifierOfKind<HoldAttackModifier, ModifierKind::HoldAttack>
{
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct HoldAbilityActivationModifier
    : ModifierOfKind<HoldAbilityActivationModifier, ModifierKind::HoldAbilityActivation>
{
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct HoldEnemyAttacksModifierSpecification
    : ModifierOfKind<HoldEnemyAttacksModifierSpecification, ModifierKind::HoldEnemyAttacks>
{
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct StatusEffectImmunityModifierSpecification
    : ModifierOfKind<StatusEffectImmunityModifierSpecification, ModifierKind::StatusEffectImmunity>
{
    StatusEffects Effect = StatusEffects::None;

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct BlockHealingModifierSpecification : ModifierOfKind<BlockHealingModifierSpecification, ModifierKind::BlockHealing>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct DeepWoundsModifierSpecification : ModifierOfKind<DeepWoundsModifierSpecification, ModifierKind::DeepWounds>
{
    SingleFix HealingReceivedReductionPercentage;

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct EnrageModifierSpecification : ModifierOfKind<EnrageModifierSpecification, ModifierKind::Enrage>
{
    // Of the same duration.
    const Simulation::AttackSpeedModifierSpecification* AttackSpeedModifierSpecification = nullptr;
    bool TriggerActivationEvent = false;

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void CreateAttackSpeedModifier(ModifierComponent& modifierComponent, EntityFactory& entityFactory) const;
    void ValidateModifierDurations() const;

    RECORD_TYPE
};

struct KnockupModifierSpecification : ModifierOfKind<KnockupModifierSpecification, ModifierKind::Knockup>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct AuraModifierSpecification : ModifierOfKind<AuraModifierSpecification, ModifierKind::Aura>
{
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};
}
