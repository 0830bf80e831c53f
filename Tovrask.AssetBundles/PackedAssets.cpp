#include "Tovrask.AssetBundles/PackedAssets.h"

#include "Base/Json.h"
#include "Host/Bundles/IBundle.h"
#include "Host/DiskFiles.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::AssetBundles
{

PackedAssets::PackedAssets(Host::IBundles& bundles, const std::string& folder)
    : bundles(bundles), folder(folder + "/LocalBundles")
{
    catalog = ReadJson<AssetBundleCatalog>(Host::DiskFiles(this->folder).Read(AssetBundleCatalog::FileName));
    manifest =
        ReadJson<AssetBundleManifest>(Open(AssetBundleManifest::BundleName).Read(AssetBundleManifest::AssetName));
}

PackedAssets::~PackedAssets() = default;

std::optional<std::string> PackedAssets::TryReadObject(const std::string& guid)
{
    Host::IBundle& bundle = BundleOf(guid);
    const std::string path = guid + ".json";
    return bundle.Contains(path) ? std::optional(bundle.Read(path)) : std::nullopt;
}

Host::ISceneObject& PackedAssets::CreateView(const AssetReference& view, Host::ISceneObject* parent)
{
    return BundleOf(view.RuntimeKey()).Create(view.RuntimeKey() + ".qml", parent);
}

Host::IBundle& PackedAssets::BundleOf(const std::string& guid)
{
    const std::string& name = catalog->GetBundleNameForAsset(guid);
    for (const std::string& needed : manifest->GetAllDependencies(name))
        Open(needed);
    return Open(name);
}

Host::IBundle& PackedAssets::Open(std::string_view name)
{
    if (const auto known = open.find(name); known != open.end())
        return *known->second;

    const std::string file = folder + "/" + std::string(AssetBundleManifest::BundleName) + "/" + std::string(name);
    return *open.emplace(name, bundles.Open(file + ".bundle")).first->second;
}

}
