#pragma once

#include "Base/Record.h"

namespace Tovrask::AssetBundles
{

struct AssetLocation
{
    std::string guid;
    std::string extension; // extension of the asset's file in the bundle, such as ".svg"
    int32_t bundle = 0;
    STRUCT_TYPE
};

struct AssetBundlePath
{
    int32_t id = 0;
    std::string name; // without folder and extension
    STRUCT_TYPE
};

// Lists the bundle of each asset.
struct AssetBundleCatalog : Record
{
    static constexpr std::string_view FileName = "catalog.json";

    std::vector<AssetLocation> assets;
    std::vector<AssetBundlePath> bundles;
    RECORD_TYPE

    const AssetLocation& GetLocation(std::string_view assetGuid) const;
    const std::string& GetBundleNameForAsset(std::string_view assetGuid) const;
};

struct BundleDependencies
{
    std::string name;
    std::vector<std::string> dependencies; // including indirect ones
    STRUCT_TYPE
};

// Lists the other bundles that each bundle needs. The manifest is in a bundle of its own.
struct AssetBundleManifest : Record
{
    static constexpr std::string_view BundleName = "android";
    static constexpr std::string_view AssetName = "AssetBundleManifest.json";

    std::vector<BundleDependencies> bundles;
    RECORD_TYPE

    const std::vector<std::string>& GetAllDependencies(std::string_view bundleName) const;
};

}
