#include "Base/FrameTime.h"
#include "Tools.Wanderer/Items.h"
#include "Tools.Wanderer/Visits.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Game/Testing/FrameTimes.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Game/Testing/TrackerTime.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

#include <benchmark/benchmark.h>

#include <set>

namespace Wandering
{

using Tovrask::Bravadon::Game::FrameTimes;

namespace
{

constexpr int Steps = 600;
constexpr int Prestige = 2500; // unlocks all menus
constexpr int StepsBeforeTour = 200;
constexpr int StepsOfScreen = 15;
constexpr int Tours = 2;
constexpr int FramesAfterEntry = 20; // frames after a transition that still belong to the opening of the screen
constexpr QSize Phone(1080, 1920);

// A phone is about four times slower. So the time limits of frames are four times shorter here.
constexpr int Slowness = 4;
constexpr double LongestFrame = 17.0 / Slowness; // in milliseconds

// Measures the work of Qt's render thread. On a device, this thread sends textures and drawing commands to the graphics
// card while the main thread goes on. Here, one thread does both, so this part is measured separately.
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

struct Times // in milliseconds
{
    double first = 0; // longest frame of the first opening since the game was started
    double again = 0; // longest frame of all later openings
    double rendering = 0;
    double tracking = 0; // time that analytics take in all frames of an opening
    size_t openings = 0;
    size_t longFrames = 0;
    const char* exemption = "";
};
struct Report
{
    std::map<std::string, Times> screens; // by id
    std::vector<double> fixedWork;        // in milliseconds
};

// Finds the longest frame of each opening of a screen, from the tap until shortly after the screen is open.
class Openings
{
public:
    Openings(Wanderer& wanderer, Report& report) : wanderer(wanderer), report(report)
    {
        report.screens[wanderer.Game().Machine().CurrentState()->Id()].exemption = " (start of the program)";
        FollowStart();
        wanderer.OnStep.Add([this] { frameStart = FrameTimes::ProcessorMilliseconds(); });
        wanderer.OnFrameEnded.Add([this] { EndFrame(); });
    }

private:
    // A restarted game has a new window and loads its bundles again. So each screen opens for the first time again.
    void FollowStart()
    {
        renderThread = new RenderThreadTime(wanderer.Game().test.stage.Window());
        Base::FrameTime::limit = Base::FrameTime::Usual / Slowness;
        opened.clear();
    }

    void EndFrame()
    {
        if (!renderThread)
        {
            FollowStart();
            framesLeft = 0; // The old game has ended and a new one begun in this frame.
        }
        const double rendering = renderThread->Take();
        const double milliseconds = FrameTimes::ProcessorMilliseconds() - frameStart - rendering;
        const double tracking = trackers.TakeMilliseconds();
        FollowScreens();
        if (++frameCount % 60 == 0)
            report.fixedWork.push_back(FrameTimes::FixedWorkMilliseconds());
        if (framesLeft > 0)
        {
            Times& times = report.screens[opening];
            double& longest = isFirst ? times.first : times.again;
            longest = std::max(longest, milliseconds);
            times.longFrames += milliseconds > LongestFrame;
            times.rendering = std::max(times.rendering, rendering);
            openingTracking += tracking;
            times.tracking = std::max(times.tracking, openingTracking);
            if (--framesLeft == 0)
                ForEachShown(wanderer.Game().test.stage.Root(),
                    [&](QQuickItem& item)
                    {
                        if (item.inherits("QQuickWebEngineView"))
                            times.exemption = " (web view)";
                    });
        }
        frameStart = FrameTimes::ProcessorMilliseconds();
    }

    // Notices when another screen begins to open. Going back to a screen counts as an opening, too.
    void FollowScreens()
    {
        const auto& machine = wanderer.Game().Machine();
        const auto& transitions = machine.PendingTransitions();
        const auto* next = transitions.empty() ? machine.CurrentState() : transitions.back()->ToState();
        const bool isNew = next && next->Id() != opening;
        if (isNew)
        {
            opening = next->Id();
            isFirst = opened.insert(opening).second;
            ++report.screens[opening].openings;
        }
        if (isNew || framesLeft == 0) // A screen may open again under the same id, for example to show the next news.
            openingTracking = 0;
        if (isNew || !transitions.empty())
            framesLeft = FramesAfterEntry;
    }

    Wanderer& wanderer;
    Report& report;
    QPointer<RenderThreadTime> renderThread; // destroyed together with the window
    Tovrask::Bravadon::Game::TrackerTime trackers;
    double openingTracking = 0;
    std::set<std::string> opened; // since the game was started
    std::string opening;
    bool isFirst = false;
    int framesLeft = 0;
    int frameCount = 0;
    double frameStart = FrameTimes::ProcessorMilliseconds();
};

void Play(const WanderOptions& options, Report& report, const std::function<void(Wanderer&)>& play)
{
    Wanderer wanderer(options);
    Openings openings(wanderer, report);
    play(wanderer);
}

// Plays as a new player, and then as a player who can open everything.
Report PlayAll()
{
    Report report;
    Play({.windowSize = Phone, .makesTrouble = false, .draws = true}, report,
        [](Wanderer& wanderer) { wanderer.Walk(Steps); });
    Play({.windowSize = Phone, .makesTrouble = false, .prestige = Prestige, .draws = true}, report,
        [](Wanderer& wanderer)
        {
            wanderer.Walk(StepsBeforeTour);
            for (int i = 0; i < Tours; ++i)
                VisitAll(wanderer, StepsOfScreen);
        });
    return report;
}

double MedianOf(std::vector<double> values)
{
    const auto middle = values.begin() + std::ssize(values) / 2;
    std::ranges::nth_element(values, middle);
    return *middle;
}

// The worst times do not include the start of the program, where nobody waits for a frame. They also do not include
// screens with a web view. On a quiet machine, fixed_work_ms is about 0.1. If it is 0.2, all other times are twice as
// long, too.
void Screens(benchmark::State& state)
{
    for (auto _ : state)
    {
        std::string text =
            "\n   first    again   render trackers  openings  long  (longest frame, ms; how many are too long)\n";
        Times worst;
        std::vector<double> again;
        Report report = PlayAll();
        for (const auto& [id, times] : report.screens)
        {
            char line[200];
            std::snprintf(line, sizeof line, "%8.1f %8.1f %8.1f %8.2f %9zu %5zu  %s%s\n", times.first, times.again,
                times.rendering, times.tracking, times.openings, times.longFrames, id.c_str(), times.exemption);
            text += line;
            if (*times.exemption)
                continue;

            worst.first = std::max(worst.first, times.first);
            worst.again = std::max(worst.again, times.again);
            worst.rendering = std::max(worst.rendering, times.rendering);
            worst.tracking = std::max(worst.tracking, times.tracking);
            worst.longFrames += times.longFrames;
            ++worst.openings;
            if (times.again > 0)
                again.push_back(times.again);
        }
        std::fputs(text.c_str(), stdout);
        state.counters["worst_first_ms"] = worst.first;
        state.counters["worst_again_ms"] = worst.again;
        state.counters["worst_render_thread_ms"] = worst.rendering;
        state.counters["worst_trackers_ms"] = worst.tracking;
        state.counters["median_again_ms"] = MedianOf(std::move(again));
        state.counters["long_frames"] = static_cast<double>(worst.longFrames);
        state.counters["fixed_work_ms"] = MedianOf(std::move(report.fixedWork));
        state.counters["screens"] = static_cast<double>(worst.openings);
    }
}
BENCHMARK(Screens)->Unit(benchmark::kSecond)->Iterations(1);

}

}
