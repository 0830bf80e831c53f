#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"

// Components of things that fly, wait, move around or are carried.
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
    Fix TrajectoryProgression; // from 0 at the launch to 1 at the target; 0 if the projectile follows no target
    Fix TrajectoryDistance;
    FixVec2 TargetPosition;
    BoardTile* CurrentTile = nullptr;
    ChampionComponent* CollidingChampion = nullptr;
    int RicochetCounter = 0;
    int EnemyHitCounter = 0;
    bool HasFixedTargetPosition = false;
    std::vector<ComponentHandle<ChampionComponent>> PastTargets; // champions that a ricochet does not choose again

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

struct ProjectileDelayedDestructionComponent final : ComponentOf<ProjectileDelayedDestructionComponent>
{
    Fix RemainingDelay;

    auto Members() { return std::tie(RemainingDelay); }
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

// A hit that happens after a delay. Its entity also has a DelayComponent.
struct DelayedDamageComponent final : DataComponent
{
    Simulation::DamageHit DamageHit;

    void OnReset() override { DamageHit = {}; }
};

struct DelayComponent final : ComponentOf<DelayComponent>
{
    Fix Delay;

    auto Members() { return std::tie(Delay); }
};

// Marks an entity for deletion. Champions are deleted after the delay. Modifiers ignore the delay.
struct DestroyEntityComponent final : ComponentOf<DestroyEntityComponent>
{
    Fix Delay;

    auto Members() { return std::tie(Delay); }
};

struct LifetimeComponent final : ComponentOf<LifetimeComponent>
{
    Fix RemainingLifetime;

    auto Members() { return std::tie(RemainingLifetime); }
};

struct RotateComponent final : ComponentOf<RotateComponent>
{
    Fix AnglesPerSecond;

    auto Members() { return std::tie(AnglesPerSecond); }
};

enum class ColliderState
{
    OnCreate,
    Update,
};

// Lets a hazard act on the champion that stands on the hazard's tile.
struct TileCollisionComponent final : ComponentOf<TileCollisionComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    ChampionComponent* CollidingChampion = nullptr;
    const CollisionSpecification* Specification = nullptr;
    BoardTile* CurrentTile = nullptr;
    ColliderState State = ColliderState::OnCreate;

    TileCollisionComponent() { onCollisionStayModifiers.reserve(8); }

    void AddCollisionStayModifier(ModifierComponent& modifier) { onCollisionStayModifiers.emplace_back(&modifier); }
    void ResetCollisionStayModifiers(SimulationSystemData& systemData, EntityFactory& entityFactory);

    auto Members() { return std::tie(Instigator, CollidingChampion, CurrentTile, State); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        Specification = nullptr;
        onCollisionStayModifiers.clear();
    }

private:
    // These modifiers last while the champion stays on the tile.
    std::vector<ComponentHandle<ModifierComponent>> onCollisionStayModifiers;
};

// Moves a champion in a straight line until RemainingTime has run out.
struct LerpMovementComponent final : ComponentOf<LerpMovementComponent>
{
    Fix Duration;
    Fix RemainingTime;
    FixVec2 OriginPosition;
    FixVec2 TargetPosition;
    bool ShouldLookAtTarget = false;
    FixVec2 LookAtPosition;
    FixVec2 InitialForward;

    auto Members()
    {
        return std::tie(Duration, RemainingTime, OriginPosition, TargetPosition, ShouldLookAtTarget, LookAtPosition,
            InitialForward);
    }
};

// Added to the champion that throws a hook.
struct HookComponent final : DataComponent
{
    Fix Duration; // how long the current state lasts
    Fix ElapsedTime;
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* Target = nullptr;
    ActiveAbilityComponent* TargetAbility = nullptr;
    HookState State = HookState::Delay;
    BoardTile* TargetTile = nullptr;
    Simulation::Entity ModifierEntity; // the modifier that started the hook; not hashed

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct HeroMovementCustomData final : ComponentOf<HeroMovementCustomData>
{
    bool DispatchedAbilityEndedEvent = false;
    std::vector<BoardTile*> VisitedTiles; // tiles on which the running hero has already created a tile modifier

    HeroMovementCustomData() { VisitedTiles.reserve(64); }
    auto Members() { return std::tie(DispatchedAbilityEndedEvent); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        VisitedTiles.clear();
    }
};

// A hazard on the board.
struct TileModifierUnitComponent final : ComponentOf<TileModifierUnitComponent>
{
    std::string Id;
    const TileModifierUnitSpecification* Specification = nullptr;
    TileCollisionComponent* CollisionComponent = nullptr;
    bool MarkedToDestroy = false;

    auto Members() { return std::tie(Id, CollisionComponent, MarkedToDestroy); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        Specification = nullptr;
    }
};

// Added to hazards that move around.
struct TileModifierMovementComponent final : DataComponent
{
    BoardTile* CurrentTile = nullptr;
    Fix RemainingCooldown; // seconds until the hazard turns towards the enemies again
    const EnemyCentroidTileModifierMovementSpecification* Specification = nullptr;
    TeamComponent* Team = nullptr;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct TileModifierUnitSpawnerComponent final : ComponentOf<TileModifierUnitSpawnerComponent>
{
    BoardTile* MainTile = nullptr;
    std::vector<ComponentHandle<TileModifierUnitComponent>> TileModifiers;
    ModifierActorDataComponent* Instigator = nullptr;

    TileModifierUnitSpawnerComponent() { TileModifiers.reserve(16); }
    auto Members() { return std::tie(MainTile, Instigator); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        TileModifiers.clear();
    }
};

}
