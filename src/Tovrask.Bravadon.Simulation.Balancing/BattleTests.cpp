#include "Base/RepositoryFiles.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleWatch.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.Balancing/TestBattles.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"
#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

#include <gtest/gtest.h>

#include <atomic>
#include <set>
#include <thread>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

constexpr int LongestBattle = 60; // seconds; some armies can never defeat each other
constexpr int TicksPerSecond = 60;

void PlayToEnd(ReplayPlayer& player)
try
{
    player.PlayBattleSimulation(LongestBattle);
}
catch (const BattleTimeoutException&)
{
}

struct PlayOptions
{
    bool verifyFrames = true;
    bool preventLulls = false; // A lull is a quiet phase of the battle, in which systems skip some work.
};

// Returns a description of the battle's end.
std::string Play(const Ref<ReplayStorage::Replay>& replay, const PlayOptions& options = {})
{
    ReplayPlayer player(replay, TestArmies(), {.VerifyFrames = options.verifyFrames});
    if (options.preventLulls)
        player.OnBeforeTick = [&player] { player.BattleSimulation.SimulationSystemData.Lull.NoteChange(); };
    PlayToEnd(player);
    return DescribeBattle(player.BattleSimulation);
}

// Returns an error, or everything that would look wrong to a player.
std::string FindProblems(int number)
try
{
    ReplayPlayer player(MakeTestBattle(number), TestArmies());
    const BattleWatch watch(player);
    PlayToEnd(player);
    return watch.Faults();
}
catch (const std::exception& error)
{
    return Describe(error);
}

// Returns the effects that champions cause in the first seconds of these battles.
std::set<const ModifierSpecificationBase*> CollectEffects(int numberOfBattles)
{
    std::set<const ModifierSpecificationBase*> effects;
    for (int number = 0; number < numberOfBattles; ++number)
    {
        ReplayPlayer player(MakeTestBattle(number), TestArmies());
        World& world = player.BattleSimulation.SimulationSystemData.EcsWorld;
        player.OnTick = [&]
        {
            for (const ModifierComponent& modifier : world.GetFilter<ModifierComponent>())
                if (Is<ChampionComponent>(modifier.Instigator) && Is<ChampionComponent>(modifier.Receiver))
                    effects.insert(modifier.ModifierSpecification);
        };
        player.StartBattleSimulation();
        player.Tick(15 * TicksPerSecond);
    }
    return effects;
}

// Calls function(thread) in all threads at once.
template<class Function>
void RunThreads(int count, Function function)
{
    std::vector<std::thread> threads;
    for (int i = 0; i < count; ++i)
        threads.emplace_back(function, i);
    for (std::thread& thread : threads)
        thread.join();
}

// Plays these battles in several threads. Returns the problems of each battle.
std::vector<std::string> FindProblemsOfBattles(int numberOfBattles)
{
    std::vector<std::string> problems(numberOfBattles);
    std::atomic<int> next = 0;
    TestArmies(); // Loads the armies before the threads start.
    RunThreads(static_cast<int>(std::thread::hardware_concurrency()),
        [&](int)
        {
            for (int number = next++; number < numberOfBattles; number = next++)
                problems[number] = FindProblems(number);
        });
    return problems;
}

std::string ReadText(const char* name)
{
    return ReadFile(FindInRepository("src/Tovrask.Bravadon.Simulation.Balancing/StoredBattle") / name);
}

}

TEST(Battle, AThousandRandomBattlesHaveNoVisibleFault)
{
    // The problems are errors, and everything that would look wrong to a player.
    const std::vector<std::string> problems = FindProblemsOfBattles(/*numberOfBattles=*/1000);
    for (size_t number = 0; number < problems.size(); ++number)
        EXPECT_EQ(problems[number], "") << "in battle " << number;
}

TEST(Battle, IsTheSameInEveryThread)
{
    constexpr int threads = 8;
    const Ref<ReplayStorage::Replay> replay = ReplayStorage::ReplayFromJson(ReadText("battle.json"));
    const std::string expected = Play(replay);
    std::string results[threads];
    RunThreads(threads,
        [&](int thread)
        {
            Play(MakeTestBattle(thread)); // An earlier battle must not influence the next one.
            results[thread] = Play(replay);
        });
    for (const std::string& result : results)
        EXPECT_EQ(result, expected);
}

