#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"

#include <map>
#include <memory>
#include <string>

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
class ViewTemplate;
}

namespace Tovrask::Pooling
{

// Templates by their references: those that were loaded before, and those that it loads when somebody needs them.
class PrefabProvider
{
public:
    PrefabProvider(); // with loaders of its own
    explicit PrefabProvider(std::unique_ptr<AssetBundles::IAssetLoaderFactory> loaders);
    ~PrefabProvider();

    const AssetBundles::ViewTemplate& GetAsset(const AssetReference& reference);
    void AddPreloadedAsset(const AssetReference& reference, const AssetBundles::ViewTemplate& preloadedAsset);
    void UnloadAll();

private:
    std::unique_ptr<AssetBundles::IAssetLoaderFactory> loaders;
    std::map<std::string, const AssetBundles::ViewTemplate*, std::less<>> loadedAssets; // by key
};

}
