#include "Tovrask.Bravadon.Simulation/Components/Motion.h"

#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{

bool ProjectileComponent::ShouldHandleEnemyCollision() const { return !Specification->CollisionModifiers.empty(); }

bool ProjectileComponent::ShouldHandleFriendlyCollision() const
{
    return !Specification->FriendlyCollisionModifiers.empty();
}

bool ProjectileComponent::ShouldHandleDestruction() const
{
    return !Specification->DestructionModifiers.empty() && CurrentTarget();
}

bool ProjectileComponent::ShouldRicochet() const { return RicochetCounter < Specification->RicochetAmount; }

bool ProjectileComponent::HasValidTarget() const
{
    return HasFixedTargetPosition || (CurrentTarget() && !CurrentTarget()->IsDead());
}

void ProjectileComponent::AssignTarget(ChampionComponent* target)
{
    PastTargets.emplace_back(target);
    DamageHit.Damage.Target = target;
}

void ProjectileComponent::OnReset()
{
    CurrentTile = nullptr;
    TargetPosition = FixVec2::Zero;
    DamageHit = {};
    PastTargets.clear();
    TrajectoryDistance = TrajectoryProgression = Fix::Zero;
    RicochetCounter = EnemyHitCounter = 0;
    CollidingChampion = nullptr;
    HasFixedTargetPosition = false;
}

int32_t ProjectileComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), TrajectoryProgression, TrajectoryDistance, TargetPosition,
        CurrentTile, CollidingChampion, RicochetCounter, EnemyHitCounter, HasFixedTargetPosition, Instigator(),
        CurrentTarget(), ShouldHandleEnemyCollision(), ShouldHandleFriendlyCollision(), ShouldHandleDestruction(),
        ShouldRicochet(), HasValidTarget());
}

int32_t ProjectileDelayedDestructionComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), RemainingDelay);
}

ShootExplosiveProjectilesComponent::ShootExplosiveProjectilesComponent()
{
    PotentialTiles.reserve(8);
    ProjectileSpawnTimes.reserve(8);
}

void ShootExplosiveProjectilesComponent::OnReset()
{
    CurrentProjectileIndex = 0;
    ElapsedTime = Fix::Zero;
    PotentialTiles.clear();
    ProjectileSpawnTimes.clear();
}

int32_t DelayComponent::GetVerificationHash() const { return HashWith(DataComponent::GetVerificationHash(), Delay); }

int32_t DestroyEntityComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Delay);
}

int32_t LifetimeComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), RemainingLifetime);
}

int32_t RotateComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), AnglesPerSecond);
}

void TileCollisionComponent::ResetCollisionStayModifiers(SimulationSystemData& systemData, EntityFactory& entityFactory)
{
    // By index: the end of a modifier can lead back here and empty the list.
    for (size_t i = 0; i < onCollisionStayModifiers.size(); ++i)
    {
        ModifierComponent* modifier = onCollisionStayModifiers[i].TryGet();
        if (modifier && modifier->IsAlive())
            modifier->Destroy(systemData, entityFactory);
    }
    onCollisionStayModifiers.clear();
}

void TileCollisionComponent::OnReset()
{
    State = ColliderState::OnCreate;
    Instigator = nullptr;
    CollidingChampion = nullptr;
    Specification = nullptr;
    CurrentTile = nullptr;
    onCollisionStayModifiers.clear();
}

int32_t TileCollisionComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Instigator, CollidingChampion, CurrentTile, State);
}

void LerpMovementComponent::OnReset()
{
    Duration = RemainingTime = Fix::Zero;
    OriginPosition = TargetPosition = LookAtPosition = InitialForward = FixVec2::Zero;
    ShouldLookAtTarget = false;
}

int32_t LerpMovementComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Duration, RemainingTime, OriginPosition, TargetPosition,
        ShouldLookAtTarget, LookAtPosition, InitialForward);
}

void HookComponent::OnReset()
{
    Duration = ElapsedTime = Fix::Zero;
    Target = nullptr;
    TargetAbility = nullptr;
    TargetTile = nullptr;
    ModifierEntity = {};
    State = HookState::Delay;
}

int32_t HookComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Duration, ElapsedTime, Instigator, Target, TargetAbility,
        State, TargetTile);
}

void HeroMovementCustomData::OnReset()
{
    DispatchedAbilityEndedEvent = false;
    VisitedTiles.clear();
}

int32_t HeroMovementCustomData::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), DispatchedAbilityEndedEvent);
}

void TileModifierUnitComponent::OnReset()
{
    MarkedToDestroy = false;
    Id.clear();
    Specification = nullptr;
    CollisionComponent = nullptr;
}

int32_t TileModifierUnitComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Id, CollisionComponent, MarkedToDestroy);
}

void TileModifierMovementComponent::OnReset()
{
    CurrentTile = nullptr;
    RemainingCooldown = Fix::Zero;
    Specification = nullptr;
}

int32_t TileModifierMovementComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), CurrentTile, RemainingCooldown, Team);
}

void TileModifierUnitSpawnerComponent::OnReset()
{
    MainTile = nullptr;
    Instigator = nullptr;
    TileModifiers.clear();
}

int32_t TileModifierUnitSpawnerComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), MainTile, Instigator);
}

}
