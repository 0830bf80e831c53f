#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/IViewProvider.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

namespace Tovrask::Bravadon::Controllers
{

// Creates views for everything that has a position in the battle, and releases them when it is removed.
class WorldViewSystem : public Simulation::System, public IViewProvider
{
public:
    explicit WorldViewSystem(Simulation::World& world);
    ~WorldViewSystem() override;

    void Run() override;
    void Destroy() override; // Releases all views.

    Host::WorldObject* GetEntityView(const Simulation::Entity& entity) const override;

private:
    // The memory of a removed component is reused. So a component is identified by its address and its entity together.
    struct ShownComponent
    {
        const Simulation::DataComponent* component = nullptr;
        Simulation::Entity entity;
        ComponentViews views; // incomplete if creating them has failed
        bool isAlive = false; // seen in the current run
    };
    struct Factory
    {
        int type;
        ComponentFinder find;
        std::unique_ptr<IComponentFactory> factory;
        std::vector<ShownComponent> shown;
    };
    struct ShownEntity
    {
        Simulation::Entity entity;
        Host::ScenePointer<Host::WorldObject> view;
        bool isAlive = false;
    };

    const ComponentViews* TryGetViews(const Simulation::DataComponent& component) const override;
    void AddViewFactory(int type, ComponentFinder find, std::unique_ptr<IComponentFactory> factory) override;
    IComponentFactory& GetViewFactory(int type) const override;
    const Factory* FindFactory(int type) const;

    void Show(const Simulation::TransformComponent& transform);
    void Show(Simulation::DataComponent& component, Factory& factory);
    void Release(ShownComponent& shown, Factory& factory);
    Host::WorldObject& TakeEntityView();
    void AddEntityView();
    void KeepEntityView(Host::WorldObject& view);
    void ReleaseEntityView(ShownEntity& shown);
    void ReleaseWhatIsGone();

    const Simulation::Filter<Simulation::TransformComponent> transforms;
    std::vector<Factory> factories;
    std::vector<ShownEntity> entities;
    std::vector<Host::ScenePointer<Host::WorldObject>> unusedEntityViews;
};

}
