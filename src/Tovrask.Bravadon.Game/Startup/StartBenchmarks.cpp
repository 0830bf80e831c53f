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

// What a player past the prologue leaves on the device.
void WritePlayedGame(Host::DiskFiles folder)
{
    PlayedGame game;
    game.WaitForHome();
    for (const auto& [path, content] : game.Close().files)
        folder.Write(path, content);
}

// Milliseconds from the start of the program until it has drawn each screen, up to home.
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

// The real program with its own server. The quickest of some starts counts: the others have met a busy machine.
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
                return state.SkipWithError("The game has not come home.");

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
