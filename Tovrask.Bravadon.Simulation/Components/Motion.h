#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"

// Things that fly, wait, roam or are carried.
namespace Tovrask::Bravadon::Simulation
{

struct CollisionSpecification;
struct EnemyCentroidTileModifierMovementSpecification;
struct ProjectileSpecification;
struct TileModifierUnitSpecification;

struct ProjectileComponent final : DataComponent
{
    const ProjectileSpecification* Specification = nullptr;
    Simulation::DamageHit DamageHit;
    Fix TrajectoryProgression; // From 0 at the launch to 1 at the target, when it follows one.
    Fix TrajectoryDistance;
    FixVec2 TargetPosition;
    BoardTile* CurrentTile = nullptr;
    ChampionComponent* CollidingChampion = nullptr;
    int RicochetCounter = 0;
    int EnemyHitCounter = 0;
    bool HasFixedTargetPosition = false;
    std::vector<ComponentHandle<ChampionComponent>> PastTargets; // A ricochet does not choose them again.

    ProjectileComponent() { PastTargets.reserve(4); }

    ModifierActorDataComponent* Instigator() const { return DamageHit.Damage.Instigator; }
    ChampionComponent* CurrentTarget() const { return DamageHit.Damage.Target; }
    bool ShouldHandleEnemyCollision() const;
    bool ShouldHandleFriendlyCollision() const;
    bool ShouldHandleDestruction() const;
    bool ShouldRicochet() const;
    bool HasValidTarget() const;
    void AssignTarget(ChampionComponent* target);

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct ProjectileDelayedDestructionComponent final : DataComponent
{
    Fix RemainingDelay;

    void OnReset() override { RemainingDelay = Fix::Zero; }
    int32_t GetVerificationHash() const override;
};

struct ShootExplosiveProjectilesComponent final : DataComponent
{
    int CurrentProjectileIndex = 0;
    Fix ElapsedTime;
    std::vector<BoardTile*> PotentialTiles;
    std::vector<SingleFix> ProjectileSpawnTimes;

    ShootExplosiveProjectilesComponent();
    void OnReset() override;
};

// A hit that waits for its delay, next to a DelayComponent.
struct DelayedDamageComponent final : DataComponent
{
    Simulation::DamageHit DamageHit;

    void OnReset() override { DamageHit = {}; }
};

struct DelayComponent final : DataComponent
{
    Fix Delay;

    void OnReset() override { Delay = Fix::Zero; }
    int32_t GetVerificationHash() const override;
};

// Champions go when the delay has run out, modifiers at once.
struct DestroyEntityComponent final : DataComponent
{
    Fix Delay;

    void OnReset() override { Delay = Fix::Zero; }
    int32_t GetVerificationHash() const override;
};

struct LifetimeComponent final : DataComponent
{
    Fix RemainingLifetime;

    void OnReset() override { RemainingLifetime = Fix::Zero; }
    int32_t GetVerificationHash() const override;
};

struct RotateComponent final : DataComponent
{
    Fix AnglesPerSecond;

    void OnReset() override { AnglesPerSecond = Fix::Zero; }
    int32_t GetVerificationHash() const override;
};

enum class ColliderState
{
    OnCreate,
    Update,
};

// Acts on the champion that stands on its tile.
struct TileCollisionComponent final : DataComponent
{
    ModifierActorDataComponent* Instigator = nullptr;
    ChampionComponent* CollidingChampion = nullptr;
    const CollisionSpecification* Specification = nullptr;
    BoardTile* CurrentTile = nullptr;
    ColliderState State = ColliderState::OnCreate;

    TileCollisionComponent() { onCollisionStayModifiers.reserve(8); }

    void AddCollisionStayModifier(ModifierComponent& modifier) { onCollisionStayModifiers.emplace_back(&modifier); }
    void ResetCollisionStayModifiers(SimulationSystemData& systemData, EntityFactory& entityFactory);

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    std::vector<ComponentHandle<ModifierComponent>> onCollisionStayModifiers; // They last while the champion stays.
};

// Carries a champion in a straight line. It stays on the champion and does nothing once its time is over.
struct LerpMovementComponent final : DataComponent
{
    Fix Duration;
    Fix RemainingTime;
    FixVec2 OriginPosition;
    FixVec2 TargetPosition;
    bool ShouldLookAtTarget = false;
    FixVec2 LookAtPosition;
    FixVec2 InitialForward;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// On the champion that throws the hook.
struct HookComponent final : DataComponent
{
    Fix Duration; // Of the current state.
    Fix ElapsedTime;
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* Target = nullptr;
    ActiveAbilityComponent* TargetAbility = nullptr;
    HookState State = HookState::Delay;
    BoardTile* TargetTile = nullptr;
    Simulation::Entity ModifierEntity; // Not hashed: of the modifier that it belongs to.

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct HeroMovementCustomData final : DataComponent
{
    bool DispatchedAbilityEndedEvent = false;
    std::vector<BoardTile*> VisitedTiles; // Each gets one tile modifier for each run.

    HeroMovementCustomData() { VisitedTiles.reserve(64); }
    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// A hazard on the board.
struct TileModifierUnitComponent final : DataComponent
{
    std::string Id;
    const TileModifierUnitSpecification* Specification = nullptr;
    TileCollisionComponent* CollisionComponent = nullptr;
    bool MarkedToDestroy = false;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// On hazards that roam.
struct TileModifierMovementComponent final : DataComponent
{
    BoardTile* CurrentTile = nullptr;
    Fix RemainingCooldown; // Seconds until it aims again.
    const EnemyCentroidTileModifierMovementSpecification* Specification = nullptr;
    TeamComponent* Team = nullptr;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct TileModifierUnitSpawnerComponent final : DataComponent
{
    BoardTile* MainTile = nullptr;
    std::vector<ComponentHandle<TileModifierUnitComponent>> TileModifiers;
    ModifierActorDataComponent* Instigator = nullptr;

    TileModifierUnitSpawnerComponent() { TileModifiers.reserve(16); }
    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

}
