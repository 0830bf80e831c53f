#include <benchmark/benchmark.h>

#include "Tools/Content/Asset.h"
#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"

#include <map>

namespace Content
{
namespace
{
// What start-up reads before the first player: every catalog and all that the entries point to.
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
}
}
