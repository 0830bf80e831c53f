#include "Tools.Content/Asset.h"

#include "Base/Unicode.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/TextFiles.h"

#include <algorithm>
#include <filesystem>
#include <map>

namespace Content
{

namespace
{

constexpr std::string_view SharedScreensBundle = "screens-screensshared";

// Returns a hint if an asset with the same name lies elsewhere. The author probably meant that asset.
std::string SameNameElsewhere(const std::vector<Asset>& assets, const std::string& path)
{
    const std::string name = Base::ToLowerCase(path.substr(path.rfind('/') + 1));
    for (const Asset& asset : assets)
    {
        if (Base::ToLowerCase(asset.path.substr(asset.path.rfind('/') + 1)) == name)
            return " There is " + asset.path + ".";
    }
    return {};
}

void CheckAssetNames(const std::vector<Asset>& assets, Problems& problems)
{
    std::map<std::string, const Asset*> byGuid;
    for (const Asset& asset : assets)
    {
        if (asset.guid.find('.') != std::string::npos)
            problems.Add(asset.file, "A file name must not contain dots, because they lead to objects inside a file.");
        const auto [first, isNew] = byGuid.emplace(asset.guid, &asset);
        if (!isNew)
            problems.Add(asset.file, "The name " + asset.guid + " is already used by " + first->second->file + ".");
    }
}

}

std::vector<Asset> ReadFolder(const std::string& folder, const std::string& prefix, const std::string& ending)
{
    std::vector<Asset> assets;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
    {
        const std::filesystem::path& file = entry.path();
        const bool isAsset = !file.filename().string().starts_with('.') && file.extension() != ".md";
        if (!entry.is_regular_file() || !isAsset || !file.string().ends_with(ending))
            continue;

        std::filesystem::path path = prefix / file.lexically_relative(folder);
        Asset asset{.path = path.generic_string(), .file = file.generic_string(), .text = ReadFile(file)};
        asset.guid = path.replace_extension().generic_string();
        assets.push_back(std::move(asset));
    }
    std::sort(assets.begin(), assets.end(), [](const Asset& a, const Asset& b) { return a.path < b.path; });
    return assets;
}

std::vector<Asset> TakeFolder(std::vector<Asset>& assets, std::string_view folder)
{
    const auto others = std::stable_partition(
        assets.begin(), assets.end(), [&](const Asset& asset) { return !asset.path.starts_with(folder); });
    std::vector<Asset> taken(std::make_move_iterator(others), std::make_move_iterator(assets.end()));
    assets.erase(others, assets.end());
    return taken;
}

std::string FolderOf(const std::string& path) { return path.substr(0, path.rfind('/') + 1); }

std::set<std::string> QuotedNames(const std::string& text, const std::string& start)
{
    std::set<std::string> names;
    for (size_t quote = text.find('"' + start); quote != text.npos; quote = text.find('"' + start, quote + 1))
    {
        const size_t begin = quote + 1;
        names.insert(text.substr(begin, text.find('"', begin) - begin));
    }
    return names;
}

void CheckNamesAndLinks(const std::vector<Asset>& assets, Problems& problems)
{
    CheckAssetNames(assets, problems);

    std::set<std::string> targets; // files and folders, because a template can import a whole folder
    for (const Asset& asset : assets)
    {
        targets.insert(asset.path);
        targets.insert(FolderOf(asset.path));
    }
    for (const Asset& asset : assets)
    {
        for (const Link& link : asset.links)
        {
            if (!targets.contains(link.path))
                problems.Add(asset.file, link.line,
                    "Expected the content to have " + link.path + "." + SameNameElsewhere(assets, link.path));
        }
    }
}

std::string BundleOf(const Asset& asset)
{
    // The first two folders of the path are called kind and family here. For "views/Startup/Startup.qml", they are
    // "views" and "startup".
    const size_t kindEnd = asset.path.find('/');
    if (kindEnd == std::string::npos)
        return "data";

    const std::string kind = asset.path.substr(0, kindEnd);
    const size_t familyEnd = asset.path.find('/', kindEnd + 1);
    std::string family; // empty if the asset is directly in the folder of its kind
    if (familyEnd != std::string::npos)
        family = Base::ToLowerCase(asset.path.substr(kindEnd + 1, familyEnd - kindEnd - 1));

    if (asset.path.ends_with(".json") && kind != "texts")
        return "data"; // All authored objects except texts are in one bundle, because they refer to each other.
    if (kind == "fonts" || asset.path.starts_with("sprites/text/"))
        return "fonts"; // Pictures within texts are used like letters, so they are packed with the fonts.
    if (kind == "texts")
        return asset.guid == "texts/keys" ? "texts" : "texts-" + asset.guid.substr(kindEnd + 1);
    if (kind == "views")
        return family.empty() || family == "shared" ? std::string(SharedScreensBundle) : "screens-" + family;
    if (kind == "sprites" || kind == "sounds")
        return family.empty() ? kind : kind + "-" + family;
    return "data";
}

}
