#pragma once

#include "Base/Errors.h"
#include "Host/Scene/ISceneObject.h"
#include "Tovrask.Bravadon.Simulation/Ecs.h"

#include <vector>

namespace Host
{
class WorldObject;
}

namespace Tovrask::Bravadon::Controllers
{

using ComponentViews = std::vector<Host::ISceneObject*>;

// Makes the views of one kind of component, and takes them back.
class IComponentFactory
{
public:
    virtual ~IComponentFactory() = default;

    // Adds what it creates, so that even what comes before an error is given back.
    virtual void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) = 0;
    virtual void DestroyView(Host::ISceneObject& view) = 0;
};

// Knows what shows the entities of a battle and their components.
class IViewProvider
{
public:
    virtual ~IViewProvider() = default;

    // Null for a component without such a view, also for one that has gone or that somebody else owns by now.
    template<class T>
    T* GetComponentView(const Simulation::DataComponent* component) const
    {
        const ComponentViews* views = component ? TryGetViews(*component) : nullptr;
        if (!views)
            return nullptr;

        for (Host::ISceneObject* view : *views)
            if (T* found = dynamic_cast<T*>(view))
                return found;
        return nullptr;
    }

    // What stands for the entity in the world. Null when it has no place in the battle.
    virtual Host::WorldObject* GetEntityView(const Simulation::Entity& entity) const = 0;

    template<Simulation::Component T>
    void AddViewFactory(std::unique_ptr<IComponentFactory> factory)
    {
        const auto find = [](const Simulation::Entity& entity) -> Simulation::DataComponent*
        { return entity.TryGetComponent<T>(); };
        AddViewFactory(Simulation::ComponentType<T>, find, std::move(factory));
    }

    // Throws when there is none.
    template<Simulation::Component T>
    IComponentFactory& GetViewFactory() const
    {
        return GetViewFactory(Simulation::ComponentType<T>);
    }

protected:
    using ComponentFinder = Simulation::DataComponent* (*)(const Simulation::Entity& entity);

    virtual const ComponentViews* TryGetViews(const Simulation::DataComponent& component) const = 0;
    virtual void AddViewFactory(int type, ComponentFinder find, std::unique_ptr<IComponentFactory> factory) = 0;
    virtual IComponentFactory& GetViewFactory(int type) const = 0;
};

}
