#include "Tovrask.AssetBundles/AssetLoader.h"

#include "Tovrask.AssetBundles/BundleResources.h"

namespace Tovrask::AssetBundles
{

AssetLoader::AssetLoader() = default;

AssetLoader::AssetLoader(const AssetReference& reference) { AddAssetReference(reference); }

AssetLoader::~AssetLoader() { EndTasks(); }

void AssetLoader::AddAssetReference(const AssetReference& reference)
{
    if (!reference.RuntimeKeyIsValid())
        throw ArgumentException("Asset reference not set");
    if (std::ranges::find(assetsToLoad, reference) != assetsToLoad.end())
        return;
    if (status != AssetLoaderStatus::Created && status != AssetLoaderStatus::ReadyToLoad)
        throw NotSupportedException("It is not possible to add assets after the operation has started!");

    status = AssetLoaderStatus::ReadyToLoad;
    assetsToLoad.push_back(reference);
}

void AssetLoader::Load()
{
    Begin();
    LoadAll();
}

Task<> AssetLoader::LoadAsync()
{
    Begin();
    return LoadSoon();
}

void AssetLoader::Cancel()
{
    if (status == AssetLoaderStatus::Loading)
        status = AssetLoaderStatus::Canceled;
}

const Shared& AssetLoader::FindAsset(const AssetReference& reference) const
{
    if (status != AssetLoaderStatus::Succeeded && status != AssetLoaderStatus::Failed)
        throw InvalidOperationException("Loading operation is not done yet.");

    const auto asset = loadedObjects.find(reference.RuntimeKey());
    if (asset == loadedObjects.end())
        throw ArgumentOutOfRangeException("Asset " + reference.ToString() + " is not part of the loader.");
    return *asset->second;
}

void AssetLoader::Begin()
{
    if (status == AssetLoaderStatus::Created)
        throw NotSupportedException("Loading Addressable Loader without assets is not supported!");
    if (status != AssetLoaderStatus::ReadyToLoad)
        throw NotSupportedException("Loading Addressable Loader more than once is not supported!");

    status = AssetLoaderStatus::Loading;
}

Task<> AssetLoader::LoadSoon()
{
    co_await Delay(TimeSpan());
    if (status == AssetLoaderStatus::Canceled)
        throw CanceledException("The assets are not wanted any more.");
    LoadAll();
}

// Takes what it can get, for whoever can do without the rest.
void AssetLoader::LoadAll()
{
    FirstError errors;
    for (const AssetReference& reference : assetsToLoad)
        errors.Try([&] { loadedObjects[reference.RuntimeKey()] = BundleResources::Current().LoadAsset(reference); });

    status = AssetLoaderStatus::Failed;
    errors.Rethrow();
    status = AssetLoaderStatus::Succeeded;
    OnComplete.Raise(*this);
}

AssetLoaderFactory::~AssetLoaderFactory() = default;

IAssetLoader& AssetLoaderFactory::NewLoader() { return *loaders.emplace_back(std::make_unique<AssetLoader>()); }

void AssetLoaderFactory::Dispose()
{
    loaders.clear();
    loadedObjects.clear();
}

const Shared& AssetLoaderFactory::LoadAsset(const AssetReference& reference)
{
    std::shared_ptr<const Shared>& known = loadedObjects[reference.RuntimeKey()];
    if (!known)
        known = BundleResources::Current().LoadAsset(reference);
    return *known;
}

}
