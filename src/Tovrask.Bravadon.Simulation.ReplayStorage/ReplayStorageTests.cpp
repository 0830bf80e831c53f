#include "Base/Json.h"
#include "Host/Testing/MemoryFiles.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplayFileStore.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

namespace
{

TEST(ReplayStorageTest, WritesTheKeysThatOtherProgramsRead)
{
    const Ref<Replay> replay = New<Replay>();
    replay->SimulationInfo = New<SimulationInfo>();
    replay->GameModeSpecificationOverride = New<GameModeSpecificationOverride>();
    replay->GameModeSpecificationOverride->SpawnTimerInSeconds = FixedPoint::Fix(5) / 2; // "Raw" is 2.5 * 2^32.
    const Ref<Champion> champion = New<Champion>();
    champion->ChampionId = "archer";
    champion->BoardPosition = {3, 1};
    replay->TeamA->Champions.Add(champion);

    EXPECT_EQ(ToJson(*replay), R"({
  "AuthorUid": null,
  "Created": "0001-01-01T00:00:00",
  "TeamA": {
    "Champions": [
      {
        "ChampionId": "archer",
        "Level": 0,
        "BoardPosition": {
          "X": 3,
          "Y": 1
        },
        "StatsAdjustments": null
      }
    ],
    "Hero": null,
    "Artifacts": [],
    "BattleModifiers": []
  },
  "TeamB": {
    "Champions": [],
    "Hero": null,
    "Artifacts": [],
    "BattleModifiers": []
  },
  "SimulationInfo": {
    "SimulationVersion": null,
    "TicksPerSeconds": 0,
    "RandomSeed": 0
  },
  "BoardId": null,
  "GameModeSystemId": "Default",
  "GameModeSpecificationOverride": {
    "SpawnTimerInSeconds": {
      "Raw": 10737418240,
      "AsDoubleUnsafe": 2.5,
      "AsFloatUnsafe": 2.5,
      "AsLong": 2,
      "AsInt": 2,
      "Fraction": 500000
    },
    "AttackIncreasePercentagePerWave": null,
    "DefenseIncreasePercentagePerWave": null,
    "AttackRateIncreasePercentagePerWave": null,
    "MaxHealthIncreasePercentagePerWave": null,
    "NumberOfZombiesToSpawn": null,
    "MinimumZombiesAlive": null,
    "MaximumZombiesAlive": null
  }
})");
    EXPECT_TRUE(AreEqual(ReplayFromJson(ToJson(*replay)).Get(), replay.Get()));
}

TEST(ReplayStorageTest, MissingValuesHaveDefaults)
{
    const Ref<Replay> replay = ReplayFromJson(R"({"TeamB": {"Champions": [{"Level": 2}]}})");
    EXPECT_EQ(replay->GameModeSystemId, "Default");
    EXPECT_TRUE(replay->TeamA->Champions.empty());
    EXPECT_FALSE(replay->TeamB->Champions[0]->StatsAdjustments);
}

TEST(ReplayStorageTest, SkipsUnknownValues)
{
    EXPECT_EQ(ReplayFromJson(R"({"Mood": 3, "BoardId": "arena"})")->BoardId, "arena");
}

TEST(ReplayStorageTest, OnlyTheRawValueOfANumberCounts)
{
    const Ref<Replay> replay = ReplayFromJson(
        R"({"GameModeSpecificationOverride": {"SpawnTimerInSeconds": {"Raw": 10737418240, "AsInt": 7}}})");
    EXPECT_EQ(FixedPoint::Fix(*replay->GameModeSpecificationOverride->SpawnTimerInSeconds), FixedPoint::Fix(5) / 2)
        << "The raw value is 2.5 * 2^32.";
}

TEST(ReplayStorageTest, RefusesAValueOfAnotherType)
{
    EXPECT_THROW(ReplayFromJson(R"({"TeamA": "Reds"})"), JsonException);
}

TEST(ReplayStorageTest, ReadsAStoredFile)
{
    Host::Testing::MemoryFiles files;
    ReplayFileStore store(files);
    const Ref<Replay> replay = New<Replay>();
    replay->AuthorUid = "player";
    store.Store("Replay/last.json", replay);
    EXPECT_EQ(store.Get("Replay/last.json")->AuthorUid, "player");
}

TEST(ReplayStorageTest, AMissingFileIsAnError)
{
    Host::Testing::MemoryFiles files;
    ReplayFileStore store(files);
    EXPECT_THROW(store.Get("Replay/missing.json"), Host::FileNotFoundException);
}

TEST(ReplayStorageTest, StoringNeedsAPathAndAReplay)
{
    Host::Testing::MemoryFiles files;
    ReplayFileStore store(files);
    EXPECT_THROW(store.Store("  ", New<Replay>()), ArgumentNullException);
    EXPECT_THROW(store.Store("Replay/last.json", nullptr), ArgumentNullException);
}

}

}
