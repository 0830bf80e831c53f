#pragma once

#include "Base/Collections.h"
#include "Base/Event.h"
#include "Base/Task.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <memory>

namespace Tovrask::AssetBundles
{

enum class AssetLoaderStatus
{
    Created,
    ReadyToLoad, // An asset was added.
    Loading,
    Succeeded,
    Failed,
    Canceled,
};

// Loads some assets together and keeps them until it is destroyed.
//
// An asset is what an AssetReference names: an authored record, a ViewTemplate or a PackedFile.
class IAssetLoader
{
public:
    virtual ~IAssetLoader() = default;

    virtual AssetLoaderStatus Status() const = 0;
    virtual void AddAssetReference(const AssetReference& reference) = 0; // Ignores an asset that was added before.

    virtual void Load() = 0;
    virtual Task<> LoadAsync() = 0; // Tries to load all assets, even if one fails. Throws the first error at the end.
    virtual void Cancel() = 0;
    Event<IAssetLoader&> OnComplete; // raised when all assets are loaded

    // Throws if the asset is not loaded, or is not a T. The asset is valid until the loader is destroyed.
    template<class T>
    const T& GetAsset(const AssetReference& reference) const
    {
        return *As<const T>(&FindAsset(reference));
    }

    virtual std::vector<const Shared*> LoadedAssets() const = 0; // in the order of adding; empty until all are loaded

private:
    virtual const Shared& FindAsset(const AssetReference& reference) const = 0;
};

// Loads assets for one owner, usually a screen.
class IAssetLoaderFactory
{
public:
    virtual ~IAssetLoaderFactory() = default;

    virtual IAssetLoader& NewLoader() = 0;
    virtual void Dispose() = 0; // Ends all loaders and releases all assets. After that, the factory can load others.

    // Keeps the asset until Dispose.
    template<class T>
    const T& Load(const AssetReference& reference)
    {
        return *As<const T>(&LoadAsset(reference));
    }

    // Calls onComplete when the asset is loaded, but never before LoadAsync returns.
    template<class T>
    IAssetLoader& LoadAsync(const AssetReference& reference, std::function<void(IAssetLoader&, const T&)> onComplete)
    {
        IAssetLoader& loader = NewLoader();
        loader.AddAssetReference(reference);
        loader.OnComplete.Add([reference, onComplete = std::move(onComplete)](IAssetLoader& loaded)
            { onComplete(loaded, loaded.GetAsset<T>(reference)); });
        Spawn(loader.LoadAsync());
        return loader;
    }

private:
    virtual const Shared& LoadAsset(const AssetReference& reference) = 0;
};

}
