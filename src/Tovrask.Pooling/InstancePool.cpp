#include "Tovrask.Pooling/InstancePool.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

#include <algorithm>

namespace Tovrask::Pooling
{

namespace
{

template<class Instances>
void DestroyFrom(Instances& instances, size_t first)
{
    while (instances.size() > first)
    {
        const auto last = instances.back();
        instances.pop_back();
        if (last)
            last->Destroy();
    }
}

}

InstancePool::InstancePool(const AssetBundles::ViewTemplate& prefab, const PoolSettings& settings)
    : prefab(prefab), settings(settings)
{
    if (settings.poolGrowthBehavior == PoolGrowthBehavior::Prewarm)
        AllocateInstances(static_cast<size_t>(std::max(settings.numberOfInstances, 0)));
}

InstancePool::InstancePool(const AssetBundles::ViewTemplate& prefab) : prefab(prefab)
{
    Host::ISceneObject& first = prefab.Create(nullptr);
    Keep(first);
    const auto poolable = first.Find<IPoolableComponent>();
    keepsInstances = poolable != nullptr;
    settings = poolable ? poolable->Settings() : PoolSettings{.poolGrowthBehavior = PoolGrowthBehavior::OnDemand};
    if (settings.poolGrowthBehavior == PoolGrowthBehavior::Prewarm && settings.numberOfInstances > 1)
        AllocateInstances(static_cast<size_t>(settings.numberOfInstances) - 1); // `first` exists already.
}

Host::ISceneObject* InstancePool::GetInstance()
{
    // Copies may have been destroyed together with their parents.
    std::erase_if(unusedInstances, [](const auto& instance) { return !instance; });
    std::erase_if(activeInstances, [](const auto& instance) { return !instance; });
    if (unusedInstances.empty() && !TryGrow())
        return nullptr;

    Host::ISceneObject& instance = *unusedInstances.back().Get();
    unusedInstances.pop_back();
    instance.SetActive(true);
    activeInstances.push_back(&instance);
    if (const auto poolable = dynamic_cast<IPoolable*>(&instance))
        poolable->OnRecycle();
    return &instance;
}

// Called when all copies are in use. Returns false if the pool must not grow.
bool InstancePool::TryGrow()
{
    const auto overridden = ForceGrowInstancePool ? PoolOverflowBehavior::CanGrow : overriddenOverflow;
    if (overridden == PoolOverflowBehavior::Crash) // In the settings, Crash means the same as CanGrow.
        throw ArgumentOutOfRangeException(
            "prefab", "Couldn't get an instance of " + prefab.Name() + ". Increase the instance pool size.");
    if (overridden.value_or(settings.poolOverflowBehavior) == PoolOverflowBehavior::Ignore)
        return false;

    const bool doublesSize = settings.poolGrowthBehavior == PoolGrowthBehavior::Prewarm;
    AllocateInstances(doublesSize ? std::max<size_t>(activeInstances.size(), 1) : 1);
    return true;
}

bool InstancePool::ReleaseInstance(Host::ISceneObject& instance)
{
    const auto place =
        std::ranges::find_if(activeInstances, [&](const auto& active) { return active.Get() == &instance; });
    if (place == activeInstances.end())
        return false; // The object is not an active copy of this pool.

    activeInstances.erase(place);
    if (const auto poolable = dynamic_cast<IPoolable*>(&instance))
        Guard([&] { poolable->OnRelease(); });
    if (keepsInstances)
        Keep(instance);
    else
        instance.Destroy();
    return true;
}

void InstancePool::ReleaseAll()
{
    while (!activeInstances.empty())
    {
        if (const auto last = activeInstances.back())
            ReleaseInstance(*last.Get());
        else
            activeInstances.pop_back();
    }
}

void InstancePool::Trim()
{
    std::erase_if(unusedInstances, [](const auto& instance) { return !instance; });
    DestroyFrom(unusedInstances, static_cast<size_t>(std::max(settings.numberOfInstances, 0)));
}

void InstancePool::DestroyAll()
{
    DestroyFrom(activeInstances, 0);
    DestroyFrom(unusedInstances, 0);
}

void InstancePool::AllocateInstances(size_t count)
{
    for (size_t i = 0; i < count; ++i)
        Keep(prefab.Create(nullptr));
}

void InstancePool::Keep(Host::ISceneObject& instance)
{
    instance.SetActive(false);
    instance.SetParent(nullptr, Host::Placement::KeepLocal);
    unusedInstances.push_back(&instance);
}

}
