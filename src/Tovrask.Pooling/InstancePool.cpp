#include "Tovrask.Pooling/InstancePool.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

#include <algorithm>

namespace Tovrask::Pooling
{

namespace
{

// Destroys the last instances until only `remainingCount` instances are left.
template<class Instances>
void DestroyLast(Instances& instances, size_t remainingCount)
{
    while (instances.size() > remainingCount)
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
    // The template's settings can only be read from a copy of the template.
    Host::ISceneObject& first = prefab.Create(nullptr);
    Keep(first);
    const auto poolable = first.Find<IPoolableComponent>();
    keepsInstances = poolable != nullptr;
    settings = poolable ? poolable->Settings() : PoolSettings{.poolGrowthBehavior = PoolGrowthBehavior::OnDemand};

    const int32_t missingCount = settings.numberOfInstances - 1; // `first` exists already.
    if (settings.poolGrowthBehavior == PoolGrowthBehavior::Prewarm && missingCount > 0)
        AllocateInstances(static_cast<size_t>(missingCount));
}

Host::ISceneObject* InstancePool::GetInstance()
{
    // Copies may have been destroyed together with their parents. Their pointers are null now.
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
    const PoolOverflowBehavior behavior = GetOverflowBehavior();
    if (behavior == PoolOverflowBehavior::Crash)
        throw ArgumentOutOfRangeException(
            "prefab", "Couldn't get an instance of " + prefab.Name() + ". Increase the instance pool size.");
    if (behavior == PoolOverflowBehavior::Ignore)
        return false;

    const bool doublesSize = settings.poolGrowthBehavior == PoolGrowthBehavior::Prewarm;
    AllocateInstances(doublesSize ? std::max<size_t>(activeInstances.size(), 1) : 1);
    return true;
}

PoolOverflowBehavior InstancePool::GetOverflowBehavior() const
{
    if (ForceGrowInstancePool)
        return PoolOverflowBehavior::CanGrow;
    if (overriddenOverflow)
        return *overriddenOverflow;

    // In the settings, Crash means the same as CanGrow.
    const bool canGrow = settings.poolOverflowBehavior != PoolOverflowBehavior::Ignore;
    return canGrow ? PoolOverflowBehavior::CanGrow : PoolOverflowBehavior::Ignore;
}

bool InstancePool::ReleaseInstance(Host::ISceneObject& instance)
{
    const auto found =
        std::ranges::find_if(activeInstances, [&](const auto& active) { return active.Get() == &instance; });
    if (found == activeInstances.end())
        return false; // The object is not an active copy of this pool.

    activeInstances.erase(found);
    if (const auto poolable = dynamic_cast<IPoolable*>(&instance))
        Guard([&] { poolable->OnRelease(); }); // After an error, the copy must still be hidden or destroyed.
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
            activeInstances.pop_back(); // The copy was destroyed together with its parent.
    }
}

void InstancePool::Trim()
{
    std::erase_if(unusedInstances, [](const auto& instance) { return !instance; });
    const auto usualCount = static_cast<size_t>(std::max(settings.numberOfInstances, 0));
    DestroyLast(unusedInstances, usualCount);
}

void InstancePool::DestroyAll()
{
    DestroyLast(activeInstances, /*remainingCount=*/0);
    DestroyLast(unusedInstances, /*remainingCount=*/0);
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
