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

// Creates and releases the views of one type of component.
class IComponentFactory
{
public:
    virtual ~IComponentFactory() = default;

    // Adds each view to `createdComponents` immediately. So the view is released even if an error follows.
    virtual void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) = 0;
    virtual void DestroyView(Host::ISceneObject& view) = 0;
};

// Finds the views of a battle's entities and components.
class IViewProvider
{
public:
    virtual ~IViewProvider() = default;

    // Returns null if the component has no view of type T. Also returns null if the component was removed or now
    // belongs to another entity.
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

    // Returns the entity's object in the world, or null if the entity has no position in the battle.
    virtual Host::WorldObject* GetEntityView(const Simulation::Entity& entity) const = 0;

    template<Simulation::Component T>
    void AddViewFactory(std::unique_ptr<IComponentFactory> factory)
    {
        const auto find = [](const Simulation::Entity& entity) -> Simulation::DataComponent*
        { return entity.TryGetComponent<T>(); };
        AddViewFactory(Simulation::ComponentType<T>, find, std::move(factory));
    }

    // Throws if there is no factory for this type.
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
