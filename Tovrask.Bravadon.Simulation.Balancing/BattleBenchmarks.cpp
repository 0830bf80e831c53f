#include <atomic>
#include <benchmark/benchmark.h>
#include <cstdlib>
#include <malloc.h>
#include <new>

#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Systems/PathfindingSystem.h"

namespace
{
struct Memory
{
    int64_t allocations = 0;
    int64_t used = 0; // Bytes
    int64_t peak = 0;
};
thread_local Memory memory;
}

// Everything that the benchmarks allocate is counted.
void* operator new(size_t size)
{
    void* block = std::malloc(size);
    if (!block)
        throw std::bad_alloc();

    ++memory.allocations;
    memory.used += static_cast<int64_t>(malloc_usable_size(block));
    memory.peak = std::max(memory.peak, memory.used);
    return block;
}

void operator delete(void* block) noexcept
{
    memory.used -= static_cast<int64_t>(malloc_usable_size(block));
    std::free(block);
}

void operator delete(void* block, size_t) noexcept { operator delete(block); }

namespace Tovrask::Bravadon::Simulation
{
namespace
{
constexpr int Seeds = 200;
constexpr int Ticks = 3600;         // A minute of battle.
constexpr int TicksUntilWarm = 600; // Then every pool has the size that it needs.

void AddChampions(ReplayStorage::Army& army, const char* id, std::initializer_list<ReplayStorage::BoardPosition> tiles)
{
    for (const ReplayStorage::BoardPosition tile : tiles)
    {
        const auto champion = New<ReplayStorage::Champion>();
        champion->ChampionId = id;
        champion->Level = 1;
        champion->BoardPosition = tile;
        champion->StatsAdjustments = New<ReplayStorage::ChampionStatsAdjustments>();
        champion->StatsAdjustments->HealthPercentage = 2000; // All fight to the end.
        army.Champions.Add(champion);
    }
}

Ref<ReplayStorage::Army> MakeArmy(const char* hero, int front, int middle, int back)
{
    const auto army = New<ReplayStorage::Army>();
    AddChampions(*army, "warden", {{1, front}, {3, front}, {5, front}});
    AddChampions(*army, "lancer", {{0, middle}, {2, middle}, {4, middle}});
    AddChampions(*army, "duelist", {{6, middle}});
    AddChampions(*army, "archer", {{1, back}, {3, back}, {5, back}});
    army->Hero = New<ReplayStorage::Hero>();
    army->Hero->HeroId = hero;
    army->Hero->Level = 1;
    for (const char* id : {"crown", "banner", "trap"})
    {
        const auto artifact = New<ReplayStorage::Artifact>();
        artifact->ArtifactId = id;
        artifact->Count = 1;
        army->Artifacts.Add(artifact);
    }
    return army;
}

// Ten against ten, with two heroes, three artifacts and two synergies on each side.
Ref<ReplayStorage::Replay> MakeReplay(int seed)
{
    const auto replay = New<ReplayStorage::Replay>();
    replay->BoardId = "arena";
    replay->SimulationInfo = New<ReplayStorage::SimulationInfo>();
    replay->SimulationInfo->TicksPerSeconds = 60;
    replay->SimulationInfo->RandomSeed = seed;
    replay->TeamA = MakeArmy("captain", 4, 3, 0);
    replay->TeamB = MakeArmy("gunner", 5, 6, 9);
    return replay;
}

// Ten champions against wave after wave: 200 in a minute.
Ref<ReplayStorage::Replay> MakeHorde(int seed)
{
    const Ref<ReplayStorage::Replay> replay = MakeReplay(seed);
    replay->TeamB = New<ReplayStorage::Army>();
    replay->GameModeSystemId = "ZombieHorde";
    replay->GameModeSpecificationOverride = New<ReplayStorage::GameModeSpecificationOverride>();
    replay->GameModeSpecificationOverride->SpawnTimerInSeconds = Fix(3) / 10;
    replay->GameModeSpecificationOverride->NumberOfZombiesToSpawn = 2;
    replay->GameModeSpecificationOverride->MaxHealthIncreasePercentagePerWave = 0;
    for (const auto& champion : replay->TeamA->Champions)
        champion->StatsAdjustments->AttackPercentage = 1500;
    return replay;
}

AllSpecifications WithTwoSynergies()
{
    AllSpecifications specifications = TestArmies();
    specifications.AllSynergies = {};
    for (const char* id : {"Blade", "Shot"})
        specifications.AllSynergies.Add(id, TestArmies().AllSynergies.At(id));
    return specifications;
}

void PlayBattles(benchmark::State& state, Ref<ReplayStorage::Replay> (*makeReplay)(int seed), bool verifyFrames)
{
    const AllSpecifications specifications = WithTwoSynergies();
    const Memory before = memory;
    memory.peak = memory.used;
    int64_t allocations = 0;
    int64_t modifiers = 0;
    int64_t searches = 0;
    int seed = 0;
    for (auto _ : state)
    {
        ReplayPlayer player(makeReplay(seed++ % Seeds), specifications, {.VerifyFrames = verifyFrames});
        player.StartBattleSimulation();
        player.Tick(TicksUntilWarm);
        const int64_t allocationsWhenWarm = memory.allocations;
        player.Tick(Ticks - TicksUntilWarm);
        allocations += memory.allocations - allocationsWhenWarm;
        modifiers += player.BattleSimulation.SimulationSystemData.EcsWorld.GetFilter<ModifierComponent>().Count();
        searches += player.BattleSimulation.GetGameModeSystem<PathfindingSystem>().SearchCount();
    }
    const auto battles = static_cast<double>(state.iterations());
    using benchmark::Counter;
    state.counters["battles_per_second"] = Counter(battles, Counter::kIsRate); // Of one core.
    state.counters["ns_per_tick"] = Counter(battles * Ticks * 1e-9, Counter::kIsRate | Counter::kInvert);
    state.counters["allocations_per_tick"] = static_cast<double>(allocations) / battles / (Ticks - TicksUntilWarm);
    state.counters["peak_kilobytes"] = static_cast<double>(memory.peak - before.used) / 1024;
    state.counters["searches"] = static_cast<double>(searches) / battles;
    state.counters["modifiers_at_end"] = static_cast<double>(modifiers) / battles;
}

BENCHMARK_CAPTURE(PlayBattles, Battle, MakeReplay, false)->Iterations(Seeds)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlayBattles, BattleVerified, MakeReplay, true)->Iterations(Seeds)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlayBattles, BattleHorde, MakeHorde, false)->Iterations(Seeds)->Unit(benchmark::kMillisecond);
}
}
