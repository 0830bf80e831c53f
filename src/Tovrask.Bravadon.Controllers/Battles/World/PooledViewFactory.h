#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/IViewProvider.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::Bravadon::Controllers
{

// Takes views from a pool and returns them to it. Some views play a last animation before they return.
class PooledViewFactory : public IComponentFactory
{
public:
    PooledViewFactory(
        Pooling::InstanceProvider& instanceProvider, ViewSystemData& viewSystemData, IViewProvider& viewProvider)
        : instanceProvider(instanceProvider), viewSystemData(viewSystemData), viewProvider(viewProvider)
    {
    }

    void DestroyView(Host::ISceneObject& view) override;

    // Creates views before the battle, because creating them during the battle would take too long.
    virtual void Prewarm() {}

protected:
    // Makes sure that the pool has this many unused views. Missing views are created in the next frames, some in each
    // frame.
    void Reserve(const std::map<std::string, int>& counts); // the number of views for each template's key

    template<class T>
    T& TakeFromPool(const AssetReference& reference, Host::ISceneObject* parent, ComponentViews& createdComponents)
    {
        T& view = Need(instanceProvider.GetInstance<T>(reference));
        createdComponents.push_back(&view);
        if (parent)
            view.SetParent(parent, Host::Placement::KeepLocal);
        return view;
    }

    static Timer InNextFrame(std::function<void()> action) { return MainLoop::After(TimeSpan(), std::move(action)); }

    // Returns the view of the component's entity.
    Host::ISceneObject* EntityViewOf(const Simulation::DataComponent& component) const;

    template<class T>
    const T& Load(const AssetReference& reference) const
    {
        return viewSystemData.AssetLoaderFactory.Load<T>(reference);
    }

    Pooling::InstanceProvider& instanceProvider;
    ViewSystemData& viewSystemData;
    IViewProvider& viewProvider;

private:
    void ReserveNext(int count);
    void GrowPool(const AssetReference& viewTemplate, int count);

    std::map<std::string, int> toReserve;
    Timer reserving;
};

}
