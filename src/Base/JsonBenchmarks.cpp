#include "Base/Json.h"

#include "Base/JsonText.h"

#include <benchmark/benchmark.h>

// Uses a saved player of about 0.9 MB. That is the size after playing for a long time.
namespace Base::JsonBenchmarks
{

struct Reward : Record
{
    std::string Id;
    int32_t Amount = 0;
    RECORD_TYPE
};

struct HeroReward : Reward
{
    std::string Hero;
    RECORD_TYPE
};

struct Battle : Record
{
    std::string Opponent;
    std::optional<DateTime> Date;
    float HealthRatio = 0;
    int64_t Damage = 0;
    bool Won = false;
    List<Ref<Reward>> Rewards;
    Map<std::string, int32_t> Kills;
    RECORD_TYPE
};

struct Player : Record
{
    List<Ref<Battle>> Battles;
    RECORD_TYPE
};

RECORD(HeroReward, Reward, FIELD(Hero, "h"))
using Rewards = Classes<Reward, HeroReward>;
RECORD_FAMILY(Reward, Record, Rewards, FIELD(Id, "id"), FIELD(Amount, "a"))
RECORD(Battle, Record, FIELD(Opponent, "o"), FIELD(Date, "d"), FIELD(HealthRatio, "hR"), FIELD(Damage, "da"), FIELD(Won, "w"),
    FIELD(Rewards, "rs"), FIELD(Kills, "ks"))
RECORD(Player, Record, FIELD(Battles, "bs"))

namespace
{

Ref<Player> LongPlayer()
{
    auto player = New<Player>();
    for (int i = 0; i < 4'000; i++)
    {
        auto battle = New<Battle>();
        battle->Opponent = "opponent " + std::to_string(i);
        battle->Date = DateTime::FromUnixMilliseconds(1'600'000'000'000 + i * 1'000'003LL);
        battle->HealthRatio = static_cast<float>(i) / 7;
        battle->Damage = i * 1'234'567LL;
        battle->Won = i % 2 == 0;
        auto reward = New<HeroReward>();
        reward->Id = "SoftCurrency";
        reward->Amount = i;
        reward->Hero = "EmpireHero";
        battle->Rewards = {reward, New<Reward>()};
        battle->Kills = {{"EmpireKnight", i % 9}, {"ForestAssassin", i % 7}, {"DesertBlademaster", 1}};
        player->Battles.Add(battle);
    }
    return player;
}

struct Sample
{
    Ref<Player> player = LongPlayer();
    std::string text = WriteJson(player);
};

const Sample& GetSample()
{
    static const Sample sample;
    return sample;
}

void JsonWrite(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(WriteJson(GetSample().player));
    state.counters["MB"] = static_cast<double>(GetSample().text.size()) / 1e6;
}

void JsonParse(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(JsonText(GetSample().text));
}

void JsonRead(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(ReadJson<Player>(GetSample().text));
}

void RecordCopy(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(Clone(GetSample().player));
}

void RecordCompare(benchmark::State& state)
{
    const Ref<Player> copy = Clone(GetSample().player);
    for (auto _ : state)
        benchmark::DoNotOptimize(AreEqual(GetSample().player.Get(), copy.Get()));
}

BENCHMARK(JsonWrite)->Unit(benchmark::kMillisecond);
BENCHMARK(JsonParse)->Unit(benchmark::kMillisecond);
BENCHMARK(JsonRead)->Unit(benchmark::kMillisecond);
BENCHMARK(RecordCopy)->Unit(benchmark::kMillisecond);
BENCHMARK(RecordCompare)->Unit(benchmark::kMillisecond);

}

}
