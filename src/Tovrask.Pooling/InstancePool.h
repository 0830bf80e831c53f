#pragma once

#include "Host/Scene/ISceneObject.h"
#include "Tovrask.Pooling/IPoolable.h"

#include <optional>
#include <vector>

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Pooling
{

// The copies of one template. Unused copies are inactive and wait for their next use.
// A copy may also be destroyed together with its parent. The pool then ignores it.
class InstancePool
{
public:
    InstancePool(const AssetBundles::ViewTemplate& prefab, const PoolSettings& settings);

    // Takes the settings from the template's IPoolableComponent. Without this component, copies are destroyed after
    // use.
    explicit InstancePool(const AssetBundles::ViewTemplate& prefab);

    static inline bool ForceGrowInstancePool = false; // for developers: lets all pools grow, despite their settings

    ~InstancePool() { DestroyAll(); }
    InstancePool(const InstancePool&) = delete;
    InstancePool& operator=(const InstancePool&) = delete;

    void OverrideOverflowBehaviour(PoolOverflowBehavior behavior) { overriddenOverflow = behavior; }
    void ResetDefaultOverflowBehaviour() { overriddenOverflow.reset(); }

    Host::ISceneObject* GetInstance(); // Null if no copy is left and the pool must not grow.
    // Returns false if `instance` is not an active copy of this pool.
    bool ReleaseInstance(Host::ISceneObject& instance);
    void ReleaseAll();

    void Trim(); // Destroys the unused copies beyond the number in the settings.
    void DestroyAll();

    size_t ActiveInstanceCount() const { return activeInstances.size(); }

private:
    using Instances = std::vector<Host::ScenePointer<>>;

    bool TryGrow();
    PoolOverflowBehavior GetOverflowBehavior() const;
    void AllocateInstances(size_t count);
    void Keep(Host::ISceneObject& instance);

    const AssetBundles::ViewTemplate& prefab;
    PoolSettings settings;
    std::optional<PoolOverflowBehavior> overriddenOverflow;
    bool keepsInstances = true;
    Instances activeInstances;
    Instances unusedInstances; // The last one is used next.
};

}
