#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
struct AttackSpecification;
struct ExplosiveProjectileSpecification;
struct PercentageModifierValue;
struct ReceiverSpecification;

// For the eye only.
struct ChainAttackModifierSpecification : ModifierOfKind<ChainAttackModifierSpecification, ModifierKind::ChainAttack>
{
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct ReplaceAutoAttackModifier : ModifierOfKind<ReplaceAutoAttackModifier, ModifierKind::ReplaceAutoAttack>
{
    const Simulation::AttackSpecification* AttackSpecification = nullptr;

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// Attacks when it ends; until then the receiver holds its own attack.
struct ChargedAttackModifierSpecification
    : ModifierOfKind<ChargedAttackModifierSpecification, ModifierKind::ChargedAttack>
{
    const Simulation::AttackSpecification* AttackSpecification = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct AttackCounterModifierSpecification
    : ModifierOfKind<AttackCounterModifierSpecification, ModifierKind::AttackCounter>
{
    const ModifierSpecificationBase* ModifierToApply = nullptr;
    const ReceiverSpecification* Receiver = nullptr;
    int32_t AmountOfAttacksToTrigger = 0;

    void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

struct InstantAttackModifierSpecification
    : ModifierOfKind<InstantAttackModifierSpecification, ModifierKind::InstantAttack>
{
    const Simulation::AttackSpecification* AttackSpecification = nullptr;

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// Marks a tile and strikes around it when the modifier ends.
struct TileAttackModifierSpecification : ModifierOfKind<TileAttackModifierSpecification, ModifierKind::TileAttack>
{
    int32_t Range = 0;                                                    // In tiles, around the chosen one.
    const PercentageModifierValue* AttackDamagePercentage = nullptr;      // Of the receiver's attack.
    const PercentageModifierValue* DamageOfMaxHealthPercentage = nullptr; // Of each victim's health.
    bool TargetEmptyTile = false;
    std::vector<const ModifierSpecificationBase*> HitModifiers;

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool AreActorsValid(const ModifierActorDataComponent*, const ModifierActorDataComponent*) const override;
    BoardTile* GetTargetPosition(TeamComponent* targetTeam, SimulationSystemData& systemData) const;
    static BoardTile* GetEmptyTile(TeamComponent* targetTeam, SimulationSystemData& systemData);

    RECORD_TYPE
};

struct ShootExplosiveProjectileModifierSpecification
    : ModifierOfKind<ShootExplosiveProjectileModifierSpecification, ModifierKind::ShootExplosiveProjectile>
{
    const ExplosiveProjectileSpecification* ProjectileSpecification = nullptr;
    SingleFix AttackDamagePercentage;            // Of the shooter's attack.
    std::vector<SingleFix> ProjectileSpawnTimes; // Seconds after the creation.

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void ShootProjectile(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    BoardTile* SelectTargetTile(SimulationSystemData& systemData, ShootExplosiveProjectilesComponent& projectiles,
        const ChampionComponent& champion) const;

    RECORD_TYPE
};
}
