#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include <QtCore/QElapsedTimer>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>
#include <benchmark/benchmark.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr int Starts = 5;
constexpr int PatienceMilliseconds = 20'000;

// Writes the files of a player who has finished the prologue.
void WritePlayedGame(Host::DiskFiles folder)
{
    PlayedGame game;
    game.WaitForHome();
    for (const auto& [path, content] : game.Close().files)
        folder.Write(path, content);
}

// Starts the program and returns the milliseconds until each screen was drawn, up to the home screen.
std::map<std::string, double> TimeScreens(const QString& dataFolder)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("XDG_DATA_HOME", dataFolder);
    QProcess game;
    game.setProcessEnvironment(environment);

    QElapsedTimer clock;
    clock.start();
    game.start(QCoreApplication::applicationDirPath() + "/Game", {"--tell-screens"});
    std::map<std::string, double> times;
    while (!times.contains("HomeState") && (game.canReadLine() || game.waitForReadyRead(PatienceMilliseconds)))
    {
        if (game.canReadLine())
            times.emplace(game.readLine().trimmed().toStdString(), static_cast<double>(clock.elapsed()));
    }
    game.kill();
    game.waitForFinished();
    return times;
}

// Measures the real program with its own server. Only the fastest of several starts counts, because other programs may
// have slowed down the rest.
void Start(benchmark::State& state)
{
    const QTemporaryDir data;
    WritePlayedGame(Host::DiskFiles(data.filePath("Bravadon").toStdString()));
    for ([[maybe_unused]] auto iteration : state)
    {
        double firstPicture = PatienceMilliseconds;
        double home = PatienceMilliseconds;
        for (int start = 0; start < Starts; ++start)
        {
            std::map<std::string, double> times = TimeScreens(data.path());
            if (!times.contains("HomeState"))
                return state.SkipWithError("The game has not reached the home screen.");

            firstPicture = std::min(firstPicture, times["StartupState"]);
            home = std::min(home, times["HomeState"]);
        }
        state.counters["first_picture_ms"] = firstPicture;
        state.counters["home_ms"] = home;
    }
}
BENCHMARK(Start)->Unit(benchmark::kSecond)->Iterations(1);

}

}
