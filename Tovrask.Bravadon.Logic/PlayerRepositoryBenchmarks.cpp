#include <benchmark/benchmark.h>

#include "Base/FillMembers.h"
#include "Base/Json.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Storage/StringEncoder.h"

// What the game does at every step of a tournament, with a saved player of about 0.9 MB.
namespace Tovrask::Bravadon::Logic
{
namespace
{
Ref<Data::PlayerUserData> LongPlayer()
{
    auto player = New<Data::PlayerUserData>();
    FillMembers(*player);
    while (WriteJson(ToPlayerUserDocument(*player), Storage::LocalDocuments).size() < 900'000)
        player->Tournaments.Add(Clone(player->Tournaments[0]));
    return player;
}

void PlayerToDocument(benchmark::State& state)
{
    const auto player = LongPlayer();
    for (auto _ : state)
        benchmark::DoNotOptimize(ToPlayerUserDocument(*player));
}

void PlayerToStoredText(benchmark::State& state)
{
    const auto player = LongPlayer();
    const Tovrask::Storage::StringEncoder encoder("key", "vector");
    for (auto _ : state)
        benchmark::DoNotOptimize(encoder.Encode(WriteJson(ToPlayerUserDocument(*player), Storage::LocalDocuments)));
}

void StoredTextToPlayer(benchmark::State& state)
{
    const Testing::TestCatalogs catalogs;
    const auto player = LongPlayer();
    const Tovrask::Storage::StringEncoder encoder("key", "vector");
    const std::string stored = encoder.Encode(WriteJson(ToPlayerUserDocument(*player), Storage::LocalDocuments));
    for (auto _ : state)
    {
        const auto document = ReadJson<Storage::PlayerUserDocument>(encoder.Decode(stored), Storage::LocalDocuments);
        benchmark::DoNotOptimize(ToPlayerUserData(document.Get(), catalogs, player));
    }
}

BENCHMARK(PlayerToDocument)->Unit(benchmark::kMillisecond);
BENCHMARK(PlayerToStoredText)->Unit(benchmark::kMillisecond);
BENCHMARK(StoredTextToPlayer)->Unit(benchmark::kMillisecond);
}
}
