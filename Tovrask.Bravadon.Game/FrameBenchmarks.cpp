#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Testing/BattleOnStage.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"

#include <benchmark/benchmark.h>

#include <ctime>

namespace
{

// Also those of Qt.
thread_local int64_t allocations = 0;

}

#ifndef __SANITIZE_ADDRESS__
extern "C" void* __libc_malloc(size_t size);
extern "C" void* malloc(size_t size)
{
    ++allocations;
    return __libc_malloc(size);
}
#endif

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr int WarmUpFrames = 60;

// Of this thread only: other programs take their time, too.
double ProcessorMilliseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

// Tells what the processor does in the frames of a battle, besides drawing. p95_ms is the time that only one frame of
// twenty exceeds; the stages are averages.
class FrameTimes
{
public:
    // It notes when each stage begins, so it must join the frames before everybody else.
    explicit FrameTimes(Host::FrameLoop& frames) : loop(frames)
    {
        for (size_t i = 0; i < starts.size(); ++i)
            subscriptions.push_back(
                frames.During(stages[i].first).Subscribe([this, i] { starts[i] = ProcessorMilliseconds(); }));
    }

    void Step()
    {
        const int64_t allocationsBefore = allocations;
        const double start = ProcessorMilliseconds();
        loop.Step(1.0 / 60);
        frames.push_back(ProcessorMilliseconds() - start);
        allocationCount += allocations - allocationsBefore;
        for (size_t i = 0; i + 1 < starts.size(); ++i)
            sums[i] += starts[i + 1] - starts[i];
    }

    void Report(benchmark::State& state)
    {
        const auto count = static_cast<double>(frames.size());
        std::ranges::sort(frames);
        state.counters["median_ms"] = frames[frames.size() / 2];
        state.counters["p95_ms"] = frames[frames.size() * 95 / 100];
        state.counters["longest_ms"] = frames.back();
        state.counters["allocations"] = static_cast<double>(allocationCount) / count;
        for (size_t i = 0; i + 1 < starts.size(); ++i)
            state.counters[stages[i].second] = sums[i] / count;
    }

private:
    static constexpr std::array<std::pair<Host::FrameStage, const char*>, 6> stages{{
        {Host::FrameStage::Updaters, "battle_ms"},
        {Host::FrameStage::Directors, "directors_ms"},
        {Host::FrameStage::Animators, "animators_ms"},
        {Host::FrameStage::Particles, "particles_ms"},
        {Host::FrameStage::Camera, "camera_ms"},
        {Host::FrameStage::Render, ""},
    }};

    Host::FrameLoop& loop;
    std::array<double, stages.size()> starts{};
    std::array<double, stages.size()> sums{};
    std::vector<double> frames;
    int64_t allocationCount = 0;
    Subscriptions subscriptions;
};

// The battle screen as players see it: ten against ten, at this speed in percent.
void Frame(benchmark::State& state)
{
    PlayedGame game;
    FrameTimes times(game.test.frames);
    for (auto _ : state)
    {
        game.StartBattle();
        if (state.range(0) == 250)
            game.Tap("×2.5");
        for (int frame = 0; frame < WarmUpFrames; ++frame)
            game.Step(1.0 / 60);
        for (int frame = 0; frame < 600 && game.Find<Views::BattleStateUiView>(); ++frame)
            times.Step();

        game.WaitFor<Views::BattleOverStateUiView>();
        game.Tap("Continue");
        game.Tap("Continue");
    }
    times.Report(state);
}
BENCHMARK(Frame)->Arg(100)->Arg(250)->ArgName("speed")->Unit(benchmark::kMillisecond)->Iterations(3);

// All champions in turn, row by row from the army's own edge of the board.
Ref<Data::ArmyData> MakeCrowd(const Config::Catalogs& catalogs, int count, bool isUpper)
{
    constexpr int Columns = 7;
    constexpr int LastRow = 9;

    const auto& champions = catalogs.ChampionsCatalog->entries;
    auto army = New<Data::ArmyData>();
    for (int i = 0; i < count; ++i)
    {
        auto champion = New<Data::PlacedChampionData>();
        champion->Id = champions[static_cast<size_t>(i) % champions.size()]->id;
        champion->Level = 1;
        const int row = i / Columns;
        champion->Position = New<Data::ChampionPositionData>(i % Columns, isUpper ? LastRow - row : row);
        army->Champions.Add(std::move(champion));
    }
    army->Hero = New<Data::HeroData>();
    army->Hero->Id = "EmpireHero";
    army->Hero->Level = 1;
    return army;
}

// As many figures as the largest hordes have, without the screen's header and buttons.
void FrameOfCrowd(benchmark::State& state)
{
    Controllers::BattleOnStage stage;
    FrameTimes times(stage.test.frames);
    const int armySize = static_cast<int>(state.range(0)) / 2;
    for (auto _ : state)
    {
        const auto battle =
            stage.MakeBattle(*MakeCrowd(stage.catalogs, armySize, false), *MakeCrowd(stage.catalogs, armySize, true));
        stage.Start(*battle);
        for (int frame = 0; frame < WarmUpFrames; ++frame)
            stage.test.frames.Step(1.0 / 60);
        for (int frame = 0; frame < 600 && !stage.IsOver(*battle); ++frame)
            times.Step();
    }
    times.Report(state);
}
BENCHMARK(FrameOfCrowd)->Arg(60)->ArgName("figures")->Unit(benchmark::kMillisecond)->Iterations(2);

}

}
