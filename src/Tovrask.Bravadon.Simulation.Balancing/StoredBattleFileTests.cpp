#include "Tovrask.Bravadon.Simulation.Balancing/StoredBattleFile.h"

#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"
#include "Tovrask.Bravadon.Simulation.Balancing/TestBattles.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

namespace Tovrask::Bravadon::Simulation
{

using ReplayStorage::Replay;

struct StoredBattleFileTest : testing::Test
{
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("battle-" + std::to_string(getpid()));

    ~StoredBattleFileTest() override { std::filesystem::remove_all(folder); }

    // Returns the reason why the battle is refused, or an empty text if it is not refused.
    static std::string Refusal(const std::string& path)
    {
        try
        {
            ReadStoredBattle(path, TestArmies(), Heroes::Optional);
            return {};
        }
        catch (const StoredBattleException& error)
        {
            const std::string start = path + " cannot be played. ";
            EXPECT_TRUE(error.Message().starts_with(start)) << error.Message();
            return error.Message().substr(start.size());
        }
    }
};

TEST_F(StoredBattleFileTest, ReadingAMissingFileCreatesNoFolder)
{
    EXPECT_EQ(Refusal(folder / "battle.json"), "There is no such file.");
    EXPECT_FALSE(std::filesystem::exists(folder));
}

TEST_F(StoredBattleFileTest, RefusesAFolder)
{
    std::filesystem::create_directory(folder);
    EXPECT_EQ(Refusal(folder), "It is a folder.");
}

TEST_F(StoredBattleFileTest, NamesTheMistakeInABattle)
{
    const std::pair<const char*, void (*)(Replay&)> cases[] = {
        {"", [](Replay&) {}}, // A battle without a mistake is not refused.
        {"TeamA is missing or has no champions.", [](Replay& replay) { replay.TeamA = nullptr; }},
        {"TeamB names no hero.", [](Replay& replay) { replay.TeamB->Hero = New<ReplayStorage::Hero>(); }},
        {"The hero of TeamA has level -2147483648, but the levels are 1 to 10.",
            [](Replay& replay)
            {
                replay.TeamA->Hero = New<ReplayStorage::Hero>();
                replay.TeamA->Hero->HeroId = "captain";
                replay.TeamA->Hero->Level = INT32_MIN;
            }},
        {"The replay has no SimulationInfo.", [](Replay& replay) { replay.SimulationInfo = nullptr; }},
    };
    std::filesystem::create_directory(folder);
    for (const auto& [refusal, damage] : cases)
    {
        const Ref<Replay> replay = MakeTestBattle(1);
        damage(*replay);
        std::ofstream(folder / "battle.json") << ToJson(*replay);
        EXPECT_EQ(Refusal(folder / "battle.json"), refusal);
    }
}

}
