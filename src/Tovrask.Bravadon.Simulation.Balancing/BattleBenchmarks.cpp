#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/PathfindingSystem.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

#include <cstdlib>
#include <ctime>
#include <new>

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
constexpr int TicksUntilWarm = 600; // Allocations are only counted after these ticks.

// Returns the test armies with some plain fighters added. Only the classes Blade and Shot have synergies.
AllSpecifications ReadSpecifications(AssetLinks& links)
{
    AllSpecifications specifications = TestArmies();
    specifications.AllSynergies = {};
    for (const char* id : {"Blade", "Shot"})
        specifications.AllSynergies.Add(id, TestArmies().AllSynergies.At(id));

    specifications.AllChampions = {};
    for (const auto [id, champion] : TestArmies().AllChampions)
        specifications.AllChampions.Add(id, champion);

    const std::string json = ReadFile(FindInRepository("src/Tovrask.Bravadon.Simulation.Balancing/Fighters.json"));
    const auto fighters =
        ReadJson<Map<std::string, Ref<ChampionSpecification>>>(json, {.refuseUnknown = true}, links, "fighters");
    for (const auto& [id, className] :
        {std::pair("tank", "Guard"), std::pair("blade", "Blade"), std::pair("bow", "Shot")})
    {
        ChampionSpecification& fighter = *fighters.At(id);
        fighter.LevelMultipliers = TestArmies().GetChampionById("warden")->LevelMultipliers;
        fighter.ClassSpecification = TestArmies().GetClassById(className);
        fighter.OriginSpecification = TestArmies().GetOriginById("Tide");
        specifications.AllChampions.Add(id, &fighter);
    }
    return specifications;
}

const AllSpecifications& Specifications()
{
    static AssetLinks links; // Owns the fighters.
    static const AllSpecifications specifications = ReadSpecifications(links);
    return specifications;
}

struct Formation
{
    int Front; // Front, Middle and Back are rows of the board.
    int Middle;
    int Back;
    const char* Hero;
};

// Three champions in front, four in the middle and three behind, with a hero and three artifacts.
Ref<ReplayStorage::Army> MakeArmy(const Formation& formation, std::initializer_list<const char*> champions)
{
    using ReplayStorage::BoardPosition;
    const BoardPosition tiles[] = {{1, formation.Front}, {3, formation.Front}, {5, formation.Front},
        {0, formation.Middle}, {2, formation.Middle}, {4, formation.Middle}, {6, formation.Middle}, {1, formation.Back},
        {3, formation.Back}, {5, formation.Back}};
    const auto army = New<ReplayStorage::Army>();
    for (const char* id : champions)
    {
        const auto champion = New<ReplayStorage::Champion>();
        champion->ChampionId = id;
        champion->Level = 1;
        champion->BoardPosition = tiles[army->Champions.size()];
        champion->StatsAdjustments = New<ReplayStorage::ChampionStatsAdjustments>();
        champion->StatsAdjustments->HealthPercentage = 2000; // a high value, so that the battle does not end early
        army->Champions.Add(champion);
    }
    army->Hero = New<ReplayStorage::Hero>();
    army->Hero->HeroId = formation.Hero;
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

Ref<ReplayStorage::Replay> MakeReplay(int seed, std::initializer_list<const char*> champions)
{
    const auto replay = New<ReplayStorage::Replay>();
    replay->BoardId = "arena";
    replay->SimulationInfo = New<ReplayStorage::SimulationInfo>();
    replay->SimulationInfo->TicksPerSeconds = 60;
    replay->SimulationInfo->RandomSeed = seed;
    replay->TeamA = MakeArmy({4, 3, 0, "captain"}, champions);
    replay->TeamB = MakeArmy({5, 6, 9, "gunner"}, champions);
    return replay;
}

// Ten plain fighters on each side, with four modifiers each.
Ref<ReplayStorage::Replay> MakeBattle(int seed)
{
    return MakeReplay(seed, {"tank", "tank", "tank", "blade", "blade", "blade", "blade", "bow", "bow", "bow"});
}

// Like MakeBattle, but the champions have active and triggered abilities.
Ref<ReplayStorage::Replay> MakeBattleOfAbilities(int seed)
{
    return MakeReplay(
        seed, {"warden", "warden", "warden", "lancer", "lancer", "lancer", "duelist", "archer", "archer", "archer"});
}

// One army against many small waves of zombies.
Ref<ReplayStorage::Replay> MakeHorde(int seed)
{
    const Ref<ReplayStorage::Replay> replay = MakeBattle(seed);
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

void PlayBattles(benchmark::State& state, Ref<ReplayStorage::Replay> (*makeReplay)(int seed), bool verifyFrames)
{
    const AllSpecifications& specifications = Specifications();
    const Memory before = memory;
    memory.peak = memory.used;
    int64_t allocations = 0;
    int64_t modifiers = 0;
    int64_t searches = 0;
    int seed = 0;
    const std::clock_t start = std::clock();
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
    const double seconds = static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC; // processor time of one core
    const auto battles = static_cast<double>(state.iterations());
    state.counters["battles_per_second"] = battles / seconds;
    state.counters["ns_per_tick"] = seconds * 1e9 / battles / Ticks;
    state.counters["ms_per_minute_of_battle"] = seconds * 1e3 / battles;
    state.counters["allocations_per_tick"] = static_cast<double>(allocations) / battles / (Ticks - TicksUntilWarm);
    state.counters["peak_kilobytes"] = static_cast<double>(memory.peak - before.used) / 1024;
    state.counters["searches"] = static_cast<double>(searches) / battles;
    state.counters["modifiers_at_end"] = static_cast<double>(modifiers) / battles;
}

BENCHMARK_CAPTURE(PlayBattles, Battle, MakeBattle, false)->Iterations(Seeds)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlayBattles, BattleVerified, MakeBattle, true)->Iterations(Seeds)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlayBattles, BattleHorde, MakeHorde, false)->Iterations(Seeds)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PlayBattles, BattleAbilities, MakeBattleOfAbilities, false)
    ->Iterations(Seeds)
    ->Unit(benchmark::kMillisecond);

}

}
