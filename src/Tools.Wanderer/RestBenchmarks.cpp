#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Timelines/Ornament.h"
#include "Tools.Wanderer/Visits.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Game/Testing/PictureCount.h"

#include <QtQml/QQmlContext>
#include <benchmark/benchmark.h>

#include <set>

namespace Wandering
{

namespace
{

using Tovrask::Bravadon::Game::PlayedGame;

constexpr int Steps = 200;     // enough to get into a tournament
constexpr int Prestige = 2500; // unlocks all menus
constexpr int FramesPerSecond = 60;
constexpr int Seconds = 10;
constexpr int SecondsOfCalming = 15; // After this time, all decorative animations (Ornaments) have come to rest.

// Returns the templates whose timelines or particles may cause new pictures.
std::string MoversOf(const PlayedGame& game)
{
    std::set<QString> files;
    const auto add = [&](const QQuickItem& item)
    {
        const QQuickItem* named = &item;
        while (named && !qmlContext(named))
            named = named->parentItem();
        if (named && named->parentItem() && named->parentItem()->isVisible())
            files.insert(qmlContext(named)->baseUrl().fileName());
    };
    for (const auto* timeline : game.FindAll<Host::Director>())
    {
        if (timeline->IsPlaying() && !dynamic_cast<const Host::Ornament*>(timeline)) // Ornaments have already stopped.
            add(*timeline);
    }
    for (const auto* swarm : game.FindAll<Host::Particles>())
    {
        if (swarm->Count() > 0)
            add(*swarm);
    }
    return QStringList(files.begin(), files.end()).join(' ').toStdString();
}

// Counts the pictures that each screen draws in ten seconds without a touch, and lists what moves there. A screen that
// seems to stand still should draw none, to save the battery.
void Rest(benchmark::State& state)
{
    for (auto _ : state)
    {
        std::map<std::string, std::string> screens; // by id
        Wanderer wanderer({.makesTrouble = false, .prestige = Prestige, .draws = true});
        const auto look = [&]
        {
            PlayedGame& game = wanderer.Game();
            const std::string screen = game.Screen();
            if (screens.contains(screen))
                return;

            game.WaitUntilAtRest();
            game.Pass(SecondsOfCalming);
            const int pictures = CountPictures(game, Seconds * FramesPerSecond, 1.0 / FramesPerSecond);
            if (game.Screen() != screen)
                return; // The screen closes by itself.
            char count[20];
            std::snprintf(count, sizeof count, "%10d  ", pictures);
            screens[screen] = count + screen + (pictures > 0 ? ": " + MoversOf(game) : "") + "\n";
            state.counters["screens"] += 1;
            state.counters["at_rest"] += pictures == 0;
        };
        wanderer.OnStep.Add(
            [&](const std::string& step)
            {
                // Before the wanderer goes to another screen, the current one is measured, because nothing touches it
                // any more.
                if (step.find(" go to ") != step.npos)
                    look();
            });
        VisitAll(wanderer, 0);
        wanderer.Walk(Steps);
        wanderer.Tour(0);
        look();

        std::string text = "\n  pictures  screen: templates that move\n";
        for (const auto& [id, line] : screens)
            text += line;
        std::fputs(text.c_str(), stdout);
    }
}
BENCHMARK(Rest)->Unit(benchmark::kSecond)->Iterations(1);

}

}
