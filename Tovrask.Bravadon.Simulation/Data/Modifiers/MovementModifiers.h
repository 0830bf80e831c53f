#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{
struct TileModifierUnitSpecification;

// To the receiver's enemy.
struct ChargeModifierSpecification : ModifierOfKind<ChargeModifierSpecification, ModifierKind::Charge>
{
    std::vector<const ModifierSpecificationBase*> EndModifiers;

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// Away from the instigator.
struct KnockbackModifierSpecification : ModifierOfKind<KnockbackModifierSpecification, ModifierKind::Knockback>
{
    int32_t Range = 0; // In tiles.

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    static BoardTile* GetTileToMove(SimulationSystemData& systemData, const ChampionComponent& instigator,
        const ChampionComponent& receiver, SingleFix range);
    static FixVec2 GetKnockbackDirection(const ChampionComponent& instigator, const ChampionComponent& receiver);

    RECORD_TYPE
};

struct JumpToEnemyModifierSpecification : ModifierOfKind<JumpToEnemyModifierSpecification, ModifierKind::JumpToEnemy>
{
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    static BoardTile* GetTileToJump(SimulationSystemData& systemData, const ChampionComponent& champion);

    RECORD_TYPE
};

// The instigator appears next to the receiver.
struct TeleportModifierSpecification : ModifierOfKind<TeleportModifierSpecification, ModifierKind::Teleport>
{
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// The hero runs across the board and leaves tile units behind.
struct HeroMovementModifierSpecification : ModifierOfKind<HeroMovementModifierSpecification, ModifierKind::HeroMovement>
{
    SingleFix Speed;
    SingleFix InitialDelay;
    SingleFix EndDelay;     // Seconds from the moment when the hero has left the board.
    SingleFix TileDistance; // How far around the hero tile units appear.
    SingleFix TileModifierDuration;
    std::string TileModifierId;
    const Simulation::TileModifierUnitSpecification* TileModifierUnitSpecification = nullptr;

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    static void HandleMovementEnded(
        HeroComponent& hero, HeroMovementCustomData& customData, EntityFactory& entityFactory);
    void CreateTileModifiers(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;

    RECORD_TYPE
};

struct FarthestEnemySwitchModifierSpecification
    : ModifierOfKind<FarthestEnemySwitchModifierSpecification, ModifierKind::FarthestEnemySwitch>
{
    bool ShouldHaveEmptyTileAround = false;
    bool ExcludeMinions = false; // Unless only minions are left.

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    ChampionComponent* GetFarthestEnemy(
        const ChampionComponent& toChampion, SimulationSystemData& systemData, bool excludeMinions) const;

    RECORD_TYPE
};

// The receiver becomes the instigator's enemy.
struct AssignEnemyModifierSpecification : ModifierOfKind<AssignEnemyModifierSpecification, ModifierKind::AssignEnemy>
{
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    RECORD_TYPE
};

// The same, and the instigator keeps it.
struct AssignLockedTargetModifierSpecification
    : ModifierOfKind<AssignLockedTargetModifierSpecification, ModifierKind::AssignLockedTarget>
{
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool AreActorsValid(const ModifierActorDataComponent*, const ModifierActorDataComponent*) const override;

    RECORD_TYPE
};
}
