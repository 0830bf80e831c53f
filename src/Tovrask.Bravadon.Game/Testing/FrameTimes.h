#pragma once

#include "Host/FrameLoop.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QEvent>
#include <QtQuick/QQuickWindow>

#include <ctime>
#include <map>
#include <typeindex>

namespace Tovrask::Bravadon::Game
{

// What this thread has allocated and created so far. Only the benchmarks update these counters.
struct Creations
{
    int64_t allocations = 0;
    int64_t objects = 0; // Qt objects; every view has many
    int64_t livingObjects = 0;
};
inline thread_local Creations creations;

// How long one stage of a frame takes, measured over many frames, in milliseconds.
struct StageTime
{
    double median = 0;
    double slow = 0; // Only one frame of twenty takes longer.
    double longest = 0;
};
// in the order in which the stages first ran; the totals come last
using StageTimes = std::vector<std::pair<std::string, StageTime>>;

// Measures the processor time of a battle's frames, for each stage separately.
class FrameTimes
{
public:
    static constexpr const char* Qt = "Qt: layout, scene";
    static constexpr const char* Whole = "The whole frame";
    static constexpr const char* AllButQt = "All but Qt";
    static constexpr const char* FixedWork = "Comparison: fixed work";

    FrameTimes(Host::FrameLoop& frames, QQuickWindow& window) : frames(frames), window(window) {}

    void Step()
    {
        for (Stage& stage : stages)
            stage.milliseconds.push_back(0);
        ++frameCount;
        current = Find(FixedWork);
        since = ProcessorMilliseconds();
        DoFixedWork();
        Enter(Find("Input, timers, sound"));
        StepGame();
        Draw(window);
        Enter(Find(FixedWork));
    }

    StageTimes Times() const
    {
        std::vector<double> whole(frameCount);
        std::vector<double> game(frameCount);
        StageTimes times;
        for (const Stage& stage : stages)
        {
            times.emplace_back(stage.name, TimeOf(stage.milliseconds));
            if (stage.name != FixedWork)
                std::ranges::transform(whole, stage.milliseconds, whole.begin(), std::plus());
            if (stage.name != Qt && stage.name != FixedWork)
                std::ranges::transform(game, stage.milliseconds, game.begin(), std::plus());
        }
        times.emplace_back(Whole, TimeOf(std::move(whole)));
        times.emplace_back(AllButQt, TimeOf(std::move(game)));
        return times;
    }

    const Creations& CreatedByGame() const { return created; }

    // Handles waiting events and prepares the picture, as Qt does between two frames.
    static void Draw(QQuickWindow& window)
    {
        QCoreApplication::processEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QEvent update(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&window, &update);
    }

    // Returns the processor time of this thread. It does not grow while other programs use the processor.
    static double ProcessorMilliseconds()
    {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
    }

    // Measures a piece of work that is always the same. This shows how fast the machine is at the moment.
    static double FixedWorkMilliseconds()
    {
        const double start = ProcessorMilliseconds();
        DoFixedWork();
        return ProcessorMilliseconds() - start;
    }

private:
    struct Stage
    {
        std::string name;
        std::vector<double> milliseconds; // one value for each frame
    };

    static StageTime TimeOf(std::vector<double> milliseconds)
    {
        std::ranges::sort(milliseconds);
        const size_t last = milliseconds.size() - 1;
        return {milliseconds.at(last / 2), milliseconds.at(last * 95 / 100), milliseconds.at(last)};
    }

    void StepGame()
    {
        const Subscriptions ends = WatchStages();
        measured = this;
        Simulation::SystemGroup::OnRun = [](const Simulation::System* system) { measured->EnterSystem(system); };
        const Finally reset([] { Simulation::SystemGroup::OnRun = nullptr; });

        const Creations before = creations;
        frames.Step(1.0 / 60);
        created.allocations += creations.allocations - before.allocations;
        created.objects += creations.objects - before.objects;
    }

    // Subscribes to each stage in NextStages. The last subscriber of a stage is called at the stage's end. To stay the
    // last subscriber, this object subscribes again in each frame.
    Subscriptions WatchStages()
    {
        using enum Host::FrameStage;
        constexpr std::pair<Host::FrameStage, const char*> NextStages[] = {
            {Actions, "Screens"},
            {Updaters, "Timelines"},
            {Directors, "Animators"},
            {Animators, "Particles"},
            {Particles, "Camera"},
            {Camera, "Beams"},
            {Render, Qt},
        };
        Subscriptions ends;
        for (const auto& [stage, next] : NextStages)
            ends.push_back(frames.During(stage).Subscribe([this, next] { Enter(Find(next)); }));
        return ends;
    }

    void EnterSystem(const Simulation::System* system)
    {
        const std::type_index type = system ? typeid(*system) : typeid(nullptr);
        auto place = systems.find(type);
        if (place == systems.end())
        {
            const bool isView = dynamic_cast<const Controllers::ViewSystemBase*>(system) ||
                                dynamic_cast<const Controllers::IViewProvider*>(system);
            place = systems.emplace(type, Find(isView ? NameOf(typeid(*system)) : "Simulation ticks")).first;
        }
        if (place->second != current)
            Enter(place->second);
    }

    void Enter(size_t next)
    {
        const double now = ProcessorMilliseconds();
        stages[current].milliseconds.back() += now - std::exchange(since, now);
        current = next;
    }

    size_t Find(std::string_view name)
    {
        const auto found = std::ranges::find(stages, name, &Stage::name);
        if (found != stages.end())
            return static_cast<size_t>(found - stages.begin());

        stages.push_back({std::string(name), std::vector<double>(frameCount)});
        return stages.size() - 1;
    }

    // Always does the same work, which shows how fast the machine is at the moment. As in the game, many objects are
    // scattered in memory.
    static void DoFixedWork()
    {
        struct alignas(64) Node
        {
            size_t next = 0;
        };
        constexpr size_t NodeCount = 12000;
        constexpr size_t Step = 1237;
        static std::vector<Node> nodes(NodeCount);
        std::map<std::string, size_t> words;
        size_t place = 0;
        for (size_t i = 0; i < NodeCount; ++i)
            place = nodes[place].next = (place + Step) % NodeCount;
        for (size_t i = 0; i < 50; ++i)
            words["word " + std::to_string(i * 7919 % 1000)] += place;
    }

    static inline FrameTimes* measured = nullptr;

    Host::FrameLoop& frames;
    QQuickWindow& window;
    std::vector<Stage> stages;
    std::map<std::type_index, size_t> systems; // each system's index in `stages`
    size_t current = 0;
    double since = 0;
    size_t frameCount = 0;
    Creations created;
};

}
