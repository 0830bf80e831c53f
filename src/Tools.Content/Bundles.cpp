#include "Tools.Content/Bundles.h"

#include "Base/Errors.h"
#include "Base/Hash.h"
#include "Base/Json.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/TextFiles.h"
#include "Tovrask.AssetBundles/AssetBundleCatalog.h"

#include <QtCore/QLibraryInfo>
#include <QtCore/QProcess>

#include <filesystem>
#include <map>
#include <set>

namespace Content
{

namespace
{

namespace fs = std::filesystem;
using namespace Tovrask::AssetBundles;

constexpr const char* Extension = ".bundle";

using Bundles = std::map<std::string, std::vector<const Asset*>>;
using Dependencies = std::map<std::string, std::set<std::string>>;

// Adds the dependencies of a bundle, and in turn their own dependencies.
void AddDependencies(const std::string& bundle, const Dependencies& direct, std::set<std::string>& all)
{
    const auto found = direct.find(bundle);
    if (found == direct.end())
        return;
    for (const std::string& needed : found->second)
    {
        if (all.insert(needed).second)
            AddDependencies(needed, direct, all);
    }
}

Dependencies FindDirectDependencies(const std::vector<Asset>& assets)
{
    // A link leads to a file, or to a whole folder of templates. All templates of a folder are in the same bundle.
    std::map<std::string, std::string> bundleOfTarget;
    for (const Asset& asset : assets)
    {
        const std::string bundle = BundleOf(asset);
        bundleOfTarget[asset.path] = bundle;
        bundleOfTarget[FolderOf(asset.path)] = bundle;
    }

    Dependencies direct;
    for (const Asset& asset : assets)
    {
        for (const Link& link : asset.links)
            direct[BundleOf(asset)].insert(bundleOfTarget.at(link.path));
    }
    return direct;
}

std::string ManifestToJson(const std::vector<Asset>& assets, const Bundles& bundles)
{
    const Dependencies direct = FindDirectDependencies(assets);
    AssetBundleManifest manifest;
    for (const auto& [name, content] : bundles)
    {
        std::set<std::string> all;
        AddDependencies(name, direct, all);
        all.erase(name); // Assets also link to assets of their own bundle.
        manifest.bundles.push_back({.name = name, .dependencies = {all.begin(), all.end()}});
    }
    return Base::WriteJson(&manifest, {.memberNames = true});
}

std::string CatalogToJson(const Bundles& bundles)
{
    AssetBundleCatalog catalog;
    for (const auto& [name, assets] : bundles)
    {
        const auto id = static_cast<int32_t>(catalog.bundles.size() + 1);
        catalog.bundles.push_back({.id = id, .name = name});
        for (const Asset* asset : assets)
        {
            const std::string extension = asset->path.substr(asset->guid.size());
            catalog.assets.push_back({.guid = asset->guid, .extension = extension, .bundle = id});
        }
    }
    return Base::WriteJson(&catalog, {.memberNames = true});
}

std::string SumOf(const std::vector<const Asset*>& assets)
{
    std::string all;
    for (const Asset* asset : assets)
    {
        // The sizes show where each path and each text ends. Without them, different assets could have the same sum.
        all += std::to_string(asset->path.size()) + ' ' + asset->path;
        all += std::to_string(asset->text.size()) + ' ' + asset->text;
    }
    return Base::Sha1(all);
}

// Qt's disk cache keeps compiled templates, and uses them as long as the time stamp in the bundle is the same. So the
// time stamp is computed from the content. It changes only when the content changes, and is the same on every machine.
QString TimeStampFor(const std::string& sum)
{
    constexpr unsigned long Year2001 = 1'000'000'000; // in seconds since 1970
    constexpr unsigned long Mask = 0x3fffffff;        // limits the added seconds to 34 years
    const unsigned long startOfSum = std::stoul(sum.substr(0, 8), /*idx=*/nullptr, /*base=*/16);
    return QString::number(Year2001 + (startOfSum & Mask));
}

void RunRcc(const std::string& bundle, const fs::path& list, const fs::path& target, const QString& timeStamp)
{
    QProcess rcc;
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("QT_RCC_SOURCE_DATE_OVERRIDE", timeStamp);
    rcc.setProcessEnvironment(environment);
    rcc.setProcessChannelMode(QProcess::MergedChannels);
    rcc.start(QLibraryInfo::path(QLibraryInfo::LibraryExecutablesPath) + "/rcc",
        {"--binary", "-o", QString::fromStdString(target.string()), QString::fromStdString(list.string())});
    constexpr int NoTimeout = -1;
    if (!rcc.waitForFinished(NoTimeout) || rcc.exitStatus() != QProcess::NormalExit || rcc.exitCode() != 0)
        throw Base::IoException(
            "Cannot pack " + bundle + ": " + (rcc.errorString() + "\n" + rcc.readAll()).toStdString());
}

// Writes the assets to a new folder, and returns the file that lists them for rcc.
fs::path WriteInputOfRcc(const std::vector<const Asset*>& assets, const fs::path& folder)
{
    fs::remove_all(folder);
    std::string list = "<RCC><qresource>\n";
    for (const Asset* asset : assets)
    {
        WriteIfChanged(folder / asset->path, asset->text);
        list += "<file>" + asset->path + "</file>\n";
    }
    const fs::path listFile = folder / "bundle.qrc";
    WriteIfChanged(listFile, list + "</qresource></RCC>\n");
    return listFile;
}

// Does nothing if the assets of this bundle have not changed.
void Pack(const std::string& name, const std::vector<const Asset*>& assets, const std::string& folder,
    const std::string& workFolder)
{
    const fs::path target = fs::path(folder) / AssetBundleManifest::BundleName / (name + Extension);
    const fs::path files = fs::path(workFolder) / name;
    const fs::path sumFile = fs::path(workFolder) / (name + ".sum");
    const std::string sum = SumOf(assets);
    if (fs::exists(target) && fs::exists(sumFile) && ReadFile(sumFile) == sum)
        return;

    const fs::path list = WriteInputOfRcc(assets, files);
    // A running game may still read the old file. So the file is replaced and not overwritten.
    fs::create_directories(target.parent_path());
    const fs::path newTarget = target.string() + ".new";
    RunRcc(name, list, newTarget, TimeStampFor(sum));
    fs::rename(newTarget, target);
    fs::remove_all(files);
    WriteIfChanged(sumFile, sum); // The sum comes last, so that an interrupted run packs this bundle again.
}

void RemoveOldBundles(const Bundles& bundles, const std::string& folder)
{
    for (const auto& entry : fs::directory_iterator(fs::path(folder) / AssetBundleManifest::BundleName))
    {
        if (!bundles.contains(entry.path().stem().string()))
            fs::remove(entry.path());
    }
}

}

void WriteBundles(const std::vector<Asset>& assets, const std::string& folder, const std::string& workFolder)
{
    Bundles bundles;
    for (const Asset& asset : assets)
        bundles[BundleOf(asset)].push_back(&asset);

    // The game finds the manifest by its fixed name. So the catalog is made first and does not list the manifest.
    const std::string catalog = CatalogToJson(bundles);
    const Asset manifest{.path = std::string(AssetBundleManifest::AssetName), .text = ManifestToJson(assets, bundles)};
    bundles[std::string(AssetBundleManifest::BundleName)].push_back(&manifest);

    for (const auto& [name, content] : bundles)
        Pack(name, content, folder, workFolder);
    RemoveOldBundles(bundles, folder);
    WriteIfChanged(fs::path(folder) / AssetBundleCatalog::FileName, catalog);
}

}
