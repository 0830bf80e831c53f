#include "Tools.Content/Pack.h"

#include "Base/Version.h"
#include "Host/BuildSettings.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Bundles.h"
#include "Tools.Content/CardCurrencies.h"
#include "Tools.Content/Data.h"
#include "Tools.Content/Drawings.h"
#include "Tools.Content/Figures.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/SoundFiles.h"
#include "Tools.Content/Templates.h"
#include "Tools.Content/TextFiles.h"
#include "Tools.Content/Texts.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Content
{

namespace
{

// Describes how to read files that are not authored objects. Authored objects have their own list in
// Tovrask.Bravadon.Config/AssetKinds.cpp.
struct FileKind
{
    std::string_view folder;
    std::string_view extension;
    void (*read)(Asset& asset, Problems& problems);
};

void CheckFont(Asset& asset, Problems& problems)
{
    constexpr std::string_view TrueTypeHeader("\0\1\0\0", 4); // The length is needed because of the zeros.
    if (!asset.text.starts_with(TrueTypeHeader))
        problems.Add(asset.file, "Expected a TrueType font.");
}

constexpr FileKind fileKinds[] = {
    {"views/", ".qml", ReadTemplate},
    {"views/", "/qmldir", [](Asset&, Problems&) {}}, // names the singletons of its folder
    {"sprites/", ".svg", CheckDrawing},
    {"sounds/", ".sound", CheckSound}, // made from a recipe
    {"sounds/", ".flac", CheckSound},
    {"sounds/", ".ogg", CheckSound},
    {"sounds/", ".wav", CheckSound},
    {"fonts/", ".ttf", CheckFont},
    {"players/", ".player", [](Asset&, Problems&) {}}, // a saved game in the format of the backend
    {"web/", ".css", [](Asset&, Problems&) {}},        // for the pages of the local server
    {"web/", ".js", [](Asset&, Problems&) {}},
};

void ReadAsset(Asset& asset, Problems& problems)
{
    if (asset.path.ends_with(".json"))
        return; // The class Data reads the authored objects.
    for (const FileKind& kind : fileKinds)
    {
        if (asset.path.starts_with(kind.folder) && asset.path.ends_with(kind.extension))
            return kind.read(asset, problems);
    }
    problems.Add(asset.file, "This folder must not contain files with this extension.");
}

void CheckSettings(const std::string& file, const std::string& text, Problems& problems)
{
    try
    {
        const auto settings = Host::BuildSettings::FromJson(text);
        // These two calls throw if the value is wrong.
        Base::Version::FromText(settings->version);
        Tovrask::Nimbrel::Publishing::GroupOf(settings->storeGroup);
        if (!settings->privacyAddress.starts_with("https://") ||
            !settings->rewardChancesAddress.starts_with("https://"))
            problems.Add(file, "privacyAddress and rewardChancesAddress must begin with https://.");
        // These addresses may be empty. The game then uses its built-in server, and gets the news from its server.
        for (const std::string& address : {settings->serverAddress, settings->newsAddress, settings->newsStagingAddress,
                 settings->newsDevelopmentAddress})
        {
            if (!address.empty() && !address.starts_with("https://") && !address.starts_with("http://"))
                problems.Add(file, "'" + address + "' must begin with https:// or http://.");
        }
    }
    catch (const Base::Exception& error)
    {
        problems.Add(file, error.Message());
    }
}

void CheckAssets(std::vector<Asset>& assets, const PackSettings& settings, Problems& problems)
{
    for (Asset& asset : assets)
        ReadAsset(asset, problems);
    CheckNamesAndLinks(assets, problems);
    CheckSoundsArePlayed(assets, problems);
    Data data(assets, problems);
    data.CheckObjects();
    data.CheckGame();

    const size_t problemsBeforeLint = problems.Count();
    LintTemplates(assets, settings.types, settings.workFolder + "/linted", problems);
    if (settings.hasLenientLint) // Newer versions of qmllint complain about more.
        problems.TurnIntoWarnings(problemsBeforeLint);
}

void Append(std::vector<Asset>& assets, std::vector<Asset> more)
{
    assets.insert(assets.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

}

std::vector<Asset> ReadContent(const std::string& folder, Problems& problems)
{
    std::vector<Asset> assets = ReadFolder(folder, "");
    Append(assets, PackTexts(TakeFolder(assets, "texts/"), problems));
    DrawFigures(assets, problems);
    AddCardCurrencies(assets);
    RenameSoundRecipes(assets);
    return assets;
}

void PackContent(const PackSettings& settings, Problems& problems)
{
    std::vector<Asset> assets = ReadContent(settings.content, problems);
    ReplaceRecipesWithSounds(assets, settings.madeSoundsFolder);
    Append(assets, ReadFolder(settings.templates, "views", ".qml"));
    Append(assets, ReadFolder(settings.templates, "views", "qmldir"));
    CheckAssets(assets, settings, problems);

    const std::string buildSettings = ReadFile(settings.buildSettingsFile);
    CheckSettings(settings.buildSettingsFile, buildSettings, problems);
    if (!problems.IsEmpty())
        return; // The last good bundles remain.

    WriteBundles(assets, settings.output + "/LocalBundles", settings.workFolder);
    WriteIfChanged(settings.output + "/" + std::string(Host::BuildSettings::FileName), buildSettings);
}

}
