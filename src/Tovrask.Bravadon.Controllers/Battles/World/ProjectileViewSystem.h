#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"

namespace Tovrask::Bravadon::Controllers
{

class ProjectileViewFactory : public PooledViewFactory
{
public:
    using PooledViewFactory::PooledViewFactory;

    void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) override;

    // Prepares several projectiles for each shooter, because a new projectile can start while the previous one still
    // shows its hit.
    void Prewarm() override;

private:
    const AssetReference& GetProjectilePrefabRef(const Simulation::ModifierActorDataComponent& instigator,
        bool isSpecial) const; // The instigator must be a champion or a hero.
};

// Shows how projectiles fly, hit and disappear. Only runs during a battle.
class ProjectileViewSystem : public ViewSystemBase
{
public:
    ProjectileViewSystem(
        ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider);

protected:
    void OnRun() override;

private:
    const Simulation::Filter<Simulation::ProjectileComponent> projectiles =
        world.GetFilter<Simulation::ProjectileComponent>();
    const Simulation::Filter<Simulation::ProjectileHitEventComponent> hits =
        world.GetFilter<Simulation::ProjectileHitEventComponent>();
    const Simulation::Filter<Simulation::ProjectileStartDestructionDelayEventComponent> ends =
        world.GetFilter<Simulation::ProjectileStartDestructionDelayEventComponent>();
};

}
