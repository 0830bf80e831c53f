#pragma once

#include "Base/MainLoop.h"
#include "Base/Task.h"
#include "Tovrask.AssetBundles/AssetBundleCatalog.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Host
{
class IBundle;
class IBundles;
class IFiles;
}

namespace Tovrask::AssetBundles
{

struct AssetKind;

struct AssetInfo
{
    std::string Guid;
    std::string BundleName;

    friend bool operator==(const AssetInfo&, const AssetInfo&) = default;
};

// The game's content, as the build has packed it. An asset stays loaded while a pointer to it exists. A bundle stays
// open while there are pointers to assets from it, or from a bundle that needs it. Only one BundleResources exists at a
// time.
class BundleResources : public TaskOwner
{
public:
    // `files` is the folder beside the program. `kinds` define how authored objects are read.
    BundleResources(Host::IBundles& bundles, const Host::IFiles& files, std::span<const AssetKind> kinds);
    ~BundleResources(); // All pointers to assets must be destroyed before this object.
    BundleResources(const BundleResources&) = delete;
    BundleResources& operator=(const BundleResources&) = delete;

    static BundleResources& Current(); // Throws if no BundleResources exists.

    // Returns an authored record, a ViewTemplate or a PackedFile. While a pointer to an asset exists, further calls
    // return the same object.
    std::shared_ptr<const Shared> LoadAsset(const AssetReference& reference);

    template<class T>
    std::shared_ptr<const T> LoadAsset(const AssetReference& reference)
    {
        return As<const T>(LoadAsset(reference));
    }

    // Like LoadAsset, but for large records: a worker thread parses the record's own file.
    Task<std::shared_ptr<const Shared>> LoadAssetAsync(AssetReference reference);

    const AssetBundleCatalog& Catalog() const { return *catalog; }
    std::vector<AssetInfo> LoadedAssets() const;    // sorted by guid
    std::vector<std::string> LoadedBundles() const; // in the order of opening

private:
    class LoadedBundle;
    using Bundles = std::vector<std::shared_ptr<LoadedBundle>>;

    std::shared_ptr<const Shared> Hold(const Shared& asset, Bundles needed);
    Bundles OpenWithDependencies(const std::string& name);
    std::shared_ptr<LoadedBundle> Open(const std::string& name, std::vector<std::string> waiting = {});
    std::unique_ptr<Host::IBundle> OpenFile(std::string_view name);
    void CloseUnusedSoon();

    Host::IBundles& bundles;
    const Host::IFiles& files;
    const std::span<const AssetKind> kinds;
    Ref<AssetBundleCatalog> catalog;
    Ref<AssetBundleManifest> manifest;

    Bundles open;                                              // in the order of opening
    std::map<std::string, std::weak_ptr<const Shared>> loaded; // by guid
    bool willClose = false;
    Timer closing;
};

}
