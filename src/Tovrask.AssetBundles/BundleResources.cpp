#include "Tovrask.AssetBundles/BundleResources.h"

#include "Base/Json.h"
#include "Host/Bundles/IBundle.h"
#include "Host/Files.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::AssetBundles
{

namespace
{

const std::string Folder = "LocalBundles/";
constexpr std::string_view ObjectExtension = ".json";
constexpr std::string_view TemplateExtension = ".qml";
constexpr TimeSpan TimeUntilClosing = TimeSpan::FromMilliseconds(300);

BundleResources* current = nullptr;

const std::string& GetGuid(const AssetReference& reference)
{
    if (!reference.RuntimeKeyIsValid())
        throw ArgumentException("Invalid asset reference");
    return reference.RuntimeKey();
}

struct PackedTemplate final : ViewTemplate
{
    PackedTemplate(Host::IBundle& bundle, std::string path) : bundle(bundle), path(std::move(path)) {}

    const std::string& Name() const override { return path; }
    Host::ISceneObject& Create(Host::ISceneObject* parent) const override { return bundle.Create(path, parent); }
    bool Prepare() const override { return bundle.Prepare(path); }

    Host::IBundle& bundle;
    const std::string path;
};

struct FileInBundle final : PackedFile
{
    FileInBundle(const Host::IBundle& bundle, std::string path) : bundle(bundle), path(std::move(path)) {}

    const std::string& Path() const override { return path; }
    std::string Read() const override { return bundle.Read(path); }

    const Host::IBundle& bundle;
    const std::string path;
};

}

class BundleResources::LoadedBundle
{
public:
    LoadedBundle(std::string name, std::unique_ptr<Host::IBundle> file, std::span<const AssetKind> kinds)
        : name(std::move(name)),
          file(std::move(file)),
          objects(kinds, [this](const std::string& guid) { return TryReadObject(guid); })
    {
    }

    const std::string name;

    AssetStore& Objects() { return objects; }

    const Shared& Load(const AssetLocation& asset)
    {
        if (asset.extension == ObjectExtension)
            return objects.Load(asset.guid);

        std::unique_ptr<const Shared>& templateOrFile = templatesAndFiles[asset.guid];
        if (!templateOrFile)
            templateOrFile = MakeTemplateOrFile(asset);
        return *templateOrFile;
    }

private:
    std::optional<std::string> TryReadObject(const std::string& guid) const
    {
        const std::string path = guid + std::string(ObjectExtension);
        return file->Contains(path) ? std::optional(file->Read(path)) : std::nullopt;
    }

    std::unique_ptr<const Shared> MakeTemplateOrFile(const AssetLocation& asset) const
    {
        std::string path = asset.guid + asset.extension;
        if (asset.extension == TemplateExtension)
            return std::make_unique<PackedTemplate>(*file, std::move(path));
        return std::make_unique<FileInBundle>(*file, std::move(path));
    }

    const std::unique_ptr<Host::IBundle> file;
    AssetStore objects;
    std::map<std::string, std::unique_ptr<const Shared>> templatesAndFiles; // by guid
};

BundleResources::BundleResources(Host::IBundles& bundles, const Host::IFiles& files, std::span<const AssetKind> kinds)
    : bundles(bundles), files(files), kinds(kinds)
{
    if (current)
        throw InvalidOperationException("The content is open already.");

    catalog = ReadJson<AssetBundleCatalog>(files.Read(Folder + std::string(AssetBundleCatalog::FileName)));
    manifest =
        ReadJson<AssetBundleManifest>(OpenFile(AssetBundleManifest::BundleName)->Read(AssetBundleManifest::AssetName));
    current = this;
}

BundleResources::~BundleResources()
{
    EndTasks();
    current = nullptr;
}

BundleResources& BundleResources::Current() { return Need(current); }

std::shared_ptr<const Shared> BundleResources::LoadAsset(const AssetReference& reference)
{
    const std::string& guid = GetGuid(reference);
    if (const auto known = loaded.find(guid); known != loaded.end())
    {
        if (auto asset = known->second.lock())
            return asset;
    }

    Bundles needed = OpenWithDependencies(catalog->GetBundleNameForAsset(guid));
    const Shared& asset = needed.back()->Load(catalog->GetLocation(guid));
    const std::shared_ptr<const Shared> held = Hold(asset, std::move(needed));
    loaded[guid] = held;
    return held;
}

Task<std::shared_ptr<const Shared>> BundleResources::LoadAssetAsync(AssetReference reference)
{
    const std::string& guid = GetGuid(reference);
    const Finally close([this] { CloseUnusedSoon(); }); // If the file is broken, its bundle is closed again.
    const Bundles needed = OpenWithDependencies(catalog->GetBundleNameForAsset(guid));
    AssetStore& objects = needed.back()->Objects();
    // A worker thread parses the file, so that no frame is delayed. LoadAsset then finds the object.
    if (auto parse = objects.TryGetParser(guid))
        objects.Add(co_await RunOnWorker(std::move(parse)));
    co_return LoadAsset(reference);
}

std::vector<AssetInfo> BundleResources::LoadedAssets() const
{
    std::vector<AssetInfo> assets;
    for (const auto& [guid, asset] : loaded)
    {
        if (!asset.expired())
            assets.push_back({guid, catalog->GetBundleNameForAsset(guid)});
    }
    return assets;
}

std::vector<std::string> BundleResources::LoadedBundles() const
{
    std::vector<std::string> names;
    for (const auto& bundle : open)
        names.push_back(bundle->name);
    return names;
}

// Returns a pointer to the asset. The bundles stay open until the last copy of this pointer is destroyed.
std::shared_ptr<const Shared> BundleResources::Hold(const Shared& asset, Bundles needed)
{
    return {&asset, [this, needed = std::move(needed)](const Shared*) mutable
        {
            // The weak pointer in `loaded` keeps this function alive, so the function must release the bundles itself.
            needed.clear();
            CloseUnusedSoon();
        }};
}

// Returns the bundle's dependencies, and the bundle itself as the last one.
BundleResources::Bundles BundleResources::OpenWithDependencies(const std::string& name)
{
    const auto bundle = Open(name); // also opens the dependencies
    Bundles all;
    for (const std::string& dependency : manifest->GetAllDependencies(name))
        all.push_back(Open(dependency)); // This bundle is already open.
    all.push_back(bundle);
    return all;
}

// Opens the dependencies of a bundle, and then the bundle itself. Bundles may depend on each other, so the bundles that
// are already `waiting` for their dependencies are skipped.
std::shared_ptr<BundleResources::LoadedBundle> BundleResources::Open(
    const std::string& name, std::vector<std::string> waiting)
{
    if (const auto known = std::ranges::find(open, name, &LoadedBundle::name); known != open.end())
        return *known;

    CloseUnusedSoon(); // If the asset is missing, the bundle is closed again.
    waiting.push_back(name);
    for (const std::string& needed : manifest->GetAllDependencies(name))
        if (std::ranges::find(waiting, needed) == waiting.end())
            Open(needed, waiting);
    return open.emplace_back(std::make_shared<LoadedBundle>(name, OpenFile(name), kinds));
}

std::unique_ptr<Host::IBundle> BundleResources::OpenFile(std::string_view name)
{
    return bundles.Open(
        files.FullPath(Folder + std::string(AssetBundleManifest::BundleName) + "/" + std::string(name) + ".bundle"));
}

// Unused bundles are closed only after a short time. Closing a bundle may also delete the remaining items of closed
// screens. If this happened at once, it would delay the next screen, and it could delete a button whose click is still
// being handled. The next screen may also need the same bundle.
void BundleResources::CloseUnusedSoon()
{
    if (std::exchange(willClose, true))
        return;

    closing = MainLoop::After(TimeUntilClosing,
        [this]
        {
            willClose = false;
            // Closing a bundle may delete items that use later bundles. So each unused bundle is closed before the next
            // bundle is checked.
            for (std::shared_ptr<LoadedBundle>& bundle : open)
                if (bundle.use_count() == 1) // Nothing but this list refers to the bundle.
                    bundle.reset();
            std::erase(open, nullptr);
        });
}

}
