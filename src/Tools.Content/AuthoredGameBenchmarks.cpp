#include "Tools.Content/AuthoredGame.h"

#include "Tools.Content/Asset.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.Balancing/WinRates.h"

#include <benchmark/benchmark.h>

#include <ctime>
#include <map>

namespace Content
{

namespace
{

// Loads what the game reads at every start: startup.json, all catalogs, and everything that they point to. Assets
// behind an AssetReference are not loaded.
void LoadAuthoredGame(benchmark::State& state)
{
    std::map<std::string, std::string> texts;
    for (Asset& asset : AuthoredContent())
        texts.emplace(asset.guid, std::move(asset.text));

    for (auto _ : state)
    {
        Tovrask::AssetBundles::AssetStore store(Tovrask::Bravadon::Config::AssetKinds(),
            [&](const std::string& guid)
            {
                const auto text = texts.find(guid);
                return text == texts.end() ? std::nullopt : std::optional(text->second);
            });
        benchmark::DoNotOptimize(&store.Load("startup"));
    }
}

BENCHMARK(LoadAuthoredGame)->Unit(benchmark::kMillisecond);

// Plays whole battles between armies of ten champions of the game.
void PlayBattles(benchmark::State& state)
{
    using namespace Tovrask::Bravadon::Simulation;
    const AllSpecifications& specifications = AuthoredSpecifications();
    int battles = 0;
    double minutes = 0;
    const std::clock_t start = std::clock();
    for (auto _ : state)
    {
        ReplayPlayer player(MakeMixedBattle(specifications, battles++, {.ArmySize = 10}), specifications);
        player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
        minutes += player.TickCount() / 3600.0;
    }
    const double seconds = static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC; // CPU time of one core
    state.counters["ms_per_minute_of_battle"] = 1000 * seconds / minutes;
}

BENCHMARK(PlayBattles)->Name("PlayBattles/OfTheGame")->Iterations(200)->Unit(benchmark::kMillisecond);

}

}
