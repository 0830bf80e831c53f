#pragma once

#include "Tovrask.AssetBundles/AssetBundleCatalog.h"

#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Host
{
class IBundle;
class IBundles;
class ISceneObject;
}

namespace Tovrask::AssetBundles
{

class AssetReference;

// The content that the build has packed beside the program. Bundles stay open once they were needed.
class PackedAssets
{
public:
    PackedAssets(Host::IBundles& bundles, const std::string& folder); // the programs' folder of assets
    ~PackedAssets();

    std::optional<std::string> TryReadObject(const std::string& guid); // the text of an authored object

    Host::ISceneObject& CreateView(const AssetReference& view, Host::ISceneObject* parent);

private:
    Host::IBundle& BundleOf(const std::string& guid);
    Host::IBundle& Open(std::string_view name);

    Host::IBundles& bundles;
    const std::string folder;
    Ref<AssetBundleCatalog> catalog;
    Ref<AssetBundleManifest> manifest;
    std::map<std::string, std::unique_ptr<Host::IBundle>, std::less<>> open; // by name
};

}
