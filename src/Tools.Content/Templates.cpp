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
constexpr std::string_view PathsWithOwnColors[] = {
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

// Returns true for pictures. Screens must use the colours of the theme.
bool MayHaveOwnColors(const Asset& asset)
{
    // This folder contains pictures and screens. Only screens import the Controls.
    if (asset.path.starts_with("views/Characters/"))
        return asset.text.find("import \"../Controls\"") == std::string::npos;
    return std::ranges::any_of(PathsWithOwnColors, [&](std::string_view path) { return asset.path.starts_with(path); });
}

void CheckColors(const Asset& asset, Problems& problems)
{
    // Finds colours such as "#ff8800", color: "red" and Qt.rgba(1, 0, 0, 1).
    static const std::regex colors(
        R"re("#[0-9a-fA-F]{3,8}"|\b(?:color|[a-z]+Color|tint): "[a-z]+"|Qt\.(?:rgba|hsla|hsva)\()re");
    for (std::sregex_iterator match(asset.text.begin(), asset.text.end(), colors), end; match != end; ++match)
    {
        const std::string color = match->str();
        const bool isInvisible = color.ends_with("\"transparent\"");
        if (!isInvisible)
            problems.Add(asset.file, LineOf(asset.text, static_cast<size_t>(match->position())),
                "Expected a colour of the Theme (docs/kit.md), not " + color + ".");
    }
}

// Returns a checksum of all files in the folder that describe the classes for templates.
std::string ChecksumOfTypes(const std::string& folder)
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

// Returns a checksum of the template and of all classes and templates that it may use. `textsOfFolders` contains the
// joined templates of each folder.
std::string ChecksumOf(
    const Asset& asset, const std::map<std::string, std::string>& textsOfFolders, const std::string& checksumOfTypes)
{
    std::string all = checksumOfTypes + asset.path + "\n" + asset.text + textsOfFolders.at(FolderOf(asset.path));
    for (const Link& link : asset.links)
    {
        if (const auto imported = textsOfFolders.find(link.path); imported != textsOfFolders.end())
            all += imported->second;
    }
    return Base::Sha1(all);
}

// Reads what qmllint reports about one template. `name` is the template's path in the repository.
void ReadFileReport(const QJsonValue& report, const std::string& name, Problems& problems)
{
    bool hasWarning = false;
    for (const QJsonValue warning : report["warnings"].toArray())
    {
        if (warning["type"].toString() == "info")
            continue;
        hasWarning = true;
        QString text = warning["message"].toString();
        if (text.endsWith(ListAsCurve) || text.startsWith(PointAsText))
            continue; // The game accepts these two spellings, although qmllint does not.
        for (const QJsonValue suggestion : warning["suggestions"].toArray())
            text += " " + suggestion["message"].toString();
        problems.Add(name, warning["line"].toInt(), text.toStdString());
    }
    // qmllint also refuses templates because of the accepted spellings. So only a refusal without any warning is
    // reported here.
    const bool isRefused = !report["success"].toBool();
    if (isRefused && !hasWarning)
        problems.Add(name, "qmllint refuses this template.");
}

void ReadReport(const QJsonDocument& report, const std::map<QString, const Asset*>& assets, Problems& problems)
{
    for (const QJsonValue file : report["files"].toArray())
    {
        const QString path = file["filename"].toString();
        const auto asset = assets.find(path);
        ReadFileReport(file, asset == assets.end() ? path.toStdString() : asset->second->file, problems);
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
        {
            const std::string extension = name.starts_with("audio/") ? ".json" : ".qml";
            asset.links.push_back({name + extension, line});
        }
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
    if (!MayHaveOwnColors(asset))
        CheckColors(asset, problems);
    AddLinks(asset);
}

void LintTemplates(
    const std::vector<Asset>& assets, const std::string& types, const std::string& memory, Problems& problems)
{
    std::map<std::string, std::string> textsOfFolders; // the joined templates of each folder
    for (const Asset& asset : assets)
    {
        if (asset.path.ends_with(".qml"))
            textsOfFolders[FolderOf(asset.path)] += asset.text;
    }

    // The checksums of the templates that had no mistakes in the last check.
    const std::string correctBefore = std::filesystem::exists(memory) ? ReadFile(memory) : "";
    const std::string checksumOfTypes = ChecksumOfTypes(types);
    std::vector<const Asset*> changed;
    std::string checksums;
    for (const Asset& asset : assets)
    {
        if (!asset.path.ends_with(".qml"))
            continue;
        const std::string checksum = ChecksumOf(asset, textsOfFolders, checksumOfTypes);
        checksums += checksum + '\n';
        if (correctBefore.find(checksum) == correctBefore.npos)
            changed.push_back(&asset);
    }
    if (changed.empty())
        return;

    const size_t problemsBefore = problems.Count();
    Lint(changed, types, problems);
    if (problems.Count() == problemsBefore)
        WriteIfChanged(memory, checksums);
}

}
