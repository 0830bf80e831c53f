#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Projectiles/IViewDelayedDestruction.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr int ViewsPerFrame = 2; // enough to create the projectiles of two full armies before the intro ends

}

void PooledViewFactory::DestroyView(Host::ISceneObject& view)
{
    auto* delayed = dynamic_cast<Views::IViewDelayedDestruction*>(&view);
    auto* worldObject = dynamic_cast<Host::WorldObject*>(&view);
    if (!delayed || !worldObject)
        return instanceProvider.ReleaseInstance(view);

    // When the entity's view is released, it destroys its children, and this view is one of them. So this view is
    // detached first. SetParent cannot keep the place in the world, so the place is set again.
    const Host::Vector3 position = worldObject->Position();
    const QQuaternion rotation = worldObject->Rotation();
    view.SetParent(nullptr, Host::Placement::KeepLocal);
    worldObject->SetPosition(position);
    worldObject->SetRotation(rotation);

    // The pool outlives this factory. When the battle ends, it also takes back views that are still playing.
    delayed->PlayDelayedDestruction(
        [&pool = instanceProvider](Host::ISceneObject& played) { pool.ReleaseInstance(played); });
}

void PooledViewFactory::Reserve(const std::map<std::string, int>& counts)
{
    toReserve = counts;
    reserving = InNextFrame([this] { ReserveNext(ViewsPerFrame); });
}

// Lets the pool of the first template grow to `count` views. The next frame continues with a higher `count`, so that
// each frame creates only a few views.
void PooledViewFactory::ReserveNext(int count)
{
    if (toReserve.empty())
        return;

    const auto [key, wanted] = *toReserve.begin();
    GrowPool(AssetReference(key), std::min(count, wanted));

    int nextCount = count + ViewsPerFrame;
    if (count >= wanted)
    {
        toReserve.erase(key); // The next frame starts with another template.
        nextCount = ViewsPerFrame;
    }
    reserving = InNextFrame([this, nextCount] { ReserveNext(nextCount); });
}

// The pool creates views only when they are needed. So this function takes `count` views at the same time, and then
// releases all of them.
void PooledViewFactory::GrowPool(const AssetReference& viewTemplate, int count)
{
    std::vector<Host::ISceneObject*> taken;
    for (int i = 0; i < count; ++i)
        if (auto* view = instanceProvider.GetInstance<Host::ISceneObject>(viewTemplate))
            taken.push_back(view);
    for (Host::ISceneObject* view : taken)
        instanceProvider.ReleaseInstance(*view);
}

Host::ISceneObject* PooledViewFactory::EntityViewOf(const Simulation::DataComponent& component) const
{
    return &Need(viewProvider.GetEntityView(component.Entity));
}

}
