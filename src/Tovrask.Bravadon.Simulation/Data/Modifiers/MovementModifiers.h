/*
 * Declares modifiers that move a champion or a hero, or that change which enemy a champion
 * attacks. A specification holds settings only: its callbacks are const, so whatever changes while
 * a modifier runs has to live in the ModifierComponent or in data attached to it. The charge, the
 * knockback, the jump and the hero's run override OnCreate, OnUpdate and OnDestroy, while the
 * teleport, the enemy switch and the plain enemy assignment do their whole work in OnCreate.
 */
#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

// A forward declaration is enough, because this header only stores a pointer to the type.
struct TileModifierUnitSpecification;

// The receiver charges at its enemy.
struct ChargeModifierSpecification : ModifierOf<ChargeModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OverTime, .PassesOn = true};

    // The struct has no destructor that frees these, so whoever fills the list keeps ownership and
    // must keep the specifications alive.
    std::vector<const ModifierSpecificationBase*> EndModifiers;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsApart() const override { return true; }
};

// Pushes the receiver away from the instigator.
struct KnockbackModifierSpecification : ModifierOf<KnockbackModifierSpecification>
{
    // The instigator must be a champion, because both helpers below take it as a
    // ChampionComponent.
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OverTime, .Instigator = Actors::Champions};

    int32_t Range = 0; // In tiles.

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsApart() const override { return true; }

    // The range is a parameter, because a static method cannot read Range. The result is a
    // pointer, so callers must be ready for null.
    static BoardTile* GetTileToMove(SimulationSystemData& systemData, const ChampionComponent& instigator,
        const ChampionComponent& receiver, int32_t range);
    static FixVec2 GetKnockbackDirection(const ChampionComponent& instigator, const ChampionComponent& receiver);
};

// Has no settings: the landing tile is worked out from the champion and the state of the
// simulation.
struct JumpToEnemyModifierSpecification : ModifierOf<JumpToEnemyModifierSpecification>
{
    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsApart() const override { return true; }

    // Returns a reference, unlike GetTileToMove, so it has no way to report that there is no tile.
    static BoardTile& GetTileToJump(SimulationSystemData& systemData, const ChampionComponent& champion);
};

// The instigator appears next to the receiver.
struct TeleportModifierSpecification : ModifierOf<TeleportModifierSpecification>
{
    // One time is enough, because only OnCreate is overridden and nothing is updated or undone
    // later.
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OneTime, .Instigator = Actors::Champions};

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

// The hero runs across the board and leaves hazards behind.
struct HeroMovementModifierSpecification : ModifierOf<HeroMovementModifierSpecification>
{
    // The receiver must be a hero, because the helpers below work on a HeroComponent.
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OverTime, .Receiver = Actors::Heroes};

    SingleFix Speed;
    SingleFix InitialDelay;
    SingleFix EndDelay;     // The modifier ends this many seconds after the hero has left the board.
    SingleFix TileDistance; // Hazards appear on the tiles within this distance of the hero.
    SingleFix TileModifierDuration;
    std::string TileModifierId;
    // The member has the same name as its type, so the type needs its namespace in front. Without
    // it, the name would change its meaning inside the struct.
    const Simulation::TileModifierUnitSpecification* TileModifierUnitSpecification = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
    bool ActsApart() const override { return true; }

    // Static, so it cannot read settings such as EndDelay. What it needs must come from the hero
    // and the custom data.
    static void HandleMovementEnded(
        HeroComponent& hero, HeroMovementCustomData& customData, EntityFactory& entityFactory);
    // Not static, because it needs the tile settings above. It is const, so progress can be kept
    // in customData but not here.
    void CreateTileModifiers(HeroComponent& hero, HeroMovementCustomData& customData, BoardComponent& board,
        EntityFactory& entityFactory) const;
};

// Only OnCreate is overridden, so the enemy is chosen once and not again as champions move.
struct FarthestEnemySwitchModifierSpecification : ModifierOf<FarthestEnemySwitchModifierSpecification>
{
    bool ShouldHaveEmptyTileAround = false;
    bool ExcludeMinions = false; // If true, minions are chosen only if no other enemy can be chosen.

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    // The flag is passed in and is separate from ExcludeMinions, so a caller can search with or
    // without minions. The result may be null.
    ChampionComponent* GetFarthestEnemy(
        const ChampionComponent& toChampion, SimulationSystemData& systemData, bool excludeMinions) const;
};

// The receiver becomes the enemy that the instigator attacks.
struct AssignEnemyModifierSpecification : ModifierOf<AssignEnemyModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OneTime};

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

// The receiver becomes the enemy that the instigator attacks, and the instigator keeps this enemy.
struct AssignLockedTargetModifierSpecification : ModifierOf<AssignLockedTargetModifierSpecification>
{
    // No lifetime is named here, unlike in AssignEnemyModifierSpecification. This modifier also
    // has an end to handle in OnDestroy.
    static constexpr AuthorNeeds Needs{.Instigator = Actors::Champions};

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool AreActorsValid(const ModifierActorDataComponent*, const ModifierActorDataComponent*) const override;
};

}
