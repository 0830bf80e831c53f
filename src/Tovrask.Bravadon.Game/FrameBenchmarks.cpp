#include "Host.Qt/Scene/Remains.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Testing/BattleOnStage.h"
#include "Tovrask.Bravadon.Game/Testing/BattleScreen.h"
#include "Tovrask.Bravadon.Game/Testing/StoredTimes.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

#if !__has_feature(address_sanitizer)
extern "C" void* __libc_malloc(size_t size);
extern "C" void* malloc(size_t size)
{
    ++Tovrask::Bravadon::Game::creations.allocations;
    return __libc_malloc(size);
}
#endif

// Qt's hooks for debugging tools. Qt calls them for every object that is created or destroyed.
extern "C" Q_DECL_IMPORT quintptr qtHookData[];

namespace Tovrask::Bravadon::Game
{

namespace
{

std::vector<std::pair<std::string, StageTimes>> measuredRuns;

void CountObjects()
{
    constexpr int ObjectMade = 3;
    constexpr int ObjectGone = 4;
    qtHookData[ObjectMade] =
        reinterpret_cast<quintptr>(+[](QObject*) { ++creations.objects, ++creations.livingObjects; });
    qtHookData[ObjectGone] = reinterpret_cast<quintptr>(+[](QObject*) { --creations.livingObjects; });
}

struct Run
{
    const char* name;
    float speed = 1;
    bool isOvertime = false;
    int zombies = 0;
};

constexpr Run Runs[] = {
    {.name = "Speed1"},
    {.name = "Speed2.5", .speed = 2.5f},
    {.name = "Overtime", .isOvertime = true},
    {.name = "60Figures", .zombies = 50},
};

// Other programs can slow a measurement down, so the shortest times are the most exact ones. Only `longest` keeps its
// highest value.
void KeepBest(StageTimes& best, const StageTimes& times)
{
    if (best.empty())
        best = times;
    for (auto& [name, time] : best)
        for (const auto& [otherName, other] : times)
            if (name == otherName)
                time = {std::min(time.median, other.median), std::min(time.slow, other.slow),
                    std::max(time.longest, other.longest)};
}

std::string Table(const StageTimes& times)
{
    std::string table = "\n  median     95 %  longest  ms\n";
    for (const auto& [name, time] : times)
    {
        char line[100];
        std::snprintf(line, sizeof line, "%8.3f %8.3f %8.3f  ", time.median, time.slow, time.longest);
        table += line + name + '\n';
    }
    return table;
}

// Measures frames of the real battle screen. p95_ms is the processor time of a frame without Qt. Only one frame in
// twenty takes longer. whole_p95_ms includes Qt's layout and scene.
void Frame(benchmark::State& state, const Run& run)
{
    constexpr int WarmUpFrames = 60;
    constexpr int Frames = 600;
    constexpr float LongLife = 20; // factor for the champions' health: all must live until the measurement ends

    CountObjects();
    BattleScreen screen({.draws = true});
    QQuickWindow& window = screen.game.test.stage.Window();
    StageTimes best;
    int64_t allocations = 0;
    int64_t objects = 0;
    for (auto _ : state)
    {
        screen.Show({.zombies = run.zombies, .health = LongLife});
        const auto isReady = [&]
        {
            return screen.IsFighting() &&
                   (!run.isOvertime ||
                       screen.battle->ViewSystemData().GetBattleTimer() < Logic::SimulationModel::OvertimeSeconds);
        };
        while (!isReady())
            screen.game.Step(0.1);
        if (run.speed > 1)
            screen.battle->EnableSpeedup(run.speed);
        for (int frame = 0; frame < WarmUpFrames; ++frame)
        {
            screen.game.Step(1.0 / 60);
            FrameTimes::Draw(window);
        }

        FrameTimes times(screen.game.test.frames, window);
        for (int frame = 0; frame < Frames && screen.IsFighting(); ++frame)
            times.Step();
        KeepBest(best, times.Times());
        allocations += times.CreatedByGame().allocations;
        objects += times.CreatedByGame().objects;
    }

    const StageTime& game = best.back().second;
    state.counters["p95_ms"] = game.slow;
    state.counters["whole_p95_ms"] = best.at(best.size() - 2).second.slow;
    state.counters["longest_ms"] = game.longest;
    state.counters["allocations"] = static_cast<double>(allocations / Frames / state.iterations());
    state.counters["objects"] = static_cast<double>(objects);
    state.SetLabel(Table(best));
    measuredRuns.emplace_back(run.name, best);
}

const bool areRegistered = []
{
    for (const Run& run : Runs)
        benchmark::RegisterBenchmark((std::string("Frame/") + run.name).c_str(), Frame, run)
            ->Unit(benchmark::kMillisecond)
            ->Iterations(3);
    return true;
}();

// Fails if a stage of the frame takes much longer than its stored time.
void Compare(benchmark::State& state)
{
    // The path is relative to the top folder, where scripts/bench runs.
    const std::string fileName = "src/Tovrask.Bravadon.Game/FrameTimes.txt";
    const StoredTimes stored(fileName);
    for (auto _ : state)
    {
        if (stored.IsEmpty() && measuredRuns.size() == std::size(Runs))
        {
            stored.Store(measuredRuns);
            state.SetLabel("The times were stored in " + fileName + ".");
            continue;
        }

        std::string slower;
        for (const auto& [run, times] : measuredRuns)
            slower += stored.FindSlower(run, times);
        if (!slower.empty())
            state.SkipWithError(("More than twice the stored time:\n" + slower + "If this change is intended, delete " +
                                 fileName + " and run scripts/bench Frame: it stores new times.")
                                    .c_str());
    }
}
BENCHMARK(Compare)->Name("Frame/comparison")->Iterations(1);

// Measures how much memory and how many objects earlier battles leave behind.
void Memory(benchmark::State& state)
{
    constexpr int Battles = 20;
    // Containers that grow stay below this limit. If each battle left a view behind, the limit would be exceeded.
    constexpr double MostKilobytes = 1000;

    CountObjects();
    BattleScreen screen;
    const auto playBattle = [&]
    {
        screen.Show({.health = 0.2f});
        while (screen.game.Find<Views::BattleOverStateUiView>()) // the view of the previous battle
            screen.game.Step(0.1);
        while (!screen.game.Find<Views::BattleOverStateUiView>())
            screen.game.Step(0.1);
        Host::Remains::DeleteAll();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        screen.game.test.bundles.Engine().collectGarbage();
    };
    const auto usedKilobytes = []
    {
        const struct mallinfo2 heap = mallinfo2();
        return static_cast<double>(heap.uordblks + heap.hblkhd) / 1024;
    };
    for (auto _ : state)
    {
        for (int battle = 0; battle < 2; ++battle)
            playBattle();
        const double kilobytes = usedKilobytes();
        const int64_t objects = creations.livingObjects;
        for (int battle = 2; battle < Battles; ++battle)
            playBattle();

        state.counters["kilobytes"] = kilobytes;
        state.counters["more_kilobytes"] = usedKilobytes() - kilobytes;
        state.counters["more_objects"] = static_cast<double>(creations.livingObjects - objects);
    }
    if (state.counters["more_objects"] > 0 || state.counters["more_kilobytes"] > MostKilobytes)
        state.SkipWithError(
            ("After battles, " + std::to_string(std::lround(state.counters["more_objects"])) + " objects and " +
                std::to_string(std::lround(state.counters["more_kilobytes"])) + " kilobytes are not released.")
                .c_str());
}
BENCHMARK(Memory)->Name("Frame/memory")->Unit(benchmark::kMillisecond)->Iterations(1);

// Measures what a player waits for before a battle begins.
void Start(benchmark::State& state)
{
    const auto measure = [&](const char* name, const auto& function)
    {
        const double start = FrameTimes::ProcessorMilliseconds();
        function();
        state.counters[name] = FrameTimes::ProcessorMilliseconds() - start;
    };
    for (auto _ : state)
    {
        {
            Controllers::BattleOnStage stage;
            const auto viewOf = [&](const char* champion) -> const Config::ChampionViewConfig&
            {
                const auto& entry = Need(stage.catalogs.GetChampionOrMinionEntry(champion));
                return stage.loaders.Load<Config::ChampionViewConfig>(entry.viewConfig);
            };
            const auto create = [&](const char* champion)
            {
                const Config::ChampionViewConfig& view = viewOf(champion);
                stage.pool.GetInstance<Views::ChampionWorldViewBase>(view.championWorldViewRef)->SetCharacter(champion);
                stage.pool.GetInstance<Host::ISceneObject>(view.championBattleUiViewRef);
            };
            create("EmpireKnight"); // Makes Qt load its own types before the measurement.
            measure("template_ms",
                [&] { stage.pool.GetInstance<Host::ISceneObject>(viewOf("EmpireRanger").championWorldViewRef); });
            measure("champion_ms", [&] { create("IceRanger"); });
        }

        BattleScreen screen;
        measure("battle_ms", [&] { screen.Show({}); });
        measure("first_frame_ms",
            [&]
            {
                while (!screen.game.Find<Views::BattleStateUiView>())
                    screen.game.Step(0.1);
                FrameTimes::Draw(screen.game.test.stage.Window());
            });
    }
}
BENCHMARK(Start)->Name("Frame/start")->Unit(benchmark::kMillisecond)->Iterations(1);

}

}
