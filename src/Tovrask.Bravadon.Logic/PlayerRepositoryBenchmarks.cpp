#include "Tovrask.Bravadon.Logic/PlayerRepository.h"

#include "Base/FillMembers.h"
#include "Base/Json.h"
#include "Host/BuildSettings.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/FakeHttp.h"
#include "Host/Testing/MemoryFiles.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Storage/StringEncoder.h"

#include <benchmark/benchmark.h>

#include <ctime>

// Measures how long saving and loading take, mostly with a player of about 0.9 MB.
namespace Tovrask::Bravadon::Logic
{

namespace
{

Ref<Data::PlayerUserData> LongPlayer(size_t bytes = 900'000)
{
    auto player = New<Data::PlayerUserData>();
    FillMembers(*player);
    while (WriteJson(ToPlayerUserDocument(*player), Storage::LocalDocuments).size() < bytes)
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

// Measures everything that a save does, except for the disk. The player has as much data as one who owns everything and
// is in the middle of a tournament.
void PlayerSave(benchmark::State& state)
{
    using namespace Host::Testing;
    const auto settings = New<Host::BuildSettings>();
    settings->storageKey = settings->storageVector = "0123456789abcdef";
    Host::BuildSettings::SetCurrent(settings);
    const Host::Platform platform{
        std::make_unique<MemoryFiles>(), std::make_unique<FakeHttp>(), std::make_unique<FakeDevice>()};
    const auto player = LongPlayer(300'000);
    player->IsTemporary = false;
    PlayerRepository players;
    const std::clock_t start = std::clock();
    for (auto _ : state)
    {
        player->BattleHubHintsShown++;
        players.SavePlayer(*player);
    }
    state.counters["save_ms"] = 1000.0 * (std::clock() - start) / CLOCKS_PER_SEC / state.iterations();
}

BENCHMARK(PlayerSave)->Unit(benchmark::kMillisecond);
BENCHMARK(PlayerToDocument)->Unit(benchmark::kMillisecond);
BENCHMARK(PlayerToStoredText)->Unit(benchmark::kMillisecond);
BENCHMARK(StoredTextToPlayer)->Unit(benchmark::kMillisecond);

}

}
