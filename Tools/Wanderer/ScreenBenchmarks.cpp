#include "Host.Qt/Bundles/SpareViews.h"
#include "Tools/Wanderer/Items.h"
#include "Tools/Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Game/Testing/FrameTimes.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

#include <benchmark/benchmark.h>

namespace Wandering
{

using Tovrask::Bravadon::Game::FrameTimes;

namespace
{

constexpr int Steps = 900;
constexpr int FramesAfterEntry = 20; // still belong to the opening
constexpr QSize Phone(1080, 1920);

// On a device Qt hands the scene over to its render thread, which sends textures and drawing commands to the graphics
// card while the main thread goes on. Here one thread does both, so that part is counted apart.
class RenderThreadTime : public QObject
{
public:
    explicit RenderThreadTime(QQuickWindow& window) : QObject(&window)
    {
        connect(
            &window, &QQuickWindow::afterSynchronizing, this, [this] { start = FrameTimes::ProcessorMilliseconds(); });
        connect(&window, &QQuickWindow::afterFrameEnd, this,
            [this] { milliseconds += FrameTimes::ProcessorMilliseconds() - start; });
    }

    double Take() { return std::exchange(milliseconds, 0); }

private:
    double start = 0;
    double milliseconds = 0;
};

// Finds the longest frame of each opening of a screen, from the tap that asks for it until it has entered.
class Openings
{
public:
    struct Times // in milliseconds
    {
        std::vector<double> longestFrames; // of each opening
        double longestRendering = 0;       // of all
        bool hasWebView = false;

        double First() const { return longestFrames.front(); }
        double Again() const
        {
            return longestFrames.size() < 2 ? 0 : *std::max_element(longestFrames.begin() + 1, longestFrames.end());
        }
    };

    explicit Openings(Wanderer& wanderer) : wanderer(wanderer)
    {
        FollowStart();
        wanderer.OnStep.Add([this] { frameStart = FrameTimes::ProcessorMilliseconds(); });
        wanderer.OnFrameEnded.Add([this] { EndFrame(); });
    }

    std::map<std::string, Times> screens; // by id

private:
    // Each start of the game has a window and bundles of its own.
    void FollowStart()
    {
        if (renderThread)
            return;

        renderThread = new RenderThreadTime(wanderer.Game().test.stage.Window());
        Host::SpareViews::Current().timePerFrame = Host::SpareViews::UsualTimePerFrame;
    }

    void EndFrame()
    {
        FollowStart();
        const double rendering = renderThread->Take();
        const double milliseconds = FrameTimes::ProcessorMilliseconds() - frameStart - rendering;
        FollowScreens();
        if (framesLeft > 0)
        {
            Times& times = screens[opening];
            times.longestFrames.back() = std::max(times.longestFrames.back(), milliseconds);
            times.longestRendering = std::max(times.longestRendering, rendering);
            if (--framesLeft == 0)
                ForEachShown(wanderer.Game().test.stage.Root(),
                    [&](QQuickItem& item) { times.hasWebView |= item.inherits("QQuickWebEngineView"); });
        }
        frameStart = FrameTimes::ProcessorMilliseconds();
    }

    // Going back to a screen opens it, too.
    void FollowScreens()
    {
        const auto& machine = wanderer.Game().Scene().ScreenMachine();
        const auto& transitions = machine.PendingTransitions();
        const auto* next = transitions.empty() ? machine.CurrentState() : transitions.back()->ToState();
        const bool isNew = next && next->Id() != opening;
        if (isNew)
        {
            opening = next->Id();
            screens[opening].longestFrames.push_back(0);
        }
        if (isNew || !transitions.empty())
            framesLeft = FramesAfterEntry;
    }

    Wanderer& wanderer;
    QPointer<RenderThreadTime> renderThread; // It ends with the window.
    std::string opening;
    int framesLeft = 0;
    double frameStart = FrameTimes::ProcessorMilliseconds();
};

// The start is left out of the worst: nobody waits for a frame there. So is a screen that makes a web view.
void Screens(benchmark::State& state)
{
    for (auto _ : state)
    {
        Wanderer wanderer({.windowSize = Phone, .makesTrouble = false, .draws = true});
        const std::string start = wanderer.Game().Scene().ScreenMachine().CurrentState()->Id();
        Openings openings(wanderer);
        wanderer.Walk(Steps);

        std::string table = "\n   first    again   render  openings  (longest frame, ms)\n";
        double worstFirst = 0;
        double worstAgain = 0;
        double worstRendering = 0;
        for (const auto& [id, times] : openings.screens)
        {
            const char* exemption = times.hasWebView ? " (web view)" : id == start ? " (start)" : "";
            char line[200];
            std::snprintf(line, sizeof line, "%8.1f %8.1f %8.1f %9zu  %s%s\n", times.First(), times.Again(),
                times.longestRendering, times.longestFrames.size(), id.c_str(), exemption);
            table += line;
            if (*exemption)
                continue;

            worstFirst = std::max(worstFirst, times.First());
            worstAgain = std::max(worstAgain, times.Again());
            worstRendering = std::max(worstRendering, times.longestRendering);
        }
        std::fputs(table.c_str(), stdout);
        state.counters["worst_first_ms"] = worstFirst;
        state.counters["worst_again_ms"] = worstAgain;
        state.counters["worst_render_thread_ms"] = worstRendering;
    }
}
BENCHMARK(Screens)->Unit(benchmark::kSecond)->Iterations(1);

}

}
