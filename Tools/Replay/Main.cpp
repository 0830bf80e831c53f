#include "Host/DiskFiles.h"
#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/SpecificationFiles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.Balancing/StoredBattleFile.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QCoreApplication>

#include <algorithm>
#include <cstdio>
#include <filesystem>

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Simulation;

class FileOnDisk
{
public:
    explicit FileOnDisk(const QString& path)
        : path(std::filesystem::absolute(path.toStdString())), files(ExistingFolder(this->path.parent_path()))
    {
    }

    std::string Read() const { return files.Read(Name()); }
    void Write(const std::string& content) { files.Write(Name(), content); }

private:
    static std::string ExistingFolder(const std::filesystem::path& folder)
    {
        return std::filesystem::exists(folder) ? folder.string()
                                               : throw IoException("There is no folder " + folder.string() + ".");
    }
    std::string Name() const { return path.filename().string(); }

    std::filesystem::path path;
    Host::DiskFiles files;
};

void CompareFrames(const std::string& frames, const std::string& otherFrames)
{
    if (frames == otherFrames)
    {
        std::puts("\nEvery frame is the same.");
        return;
    }
    const auto difference = std::mismatch(frames.begin(), frames.end(), otherFrames.begin(), otherFrames.end()).first;
    std::printf("\nFrame %td is the first that differs.\n", std::count(frames.begin(), difference, '\n') + 1);
}

int Play(const QCommandLineParser& options)
{
    std::optional<SpecificationFiles> files;
    if (options.isSet("specifications"))
        files.emplace(options.value("specifications").toStdString());
    const AllSpecifications& specifications = files ? files->Specifications() : Content::AuthoredSpecifications();
    const std::string path = options.positionalArguments().first().toStdString();
    ReplayPlayer player(
        ReadStoredBattle(path, specifications, Heroes::Optional), specifications, {.VerifyFrames = true});

    std::string problem;
    try
    {
        player.PlayBattleSimulation(options.value("seconds").toInt());
    }
    catch (const std::exception& error)
    {
        problem = Describe(error);
    }
    std::fputs(DescribeBattle(player.BattleSimulation).c_str(), stdout);
    const std::string frames = Need(player.BattleSimulation.StateVerifier->CurrentSession()).ToString();
    if (options.isSet("compare"))
        CompareFrames(frames, FileOnDisk(options.value("compare")).Read());
    if (options.isSet("frames"))
        FileOnDisk(options.value("frames")).Write(frames);
    if (problem.empty())
        return 0;

    std::fprintf(stderr, "\nThe battle stopped in tick %d: %s\n", player.TickCount(), problem.c_str());
    return 1;
}

}

int main(int argumentCount, char** arguments)
try
{
    QCoreApplication application(argumentCount, arguments);
    QCommandLineParser parser;
    parser.setApplicationDescription(
        "Plays a stored battle without showing it and tells its winner, length, survivors and damage.");
    parser.addHelpOption();
    parser.addPositionalArgument("replay", "The stored battle.");
    parser.addOptions({
        {"frames", "Write the hash of every frame to <file>, one a line.", "file"},
        {"compare", "Tell the first frame whose hash differs from such a <file>.", "file"},
        {"seconds", "Stop a battle that lasts longer than <count> seconds.", "count", "300"},
        {"specifications", "Read what the battle is fought with from <folder>, not from the game's content.", "folder"},
    });
    parser.process(application);
    if (parser.positionalArguments().size() != 1)
        parser.showHelp(2);

    return Play(parser);
}
catch (const StoredBattleException& error)
{
    std::fprintf(stderr, "%s\n", error.Message().c_str());
    return 1;
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "%s\n", Base::Describe(error).c_str());
    return 1;
}
