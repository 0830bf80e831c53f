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

void TileCollisionComponent::ResetCollisionStayModifiers(SimulationSystemData& systemData, EntityFactory& entityFactory)
{
    for (const auto& handle : onCollisionStayModifiers)
    {
        ModifierComponent* modifier = handle.TryGet();
        if (modifier && modifier->IsAlive())
            modifier->Destroy(systemData, entityFactory);
    }
    onCollisionStayModifiers.clear();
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

}
