#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

namespace Tovrask::Bravadon::Controllers
{

// Returns the podiums of the heroes. If a podium is null, its hero stays where it is.
class IHeroTransformProvider
{
public:
    virtual ~IHeroTransformProvider() = default;

    virtual const Host::WorldObject* GetPlayerHeroTransform() const = 0;
    virtual const Host::WorldObject* GetEnemyHeroTransform() const = 0;
};

class HeroViewFactory : public PooledViewFactory
{
public:
    using PooledViewFactory::PooledViewFactory;

    void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) override;
    void DestroyView(Host::ISceneObject& view) override;
};

// Keeps both heroes on their podiums in the arena. During a battle, some heroes leave their podium for a while.
class HeroViewSystem : public ViewSystemBase
{
public:
    HeroViewSystem(
        ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider);

    const IHeroTransformProvider* HeroTransformProvider = nullptr; // If null, the heroes stay where they are.

protected:
    void OnRun() override;

private:
    const Host::WorldObject* TryGetStand(const Simulation::HeroComponent& hero) const;
    void Place(const Simulation::HeroComponent& hero);
    void GlideOnBoard(Views::HeroWorldView& view, const Simulation::TransformComponent& target) const;

    const Simulation::Filter<Simulation::HeroComponent> heroes = world.GetFilter<Simulation::HeroComponent>();
};

}
