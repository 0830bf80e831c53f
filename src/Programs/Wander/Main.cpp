#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "Programs/Options.h"
#include "Tools.Wanderer/CrashWatch.h"
#include "Tools.Wanderer/RepeatableRun.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tools.Wanderer/WindowTurner.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QDir>
#include <QtGui/QGuiApplication>
#include <unistd.h>

#include <cstdio>
#include <fstream>

void RegisterQmlTypes();

namespace Wandering
{

namespace
{

constexpr int DaysBetweenReports = 5;

const Wanderer* running = nullptr; // for the report after a crash
std::vector<std::string> allScreens;

struct Options
{
    WanderOptions wander;
    int steps = 0;
    int days = 0;
    QString pictures; // folder for pictures, or empty
    QString keep;     // folder for the saved game, or empty
    bool turnsWindow = false;
    bool tellsSteps = false;
};

void DeclareOptions(QCommandLineParser& parser)
{
    parser.setApplicationDescription("Plays the game automatically and prints what goes wrong.");
    parser.addHelpOption();
    parser.addOption({"seed", "The same number repeats a run exactly.", "N", "1"});
    parser.addOption({"steps", "How many moves to make.", "S", "3000"});
    parser.addOption(
        {"days", "Plays this many days instead. Each has a tournament or an event, and some menus.", "D", "0"});
    parser.addOption(
        {"pictures", "Writes a picture of each screen at its first visit, and of each failure.", "FOLDER"});
    parser.addOption(
        {"keep", "At the end, plays until the middle of a tournament and writes the saved game to FOLDER.", "FOLDER"});
    parser.addOption({"size", "The size of the window.", "WxH", "720x1280"});
    parser.addOption({"turns", "Changes the size of the window again and again, at any moment."});
    parser.addOption({"prologue", "Begins with the cinematic and the prologue instead of skipping them."});
    parser.addOption(
        {"prestige", "Begins with this many prestige points, and with everything that they unlock.", "N", "0"});
    parser.addOption(
        {"player", "Begins with one of the prepared players: Middle, Everything, EmpireHero or ForestHero.", "NAME"});
    parser.addOption({"first-day", "Begins this many days later, with other events, seasons and offers.", "N", "0"});
    parser.addOption({"language", "The language and region of the device: de, ja and so on.", "CODE", "en"});
    parser.addOption({"calm", "No restarts, no full disk, no trouble with the server and no second finger."});
    parser.addOption({"tell", "Prints every move."});
}

QSize ReadSize(const QCommandLineParser& parser)
{
    const QStringList sides = parser.value("size").split('x');
    const QSize size(sides.value(0).toInt(), sides.value(1).toInt());
    if (size.isEmpty())
        throw Base::ArgumentException("--size needs a width and a height, such as 720x1280.");
    return size;
}

Options ReadOptions(const QCoreApplication& application)
{
    QCommandLineParser parser;
    DeclareOptions(parser);
    ProcessOptions(parser, application);

    const auto number = [&](const char* option) { return ReadNumber(parser, option); };
    const WanderOptions wander{
        .seed = static_cast<uint64_t>(number("seed")),
        .windowSize = ReadSize(parser),
        .makesTrouble = !parser.isSet("calm"),
        .language = parser.value("language").toStdString(),
        .playsPrologue = parser.isSet("prologue"),
        .prestige = number("prestige"),
        .player = parser.value("player").toStdString(),
        .firstDay = number("first-day"),
    };
    return {
        .wander = wander,
        .steps = number("steps"),
        .days = number("days"),
        .pictures = parser.value("pictures"),
        .keep = parser.value("keep"),
        .turnsWindow = parser.isSet("turns"),
        .tellsSteps = parser.isSet("tell"),
    };
}

// Prints the memory of the whole program, including Qt. The heap contains the running game, the wanderer's experience,
// the device's files, and memory that stays in use from one game to the next.
void PrintMemory(const Wanderer& wanderer, int day)
{
    long pages = 0;
    long residentPages = 0;
    std::ifstream("/proc/self/statm") >> pages >> residentPages;
    size_t files = 0;
    for (const auto& [path, content] : wanderer.Game().Files().files)
        files += content.size();
    const size_t heap = UsedHeap();
    std::printf("day=%d memory_mb=%.1f heap_mb=%.1f game_mb=%.1f wanderer_mb=%.1f files_mb=%.1f\n", day,
        residentPages * sysconf(_SC_PAGESIZE) / 1e6, heap / 1e6, (heap - wanderer.HeapBetweenGames()) / 1e6,
        wanderer.MeasureMemory() / 1e6, files / 1e6);
}

void PrintFailure(const Wanderer& wanderer, const std::string& failure)
{
    for (const std::string& step : wanderer.LastSteps())
        std::printf("    %s\n", step.c_str());
    std::printf("FAILURE in step %d: %s\n\n", wanderer.Steps(), failure.c_str());
}

// `failureCount` also counts a crash, which is not among the wanderer's own failures.
void PrintSummary(const Wanderer& wanderer, size_t failureCount)
{
    std::string missed;
    size_t reached = 0;
    for (const std::string& screen : allScreens)
    {
        if (wanderer.HasReached(screen))
            ++reached;
        else
            missed += " " + screen;
    }
    std::printf("Tournaments finished: %d\nScreens that were not reached:%s\n", wanderer.Tournaments(), missed.c_str());
    std::printf("screens=%zu/%zu steps=%d failures=%zu\n", reached, allScreens.size(), wanderer.Steps(), failureCount);
}

[[noreturn]] void EndWith(const std::string& failure)
{
    PrintFailure(*running, failure);
    PrintSummary(*running, running->Failures().size() + 1);
    std::_Exit(1);
}

bool IsBetweenBattles(const Tovrask::Bravadon::Game::PlayedGame& game)
{
    using Tovrask::Bravadon::Data::TournamentStep;
    if (!game.Scene().HasStarted() || !game.Player().IsInTournament())
        return false;
    const auto tournament = game.Player().CurrentTournament();
    return tournament->NumberOfCurrentBattle > 1 && tournament->Step == TournamentStep::PreBattle;
}

// Writes the files that OldGameTests.cpp needs to continue the game.
void KeepGame(Wanderer& wanderer, const std::string& folder)
{
    while (!IsBetweenBattles(wanderer.Game())) // The test expects a tournament in progress.
        wanderer.Walk(1);

    Host::DiskFiles disk(folder);
    for (const auto& [path, content] : wanderer.Game().Close().files)
    {
        const bool isInSave = path.starts_with("Preferences/") || path.starts_with("server/");
        const bool isCopy = path.ends_with(".copy.json"); // has the same content as its original
        if (path == "clock" || (isInSave && path.ends_with(".json") && !isCopy))
            disk.Write(path, content);
    }
}

void AddListeners(Wanderer& wanderer, const Options& options)
{
    const auto savePicture = [&wanderer, &options](const std::string& name)
    {
        if (!options.pictures.isEmpty())
            wanderer.Game().test.stage.SavePicture(options.pictures + "/" + QString::fromStdString(name) + ".png");
    };
    wanderer.OnFrameEnded.Add(PostponeFreezeAlarm);
    wanderer.OnFirstVisit.Add(savePicture);
    wanderer.OnFailure.Add(
        [&wanderer, savePicture](const std::string& failure)
        {
            PrintFailure(wanderer, failure);
            savePicture("Failure" + std::to_string(wanderer.Steps()));
        });
    if (options.tellsSteps)
        wanderer.OnStep.Add([](const std::string& step) { std::puts(step.c_str()); });
}

void PrepareFolders(const Options& options)
{
    if (!options.pictures.isEmpty() && !QDir().mkpath(options.pictures))
        throw Base::IoException("The folder for the pictures cannot be created.");

    // OldGameTests.cpp finds the saved game of each version by the name of its folder.
    const std::string& version = Host::BuildSettings::Current().version;
    if (!options.keep.isEmpty() && QDir(options.keep).dirName().toStdString() != version)
        throw Base::ArgumentException(
            Base::Format("--keep needs a folder with the name {0}, the version of this game.", version));
}

void Play(Wanderer& wanderer, const Options& options)
{
    if (options.days == 0)
        wanderer.Walk(options.steps);
    for (int day = 1; day <= options.days; ++day)
    {
        wanderer.LiveDay();
        if (day % DaysBetweenReports == 0)
            PrintMemory(wanderer, day);
    }
    if (!options.keep.isEmpty())
        KeepGame(wanderer, options.keep.toStdString());
}

int Wander(const Options& options)
{
    Wanderer wanderer(options.wander);
    PrepareFolders(options); // needs the version of the game, which the wanderer has just loaded
    // After a crash, EndWith can reach the wanderer and the screens only through these global variables.
    running = &wanderer;
    allScreens = wanderer.AllScreens();
    WatchForCrashes(EndWith);
    AddListeners(wanderer, options);
    std::optional<WindowTurner> turner;
    if (options.turnsWindow)
        turner.emplace(wanderer, options.wander.seed);

    try
    {
        Play(wanderer, options);
    }
    catch (const std::exception& error)
    {
        EndWith("Uncaught exception: " + Base::Describe(error));
    }
    PrintSummary(wanderer, wanderer.Failures().size());
    return wanderer.Failures().empty() ? 0 : 1;
}

}

}

int main(int argumentCount, char** arguments)
{
    Wandering::PrepareRepeatableRun();
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    try
    {
        return Wandering::Wander(Wandering::ReadOptions(application));
    }
    catch (const std::exception& error)
    {
        std::fprintf(stderr, "%s\n", Base::Describe(error).c_str());
        return 2; // The game was not played. 1 means that the game has faults.
    }
}
