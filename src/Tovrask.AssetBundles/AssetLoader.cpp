#include "Tovrask.AssetBundles/AssetLoader.h"

#include "Base/FrameTime.h"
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
    FirstError errors;
    for (const AssetReference& reference : assetsToLoad)
        TryLoad(reference, errors);
    End(errors);
}

Task<> AssetLoader::LoadAsync()
{
    Begin();
    return LoadOverFrames();
}

void AssetLoader::Cancel()
{
    if (status == AssetLoaderStatus::Loading)
        status = AssetLoaderStatus::Canceled;
}

std::vector<const Shared*> AssetLoader::LoadedAssets() const
{
    std::vector<const Shared*> assets;
    if (status == AssetLoaderStatus::Succeeded)
        for (const AssetReference& reference : assetsToLoad)
            assets.push_back(&FindAsset(reference));
    return assets;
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

Task<> AssetLoader::LoadOverFrames()
{
    FirstError errors;
    for (size_t next = 0; next < assetsToLoad.size();)
    {
        co_await NextFrame();
        if (status == AssetLoaderStatus::Canceled)
        {
            loadedObjects.clear();
            throw CanceledException("The assets are no longer needed.");
        }

        // Loads at least one asset, and more as long as the frame has time.
        do
        {
            TryLoad(assetsToLoad[next], errors);
            ++next;
        } while (next < assetsToLoad.size() && FrameTime::Left().count() > 0);
    }
    End(errors);
}

// If one asset cannot be loaded, the loader still loads the others.
void AssetLoader::TryLoad(const AssetReference& reference, FirstError& errors)
{
    errors.Try([&] { loadedObjects[reference.RuntimeKey()] = BundleResources::Current().LoadAsset(reference); });
}

void AssetLoader::End(FirstError& errors)
{
    status = AssetLoaderStatus::Failed;
    errors.Rethrow(); // If an asset could not be loaded, the status stays Failed.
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
    std::shared_ptr<const Shared>& asset = loadedObjects[reference.RuntimeKey()];
    if (!asset)
        asset = BundleResources::Current().LoadAsset(reference);
    return *asset;
}

}
