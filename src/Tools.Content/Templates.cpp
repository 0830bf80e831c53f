#include "Tools.Content/Templates.h"

#include "Base/Errors.h"
#include "Base/Hash.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/TextFiles.h"

#include <QtCore/QJsonArray>
#include <QtCore/QJsonDocument>
#include <QtCore/QJsonObject>
#include <QtCore/QLibraryInfo>
#include <QtCore/QProcess>

#include <filesystem>
#include <map>
#include <memory>
#include <regex>
#include <set>

namespace Content
{

namespace
{

constexpr size_t LintProcesses = 4;

// Messages of qmllint with this end are ignored. The game converts lists to curves in Host.Qt/Timelines/Curves.h, but
// qmllint does not detect this.
constexpr QLatin1StringView ListAsCurve("to Host::Curve");

// Messages with this beginning are also ignored. Newer versions of qmllint expect points as objects, which Qt 6.4 does
// not accept.
constexpr QLatin1StringView PointAsText("Construction from string is deprecated.");

// Pictures, such as arenas, figures and effects, have colours of their own. Screens use the colours of the theme.
constexpr std::string_view Painted[] = {
    "views/Arenas/",
    "views/Artifacts/",
    "views/Boards/",
    "views/Cinematic/",
    "views/Controls/Theme.qml",
    "views/Dungeons/Scenery/",
    "views/Effects/",
    "views/Events/Creatives/",
    "views/Figures/",
    "views/Leagues/Maps/",
    "views/Projectiles/",
    "views/Startup/StartupScene.qml",
    "views/TileUnits/",
};

// Returns true for pictures, which may have any colours.
bool IsPainted(const Asset& asset)
{
    // This folder also contains screens. They import the Controls, and pictures do not.
    if (asset.path.starts_with("views/Characters/"))
        return asset.text.find("import \"../Controls\"") == std::string::npos;
    return std::ranges::any_of(Painted, [&](std::string_view start) { return asset.path.starts_with(start); });
}

void CheckColors(const Asset& asset, Problems& problems)
{
    static const std::regex colors(
        R"re("#[0-9a-fA-F]{3,8}"|\b(?:color|[a-z]+Color|tint): "[a-z]+"|Qt\.(?:rgba|hsla|hsva)\()re");
    for (std::sregex_iterator match(asset.text.begin(), asset.text.end(), colors), end; match != end; ++match)
    {
        if (!match->str().ends_with("\"transparent\""))
            problems.Add(asset.file, LineOf(asset.text, static_cast<size_t>(match->position())),
                "Expected a colour of the Theme (docs/kit.md), not " + match->str() + ".");
    }
}

std::string SumOfTypes(const std::string& folder)
{
    std::set<std::string> files; // sorted, because the file system has no fixed order
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
    {
        if (entry.path().extension() == ".qmltypes" || entry.path().filename() == "qmldir")
            files.insert(entry.path().string());
    }
    std::string types;
    for (const std::string& file : files)
        types += ReadFile(file);
    return Base::Sha1(types);
}

// Returns a checksum of the template and of all classes and templates that it may use.
std::string SumFor(const Asset& asset, const std::map<std::string, std::string>& folders, const std::string& types)
{
    std::string all = types + asset.path + "\n" + asset.text + folders.at(FolderOf(asset.path));
    for (const Link& link : asset.links)
    {
        if (const auto imported = folders.find(link.path); imported != folders.end())
            all += imported->second;
    }
    return Base::Sha1(all);
}

void ReadReport(const QJsonDocument& report, const std::map<QString, const Asset*>& assets, Problems& problems)
{
    for (const QJsonValue file : report["files"].toArray())
    {
        const auto asset = assets.find(file["filename"].toString());
        const std::string name =
            asset == assets.end() ? file["filename"].toString().toStdString() : asset->second->file;
        bool isExplained = false; // whether a warning, even a harmless one, is why qmllint refuses this template
        for (const QJsonValue warning : file["warnings"].toArray())
        {
            if (warning["type"].toString() == "info")
                continue;
            isExplained = true;
            QString text = warning["message"].toString();
            if (text.endsWith(ListAsCurve) || text.startsWith(PointAsText))
                continue; // The game accepts these two spellings, although qmllint does not.
            for (const QJsonValue suggestion : warning["suggestions"].toArray())
                text += " " + suggestion["message"].toString();
            problems.Add(name, warning["line"].toInt(), text.toStdString());
        }
        if (!file["success"].toBool() && !isExplained)
            problems.Add(name, "qmllint refuses this template.");
    }
}

std::unique_ptr<QProcess> StartLint(const QStringList& files, const std::string& types)
{
    auto process = std::make_unique<QProcess>();
    process->start(QLibraryInfo::path(QLibraryInfo::BinariesPath) + "/qmllint",
        QStringList{"--json", "-", "-I", QString::fromStdString(types)} + files);
    return process;
}

QJsonDocument WaitForReport(QProcess& process)
{
    constexpr int NoTimeout = -1;
    const std::string program = process.program().toStdString();
    if (!process.waitForFinished(NoTimeout) || process.exitStatus() != QProcess::NormalExit)
        throw Base::IoException("Cannot run " + program + ": " + process.errorString().toStdString());
    const QJsonDocument report = QJsonDocument::fromJson(process.readAllStandardOutput());
    if (report.isNull())
        throw Base::IoException(program + " gave no report: " + process.readAllStandardError().toStdString());
    return report;
}

// Several processes share the templates, which is faster.
void Lint(const std::vector<const Asset*>& assets, const std::string& types, Problems& problems)
{
    std::map<QString, const Asset*> byFile;
    std::vector<QStringList> shares(std::min(LintProcesses, assets.size()));
    for (size_t i = 0; i < assets.size(); ++i)
    {
        const auto file = QString::fromStdString(std::filesystem::absolute(assets[i]->file).string());
        byFile.emplace(file, assets[i]);
        shares[i % shares.size()] << file;
    }

    std::vector<std::unique_ptr<QProcess>> processes;
    for (const QStringList& share : shares)
        processes.push_back(StartLint(share, types));
    for (const auto& process : processes)
        ReadReport(WaitForReport(*process), byFile, problems);
}

void AddLinks(Asset& asset)
{
    static const std::regex links(
        R"re("((?:sprites|sounds)/[^"]*)"|"((?:audio|views)/[^"]*)"|^import "([^"]+)")re", std::regex::multiline);
    for (std::sregex_iterator match(asset.text.begin(), asset.text.end(), links), end; match != end; ++match)
    {
        const int line = LineOf(asset.text, static_cast<size_t>(match->position()));
        const std::string file = (*match)[1];     // "sprites/scenery/Tree.svg"
        const std::string name = (*match)[2];     // "audio/music/Calm", without an extension, as in an AssetReference
        const std::string imported = (*match)[3]; // "../Controls"
        if (!file.empty())
            asset.links.push_back({file, line});
        else if (!name.empty())
            asset.links.push_back({name + (name.starts_with("audio/") ? ".json" : ".qml"), line});
        else
        {
            const auto folder = std::filesystem::path(FolderOf(asset.path)) / imported / "";
            asset.links.push_back({folder.lexically_normal().generic_string(), line});
        }
    }
}

}

void ReadTemplate(Asset& asset, Problems& problems)
{
    if (!IsPainted(asset))
        CheckColors(asset, problems);
    AddLinks(asset);
}

void LintTemplates(
    const std::vector<Asset>& assets, const std::string& types, const std::string& memory, Problems& problems)
{
    std::map<std::string, std::string> folders; // the joined texts of all templates in each folder
    for (const Asset& asset : assets)
    {
        if (asset.path.ends_with(".qml"))
            folders[FolderOf(asset.path)] += asset.text;
    }

    const std::string right = std::filesystem::exists(memory) ? ReadFile(memory) : "";
    const std::string sumOfTypes = SumOfTypes(types);
    std::vector<const Asset*> changed;
    std::string sums;
    for (const Asset& asset : assets)
    {
        if (!asset.path.ends_with(".qml"))
            continue;
        const std::string sum = SumFor(asset, folders, sumOfTypes);
        sums += sum + '\n';
        if (right.find(sum) == right.npos)
            changed.push_back(&asset);
    }
    if (changed.empty())
        return;

    const size_t before = problems.All().size();
    Lint(changed, types, problems);
    if (problems.All().size() == before)
        WriteIfChanged(memory, sums);
}

}
