#include "Tovrask.AssetBundles/AssetBundleCatalog.h"

namespace Tovrask::AssetBundles
{

namespace
{

// Also returns null if two entries have this key, because it would be unclear which bundle to open.
template<class Entry, class Key>
const Entry* TryGetSingle(const std::vector<Entry>& entries, Key Entry::*key, const auto& wanted)
{
    const Entry* found = nullptr;
    for (const Entry& entry : entries)
    {
        if (entry.*key != wanted)
            continue;
        if (found)
            return nullptr;
        found = &entry;
    }
    return found;
}

}

STRUCT(AssetLocation, FIELD(guid, "guid"), FIELD(extension, "extension"), FIELD(bundle, "bundle"))
STRUCT(AssetBundlePath, FIELD(id, "id"), FIELD(name, "name"))
RECORD(AssetBundleCatalog, Record, FIELD(assets, "assets"), FIELD(bundles, "bundles"))

STRUCT(BundleDependencies, FIELD(name, "name"), FIELD(dependencies, "dependencies"))
RECORD(AssetBundleManifest, Record, FIELD(bundles, "bundles"))

const AssetLocation& AssetBundleCatalog::GetLocation(std::string_view assetGuid) const
{
    if (assetGuid.empty())
        throw ArgumentNullException("assetGuid");

    const AssetLocation* asset = TryGetSingle(assets, &AssetLocation::guid, assetGuid);
    if (!asset)
        throw ArgumentException("Invalid to find asset with guid: " + std::string(assetGuid));
    return *asset;
}

const std::string& AssetBundleCatalog::GetBundleNameForAsset(std::string_view assetGuid) const
{
    const AssetBundlePath* bundle = TryGetSingle(bundles, &AssetBundlePath::id, GetLocation(assetGuid).bundle);
    if (!bundle)
        throw ArgumentException("Invalid to find bundle for asset with guid: " + std::string(assetGuid));
    return bundle->name;
}

const std::vector<std::string>& AssetBundleManifest::GetAllDependencies(std::string_view bundleName) const
{
    const BundleDependencies* bundle = TryGetSingle(bundles, &BundleDependencies::name, bundleName);
    if (!bundle)
        throw ArgumentException("The manifest has no bundle " + std::string(bundleName) + ".");
    return bundle->dependencies;
}

}
