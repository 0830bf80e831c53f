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

    void Prewarm() override; // Some for everybody who may shoot: some fly while others still hit.

private:
    const AssetReference& GetProjectilePrefabRef(const Simulation::ModifierActorDataComponent& instigator,
        bool isSpecial) const; // Only for champions and heroes.
};

// Lets projectiles fly, hit and end. It runs in battle only.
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