// A lull is a quiet phase of a battle, in which the game skips some work.
TEST(Battle, LullsDoNotChangeTheResult)
{
    for (int number = 0; number < 50; ++number)
    {
        const Ref<ReplayStorage::Replay> replay = MakeTestBattle(number);
        EXPECT_EQ(Play(replay), Play(replay, {.preventLulls = true})) << "battle " << number;
    }
}

// A lull is a quiet phase of a battle, in which the game skips some work. The real game does not verify its frames.
// Without this verification, it also skips the updates of the modifiers' lifetimes in a lull.
TEST(Battle, LullsDoNotChangeTheResultInTheRealGame)
{
    for (int number = 50; number < 200; ++number) // The test with verified frames plays the first 50 battles.
    {
        const Ref<ReplayStorage::Replay> replay = MakeTestBattle(number);
        EXPECT_EQ(Play(replay, {.verifyFrames = false}), Play(replay, {.verifyFrames = false, .preventLulls = true}))
            << "battle " << number;
    }
}

TEST(Battle, RemovedChampionsMayStillCauseEffects)
{
    const std::set<const ModifierSpecificationBase*> effects = CollectEffects(/*numberOfBattles=*/60);
    ASSERT_GT(effects.size(), 30) << "The test needs many different effects.";

    for (const ModifierSpecificationBase* effect : effects)
    {
        ReplayPlayer player(ReplayStorage::ReplayFromJson(ReadText("battle.json")), TestArmies());
        player.StartBattleSimulation();
        player.Tick(1);
        const auto champions = GetAllChampions(player.BattleSimulation.SimulationSystemData.EcsWorld);
        ChampionComponent& removed = *champions.TryGet(0);
        ChampionComponent& receiver = *champions.TryGet(champions.Count() - 1);
        player.BattleSimulation.DestroyEntity(removed.Entity);

        EXPECT_NO_THROW({
            player.BattleSimulation.EntityFactory.CreateModifier(&removed, &receiver, effect);
            player.Tick(3 * TicksPerSecond);
        }) << NameOf(typeid(*effect));
    }
}

TEST(Battle, RefusesInvalidReplays)
{
    using ReplayStorage::Replay;
    const std::pair<const char*, void (*)(Replay&)> mistakes[] = {
        {"no SimulationInfo", [](Replay& replay) { replay.SimulationInfo = {}; }},
        {"no time passes", [](Replay& replay) { replay.SimulationInfo->TicksPerSeconds = 0; }},
        {"so many ticks that the battle would last for hours",
            [](Replay& replay) { replay.SimulationInfo->TicksPerSeconds = INT32_MAX; }},
        {"unknown board", [](Replay& replay) { replay.BoardId = "moon"; }},
        {"unknown game mode", [](Replay& replay) { replay.GameModeSystemId = "chess"; }},
        {"unknown champion", [](Replay& replay) { replay.TeamA->Champions[0]->ChampionId = "nobody"; }},
        {"level beyond the tables", [](Replay& replay) { replay.TeamA->Champions[0]->Level = 99; }},
        {"too many champions",
            [](Replay& replay)
            {
                for (int i = 0; i < 100; ++i)
                    replay.TeamB->Champions.Add(replay.TeamA->Champions[0]);
            }},
        {"too many zombies",
            [](Replay& replay)
            {
                replay.GameModeSpecificationOverride = New<ReplayStorage::GameModeSpecificationOverride>();
                replay.GameModeSpecificationOverride->NumberOfZombiesToSpawn = INT32_MAX;
            }},
    };
    for (const auto& [name, makeMistake] : mistakes)
    {
        const Ref<Replay> replay = MakeTestBattle(1);
        EXPECT_NO_THROW(ReplayPlayer(replay, TestArmies()));
        makeMistake(*replay);
        EXPECT_THROW(ReplayPlayer(replay, TestArmies()), Exception) << name;
    }
}

TEST(Battle, StoredBattleEndsAsBefore)
{
    EXPECT_EQ(Play(ReplayStorage::ReplayFromJson(ReadText("battle.json"))), ReadText("result.txt"))
        << "The stored battles of players may also end differently, unless only the test armies have changed.\n"
           "If this change is intended, write the new result:\n"
           "scripts/replay src/Tovrask.Bravadon.Simulation.Balancing/StoredBattle/battle.json"
           " --specifications src/Tovrask.Bravadon.Simulation.AllSpecification/TestArmies"
           " > src/Tovrask.Bravadon.Simulation.Balancing/StoredBattle/result.txt";
}

}
