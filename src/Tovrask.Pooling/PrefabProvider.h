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

// Returns templates by their references. A template is loaded when it is first needed, unless it was added with
// AddPreloadedAsset.
class PrefabProvider
{
public:
    PrefabProvider(); // creates its own loaders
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
