#pragma once

#include "Tovrask.Pooling/InstancePool.h"
#include "Tovrask.Pooling/PrefabProvider.h"

#include <map>
#include <memory>

namespace Tovrask::Pooling
{

// Provides copies of templates. Released copies can be used again. The destructor destroys all copies.
class InstanceProvider
{
public:
    explicit InstanceProvider(std::shared_ptr<PrefabProvider> prefabs = std::make_shared<PrefabProvider>());
    ~InstanceProvider();

    // Null if the template's settings allow no more copies.
    template<class T>
    T* GetInstance(const AssetReference& reference)
    {
        return As<T>(GetInstance(reference));
    }

    template<class T>
    T* GetInstance(const AssetBundles::ViewTemplate& prefab)
    {
        return As<T>(GetInstance(prefab));
    }

    void ReleaseInstance(Host::ISceneObject& instance);
    void ReleaseAllInstances();
    void TrimInstances();
    void DestroyAllInstances(); // Also unloads the templates.

    void ForceGrowInstances(bool force); // If true, all pools can grow, whatever the templates' settings say.
    void SetPrefabProvider(std::shared_ptr<PrefabProvider> provider);

private:
    Host::ISceneObject* GetInstance(const AssetReference& reference);
    Host::ISceneObject* GetInstance(const AssetBundles::ViewTemplate& prefab);

    std::shared_ptr<PrefabProvider> prefabs;
    std::map<const AssetBundles::ViewTemplate*, InstancePool> pools;
    bool isForcedToGrow = false;
};

}
