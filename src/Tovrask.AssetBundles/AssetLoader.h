#pragma once

#include "Tovrask.AssetBundles/IAssetLoader.h"

#include <map>
#include <string>
#include <vector>

namespace Tovrask::AssetBundles
{

class AssetLoader : public IAssetLoader, public TaskOwner
{
public:
    AssetLoader();
    explicit AssetLoader(const AssetReference& reference);
    ~AssetLoader();

    AssetLoaderStatus Status() const override { return status; }
    void AddAssetReference(const AssetReference& reference) override;
    void Load() override;
    Task<> LoadAsync() override;
    void Cancel() override;
    std::vector<const Shared*> LoadedAssets() const override;

    // For a loader with a single asset. The asset is valid until the loader is destroyed.
    template<class T>
    Task<const T*> LoadAsync()
    {
        if (assetsToLoad.size() > 1)
            throw InvalidOperationException("You should only use this method when loading one asset");

        co_await LoadAsync();
        co_return &GetAsset<T>(assetsToLoad.front());
    }

private:
    const Shared& FindAsset(const AssetReference& reference) const override;

    void Begin();
    Task<> LoadOverFrames();
    void TryLoad(const AssetReference& reference, FirstError& errors);
    void End(FirstError& errors);

    AssetLoaderStatus status = AssetLoaderStatus::Created;
    std::vector<AssetReference> assetsToLoad;
    std::map<std::string, std::shared_ptr<const Shared>> loadedObjects; // by guid
};

class AssetLoaderFactory : public IAssetLoaderFactory
{
public:
    ~AssetLoaderFactory();

    IAssetLoader& NewLoader() override;
    void Dispose() override;

private:
    const Shared& LoadAsset(const AssetReference& reference) override;

    std::vector<std::unique_ptr<AssetLoader>> loaders;
    std::map<std::string, std::shared_ptr<const Shared>> loadedObjects; // by guid
};

}
