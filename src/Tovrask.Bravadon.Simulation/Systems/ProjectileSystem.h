#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Handles collisions, hits, ricochets and the end of projectiles.
class ProjectileSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void UpdateProjectiles();
    void HitWhenArrived(ProjectileComponent& projectile, const TransformComponent& projectileTransform);
    void UpdateDelayedDestruction();
    void UpdateProjectileCollision(ProjectileComponent& projectile, const TransformComponent& projectileTransform);
    bool RicochetProjectile(ProjectileComponent& projectile);
    void StartProjectileDestruction(ProjectileComponent& projectile);
    void SetupDelayedDestruction(ProjectileComponent& projectile);
    void DestroyProjectile(ProjectileComponent& projectile);
    void CreateDestructionModifiers(ProjectileComponent& projectile);

    Filter<TransformComponent, ProjectileComponent> projectilesFilter =
        world.GetFilter<TransformComponent, ProjectileComponent>(Without<ProjectileDelayedDestructionComponent>);
    Filter<ProjectileComponent, ProjectileDelayedDestructionComponent> delayedDestructionProjectiles =
        world.GetFilter<ProjectileComponent, ProjectileDelayedDestructionComponent>();
};

}
