#include "Tovrask.Bravadon.Controllers/Battles/World/WorldViewSystem.h"

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SceneConversion.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::DataComponent;
using Simulation::Entity;
using Simulation::TransformComponent;

namespace
{

// Removes each entry that was not seen since the last sweep, and calls `release` for it. May change the order of the
// other entries.
template<class Shown, class Release>
void Sweep(std::vector<Shown>& all, const Release& release)
{
    for (size_t i = 0; i < all.size();)
    {
        if (all[i].isAlive)
        {
            all[i].isAlive = false; // The next run sets isAlive again if the entry still exists.
            ++i;
            continue;
        }
        release(all[i]);
        std::swap(all[i], all.back());
        all.pop_back();
    }
}

}

WorldViewSystem::WorldViewSystem(Simulation::World& world) : transforms(world.GetFilter<TransformComponent>())
{
    constexpr int UsualCount = 96; // enough for a horde, or for two armies with their minions and projectiles
    entities.reserve(UsualCount);
    for (int i = 0; i < UsualCount; ++i)
        AddEntityView();
}

WorldViewSystem::~WorldViewSystem() { Destroy(); }

void WorldViewSystem::Run()
{
    for (const TransformComponent& transform : transforms)
        Show(transform);
    ReleaseWhatIsGone();
}

void WorldViewSystem::Show(const TransformComponent& transform)
{
    auto shown = std::ranges::find(entities, transform.Entity, &ShownEntity::entity);
    if (shown == entities.end())
    {
        Host::WorldObject& view = TakeEntityView();
        view.SetPosition(ToScene(transform.Position));
        view.SetForward(ToScene(transform.Forward));
        entities.push_back({transform.Entity, &view});
        shown = std::prev(entities.end());
    }
    shown->isAlive = true;

    for (Factory& factory : factories)
        if (DataComponent* component = factory.find(transform.Entity))
            Show(*component, factory);
}

void WorldViewSystem::Show(DataComponent& component, Factory& factory)
{
    const auto found = std::ranges::find(factory.shown, &component, &ShownComponent::component);
    ShownComponent& shown = found == factory.shown.end() ? factory.shown.emplace_back() : *found;
    shown.isAlive = true;
    if (shown.component && shown.entity == component.Entity)
        return; // The component already has its views.

    Release(shown, factory); // The old views may belong to another entity.
    shown.component = &component;
    shown.entity = component.Entity;
    Logic::GuardOnce([&] { factory.factory->CreateView(component, shown.views); });
}

void WorldViewSystem::Release(ShownComponent& shown, Factory& factory)
{
    for (Host::ISceneObject* view : shown.views)
        Logic::GuardOnce([&] { factory.factory->DestroyView(*view); });
    shown.views.clear();
}

// Component views are released first. Otherwise, pooled views would be destroyed together with their parents.
void WorldViewSystem::ReleaseWhatIsGone()
{
    for (Factory& factory : factories)
        Sweep(factory.shown, [&](ShownComponent& shown) { Release(shown, factory); });
    Sweep(entities, [&](ShownEntity& shown) { ReleaseEntityView(shown); });
}

void WorldViewSystem::Destroy()
{
    ReleaseWhatIsGone(); // This releases all views, because `isAlive` is only true during Run.
    for (const auto& view : unusedEntityViews)
        if (view)
            view->Destroy();
    unusedEntityViews.clear();
    factories.clear();
}

Host::WorldObject& WorldViewSystem::TakeEntityView()
{
    if (unusedEntityViews.empty())
        AddEntityView();
    Host::WorldObject& view = *unusedEntityViews.back().Get();
    unusedEntityViews.pop_back();

    // An earlier entity may have changed these properties.
    view.SetWorldScale(1);
    view.setOpacity(1);
    view.setProperty("sortingOffset", 0);
    view.SetActive(true);
    return view;
}

// Adds an unused view. Destroy() deletes all unused views.
void WorldViewSystem::AddEntityView() { KeepEntityView(*new Host::WorldObject()); }

void WorldViewSystem::KeepEntityView(Host::WorldObject& view)
{
    view.SetActive(false);
    view.SetParent(nullptr, Host::Placement::KeepLocal);
    unusedEntityViews.push_back(&view);
}

void WorldViewSystem::ReleaseEntityView(ShownEntity& shown)
{
    Host::WorldObject* view = shown.view.Get();
    if (!view)
        return;

    // Pooled views were released earlier, so this loop does not destroy them.
    for (Host::ISceneObject* child : view->Children())
        child->Destroy();
    KeepEntityView(*view);
}

Host::WorldObject* WorldViewSystem::GetEntityView(const Entity& entity) const
{
    const auto shown = std::ranges::find(entities, entity, &ShownEntity::entity);
    return shown == entities.end() ? nullptr : shown->view.Get();
}

const ComponentViews* WorldViewSystem::TryGetViews(const DataComponent& component) const
{
    const Factory* factory = component.IsValid() ? FindFactory(component.Type()) : nullptr;
    if (!factory)
        return nullptr;

    const auto shown = std::ranges::find(factory->shown, &component, &ShownComponent::component);
    if (shown == factory->shown.end() || shown->entity != component.Entity)
        return nullptr; // The component is new, or the memory of a removed component is used again.
    return &shown->views;
}

void WorldViewSystem::AddViewFactory(int type, ComponentFinder find, std::unique_ptr<IComponentFactory> factory)
{
    if (FindFactory(type))
        throw ArgumentException("This component has a factory already.");

    factories.push_back({type, find, std::move(factory), {}});
}

IComponentFactory& WorldViewSystem::GetViewFactory(int type) const
{
    if (const Factory* factory = FindFactory(type))
        return *factory->factory;

    throw ArgumentException("This component has no factory.");
}

const WorldViewSystem::Factory* WorldViewSystem::FindFactory(int type) const
{
    const auto factory = std::ranges::find(factories, type, &Factory::type);
    return factory == factories.end() ? nullptr : &*factory;
}

}
