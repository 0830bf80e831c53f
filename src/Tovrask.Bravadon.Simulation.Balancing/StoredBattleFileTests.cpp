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

    static std::string Refusal(const std::string& path)
    {
        try
        {
            ReadStoredBattle(path, TestArmies(), Heroes::Optional);
            return {};
        }
        catch (const StoredBattleException& error)
        {
            EXPECT_TRUE(error.Message().starts_with(path));
            return error.Message().substr(error.Message().find("played. ") + 8);
        }
    }
};

TEST_F(StoredBattleFileTest, ReadingCreatesNothing)
{
    EXPECT_EQ(Refusal(folder / "battle.json"), "There is no such file.");
    EXPECT_FALSE(std::filesystem::exists(folder));
    EXPECT_EQ(Refusal(folder.parent_path()), "It is a folder.");
}

TEST_F(StoredBattleFileTest, SaysWhatIsWrongWithIt)
{
    const std::pair<const char*, void (*)(Replay&)> cases[] = {
        {"", [](Replay&) {}},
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
