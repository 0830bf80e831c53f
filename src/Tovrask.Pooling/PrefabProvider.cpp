/*
 * Finds templates by the key of their reference and loads each missing one through the loaders.
 * Loaded and preloaded templates share one map of plain pointers, which does not own them.
 */
#include "Tovrask.Pooling/PrefabProvider.h"

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Pooling
{

PrefabProvider::PrefabProvider() : PrefabProvider(std::make_unique<AssetBundles::AssetLoaderFactory>()) {}

PrefabProvider::PrefabProvider(std::unique_ptr<AssetBundles::IAssetLoaderFactory> loaders) : loaders(std::move(loaders))
{
}

PrefabProvider::~PrefabProvider() = default;

const AssetBundles::ViewTemplate& PrefabProvider::GetAsset(const AssetReference& reference)
{
    const auto known = loadedAssets.find(reference.RuntimeKey());
    if (known != loadedAssets.end())
        return *known->second;

    const auto& loaded = loaders->Load<AssetBundles::ViewTemplate>(reference);
    loadedAssets.emplace(reference.RuntimeKey(), &loaded);
    return loaded;
}

void PrefabProvider::AddPreloadedAsset(
    const AssetReference& reference, const AssetBundles::ViewTemplate& preloadedAsset)
{
    // An existing entry is not replaced, so a template must be added before GetAsset loads the
    // same key.
    if (!loadedAssets.emplace(reference.RuntimeKey(), &preloadedAsset).second)
        throw ArgumentException("The template " + reference.ToString() + " is loaded already.", "reference");
}

void PrefabProvider::UnloadAll()
{
    // Preloaded templates are forgotten too. Unless they are added again, GetAsset will load them.
    loadedAssets.clear();
    loaders->Dispose();
}

}
