#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"

namespace Tovrask::Bravadon::Simulation
{

struct AttackSpeedModifierSpecification;

void AddStatusEffect(ModifierComponent& modifier, StatusEffects effect); // Adds the effect to the modifier's receiver.

// The base of modifiers that do only one thing at each tick: they give their champion a status effect.
template<class Modifier, StatusEffects Effect>
struct StatusEffectModifierOf : ModifierOf<Modifier>
{
    void OnPreUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        AddStatusEffect(modifier, Effect);
    }
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct StunModifierSpecification : StatusEffectModifierOf<StunModifierSpecification, StatusEffects::Stun>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct RootModifierSpecification : ModifierOf<RootModifierSpecification>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    // An endless modifier is not steady: at every tick, it makes sure that the receiver still cannot move.
    bool IsSteady(const ModifierComponent&) const override { return Lifetime != ModifierLifetime::Endless; }
};

struct FreezeModifierSpecification : StatusEffectModifierOf<FreezeModifierSpecification, StatusEffects::Freeze>
{
    RECORD_TYPE
};

// The receiver flees from the instigator.
struct FearModifierSpecification : StatusEffectModifierOf<FearModifierSpecification, StatusEffects::Fear>
{
    static constexpr AuthorNeeds Needs{.Instigator = Actors::Champions};

    RECORD_TYPE

    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct BlindedModifierSpecification : ModifierOf<BlindedModifierSpecification>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct DisarmModifierSpecification : StatusEffectModifierOf<DisarmModifierSpecification, StatusEffects::Disarm>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        AddDisarmStatusEffect(modifier);
    }

    static void AddDisarmStatusEffect(ModifierComponent& modifier) { AddStatusEffect(modifier, StatusEffects::Disarm); }
};

struct StealthModifierSpecification : ModifierOf<StealthModifierSpecification>
{
    bool Visible = false; // If true, the screen shows this effect.

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct InvulnerableModifierSpecification
    : StatusEffectModifierOf<InvulnerableModifierSpecification, StatusEffects::Invulnerable>
{
    RECORD_TYPE
};

struct TauntEnemyModifierSpecification : ModifierOf<TauntEnemyModifierSpecification>
{
    int32_t Distance = 0; // In tiles.
    bool OnlyRangedEnemies = false;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsApart() const override { return true; }
};

// The modifier's duration starts only when the receiver would have died.
struct UndyingModifierSpecification : ModifierOf<UndyingModifierSpecification>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct HoldMovementModifierSpecification : ModifierOf<HoldMovementModifierSpecification>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct HoldAttackModifier : ModifierOf<HoldAttackModifier>
{
    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct HoldAbilityActivationModifier : ModifierOf<HoldAbilityActivationModifier>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    // An endless modifier must be updated at every tick, so that the receiver's ability stays on cooldown.
    bool IsSteady(const ModifierComponent&) const override { return Lifetime != ModifierLifetime::Endless; }
};

struct HoldEnemyAttacksModifierSpecification : ModifierOf<HoldEnemyAttacksModifierSpecification>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    // An endless modifier is not steady: at every tick, it makes sure that the receiver's attackers stay on cooldown.
    bool IsSteady(const ModifierComponent&) const override { return Lifetime != ModifierLifetime::Endless; }
};

struct StatusEffectImmunityModifierSpecification : ModifierOf<StatusEffectImmunityModifierSpecification>
{
    StatusEffects Effect = StatusEffects::None;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct BlockHealingModifierSpecification : ModifierOf<BlockHealingModifierSpecification>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct DeepWoundsModifierSpecification : ModifierOf<DeepWoundsModifierSpecification>
{
    SingleFix HealingReceivedReductionPercentage;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

struct EnrageModifierSpecification : StatusEffectModifierOf<EnrageModifierSpecification, StatusEffects::Enrage>
{
    static constexpr AuthorNeeds Needs{.Optional = {"AttackSpeedModifierSpecification"}};

    // Must have the same duration as this modifier.
    const Simulation::AttackSpeedModifierSpecification* AttackSpeedModifierSpecification = nullptr;
    bool TriggerActivationEvent = false;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void CreateAttackSpeedModifier(ModifierComponent& modifier, EntityFactory& entityFactory) const;
    void ValidateModifierDurations() const;
};

struct KnockupModifierSpecification : ModifierOf<KnockupModifierSpecification>
{
    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct AuraModifierSpecification : StatusEffectModifierOf<AuraModifierSpecification, StatusEffects::Aura>
{
    RECORD_TYPE
};

}
