/*
 * Hands out copies of templates from one pool per template. A reference is first turned into a
 * template by the prefab provider, and the template's address then selects the pool, which is
 * created at the first request.
 */
#include "Tovrask.Pooling/InstanceProvider.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Pooling
{

InstanceProvider::InstanceProvider(std::shared_ptr<PrefabProvider> prefabs) : prefabs(std::move(prefabs)) {}

InstanceProvider::~InstanceProvider() = default;

void InstanceProvider::ReleaseInstance(Host::ISceneObject& instance)
{
    // Only the pool in which the copy is active accepts it. An object unknown to all pools is
    // ignored.
    for (auto& [prefab, pool] : pools)
    {
        if (pool.ReleaseInstance(instance))
            return;
    }
}

void InstanceProvider::ReleaseAllInstances()
{
    for (auto& [prefab, pool] : pools)
        pool.ReleaseAll();
}

void InstanceProvider::TrimInstances()
{
    for (auto& [prefab, pool] : pools)
        pool.Trim();
}

void InstanceProvider::DestroyAllInstances()
{
    // Pools keep a reference to their template, so they must go before the templates are unloaded.
    pools.clear();
    prefabs->UnloadAll();
}

void InstanceProvider::ForceGrowInstances(bool force)
{
    isForcedToGrow = force;
    for (auto& [prefab, pool] : pools)
    {
        if (force)
            pool.OverrideOverflowBehaviour(PoolOverflowBehavior::CanGrow);
        else
            pool.ResetDefaultOverflowBehaviour();
    }
}

void InstanceProvider::SetPrefabProvider(std::shared_ptr<PrefabProvider> provider) { prefabs = std::move(provider); }

Host::ISceneObject* InstanceProvider::GetInstance(const AssetReference& reference)
{
    return GetInstance(prefabs->GetAsset(reference));
}

Host::ISceneObject* InstanceProvider::GetInstance(const AssetBundles::ViewTemplate& prefab)
{
    const auto [entry, isNew] = pools.try_emplace(&prefab, prefab);
    InstancePool& pool = entry->second;
    // ForceGrowInstances reaches only the pools that exist when it is called, so later ones catch
    // up here.
    if (isNew && isForcedToGrow)
        pool.OverrideOverflowBehaviour(PoolOverflowBehavior::CanGrow);
    return pool.GetInstance();
}

}
