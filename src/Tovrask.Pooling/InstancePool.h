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

// Copies of one template. Those not in use wait, switched off, for the next time.
// Copies may also end with whatever they lie below; the pool then forgets them.
class InstancePool
{
public:
    InstancePool(const AssetBundles::ViewTemplate& prefab, const PoolSettings& settings);

    // What the template itself says. Without a word about pooling its copies are destroyed after use.
    explicit InstancePool(const AssetBundles::ViewTemplate& prefab);

    static inline bool ForceGrowInstancePool = false; // For developers: all of them, whatever else is said.

    ~InstancePool() { DestroyAll(); }
    InstancePool(const InstancePool&) = delete;
    InstancePool& operator=(const InstancePool&) = delete;

    void OverrideOverflowBehaviour(PoolOverflowBehavior behavior) { overriddenOverflow = behavior; }
    void ResetDefaultOverflowBehaviour() { overriddenOverflow.reset(); }

    Host::ISceneObject* GetInstance();                  // Null when none is left and the pool must not grow.
    bool ReleaseInstance(Host::ISceneObject& instance); // False when it is not one of those handed out.
    void ReleaseAll();

    void Trim(); // Destroys unused copies that are more than the settings ask for.
    void DestroyAll();

    size_t ActiveInstanceCount() const { return activeInstances.size(); }

private:
    using Instances = std::vector<Host::ScenePointer<>>;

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
