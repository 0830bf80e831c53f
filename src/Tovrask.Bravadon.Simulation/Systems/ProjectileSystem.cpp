#include "Tovrask.Bravadon.Simulation/Systems/ProjectileSystem.h"

#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// A dead champion may be removed while its last projectile is flying. After that, friends and enemies can no longer be
// distinguished.
bool HasLostShooter(const ProjectileComponent& projectile) { return !Base::Need(projectile.Instigator()).IsValid(); }

}

void ProjectileSystem::Run()
{
    UpdateProjectiles();
    UpdateDelayedDestruction();
}

void ProjectileSystem::UpdateProjectiles()
{
    for (auto [transform, projectile] : projectilesFilter)
    {
        if (HasLostShooter(projectile))
        {
            projectile.Entity.Destroy();
            continue;
        }

        UpdateProjectileCollision(projectile, transform);
        if (projectile.HasValidTarget())
            HitWhenArrived(projectile, transform);
        else if (projectile.ShouldRicochet())
            RicochetProjectile(projectile);
        else if (projectile.Specification->FollowTarget)
            StartProjectileDestruction(projectile);
        // Otherwise, the projectile flies on until it leaves the board.
    }
}

void ProjectileSystem::HitWhenArrived(ProjectileComponent& projectile, const TransformComponent& projectileTransform)
{
    const FixVec2 aim =
        projectile.HasFixedTargetPosition ? projectile.TargetPosition : projectile.CurrentTarget()->Position();
    constexpr Fix SquaredReach = Fix::_0_01; // The projectile hits from a tenth of a unit away.
    if (FixMath::SquaredDistance(aim, projectileTransform.Position) > SquaredReach)
        return;

    entityFactory.CreateProjectileHitEvent(projectile, projectile.CurrentTarget());
    projectile.Specification->OnHit(projectile, simulationData);
    if (!RicochetProjectile(projectile) && projectile.Specification->DestroyOnHit)
        StartProjectileDestruction(projectile);
}

// The projectile collides once in each tile that it enters.
void ProjectileSystem::UpdateProjectileCollision(
    ProjectileComponent& projectile, const TransformComponent& projectileTransform)
{
    BoardTile* tile = simulationData.Board->GetNearestTile(projectileTransform.Position);
    if (!tile || tile == projectile.CurrentTile)
        return;

    projectile.CurrentTile = tile;
    auto* champion = tile->EntityInside.TryGetComponent<ChampionComponent>();
    if (!champion)
        return;

    const ChampionComponent* previous = std::exchange(projectile.CollidingChampion, champion);
    const ProjectileSpecification& specification = *projectile.Specification;
    const bool isEnemy = projectile.Instigator()->AreEnemies(*champion);
    if (isEnemy && champion != previous)
        specification.OnCollideWithEnemy(projectile, simulationData, champion);
    entityFactory.CreateModifiers(projectile.Instigator(), champion,
        isEnemy ? specification.CollisionModifiers : specification.FriendlyCollisionModifiers);
}

// Returns true if the projectile has got a new target. An attempt without a new target also uses up a ricochet.
bool ProjectileSystem::RicochetProjectile(ProjectileComponent& projectile)
{
    if (!projectile.ShouldRicochet())
        return false;

    ++projectile.RicochetCounter;
    ModifierActorDataComponent* instigator = projectile.Instigator();
    ChampionComponent* target =
        projectile.Specification->RicochetToNearest
            ? GetNearestEnemyChampion(world, instigator, projectile.PastTargets)
            : GetRandomEnemyChampion(world, simulationData.Random, instigator->Team, projectile.PastTargets);
    if (target)
        projectile.AssignTarget(target);
    return target != nullptr;
}

void ProjectileSystem::StartProjectileDestruction(ProjectileComponent& projectile)
{
    if (projectile.Specification->DestructionDelay > SingleFix::Zero)
        SetupDelayedDestruction(projectile);
    else
        DestroyProjectile(projectile);
}

void ProjectileSystem::SetupDelayedDestruction(ProjectileComponent& projectile)
{
    const Fix delay = projectile.Specification->DestructionDelay;
    projectile.Entity.AddOrGetComponent<ProjectileDelayedDestructionComponent>().RemainingDelay = delay;
    projectile.Entity.GetComponent<MovementComponent>().Speed = Fix::Zero;
    entityFactory.CreateProjectileStartDestructionDelayEvent(projectile, delay);
}

void ProjectileSystem::UpdateDelayedDestruction()
{
    for (auto [projectile, delayedDestruction] : delayedDestructionProjectiles)
    {
        if (HasLostShooter(projectile))
        {
            projectile.Entity.Destroy();
            continue;
        }

        delayedDestruction.RemainingDelay -= simulationData.FixedDeltaTime;
        if (delayedDestruction.RemainingDelay <= Fix::Zero)
            DestroyProjectile(projectile);
    }
}

void ProjectileSystem::DestroyProjectile(ProjectileComponent& projectile)
{
    projectile.Specification->OnDestroy(projectile, simulationData);
    CreateDestructionModifiers(projectile);
    projectile.Entity.Destroy();
}

void ProjectileSystem::CreateDestructionModifiers(ProjectileComponent& projectile)
{
    if (projectile.ShouldHandleDestruction())
        entityFactory.CreateModifiers(
            projectile.Instigator(), projectile.CurrentTarget(), projectile.Specification->DestructionModifiers);
}

}
