#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/PreparedBattle.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

#include <gtest/gtest.h>

#include <sstream>

namespace Tovrask::Bravadon::Game
{

namespace
{

class GameTest : public testing::Test, protected PlayedGame
{
protected:
    // The end of a prepared battle as the simulation alone finds it.
    std::string ExpectedResult(int number)
    {
        const auto& startup = *resources.LoadAsset<Config::StartupStateConfig>(AssetReference("startup"));
        const Simulation::AllSpecifications specifications =
            Config::GetAllSpecifications(*startup.catalogIndex, *startup.battleSpecificationConfig);
        Simulation::ReplayPlayer player(
            Controllers::PreparedBattle::MakeArmies(specifications, number), specifications);
        player.PlayBattleSimulation(300);
        const auto* winner = player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam;
        return winner == player.TeamA ? "Opponent defeated" : winner ? "Your opponent won" : "Draw";
    }
};

TEST_F(GameTest, BattlesEndAsTheirSimulationsDoAndFollowEachOther)
{
    for (int number = 0; number < 3; number++)
    {
        WaitFor<Views::BattleStateUiView>();
        Tap("×2.5");
        auto& result = WaitFor<Views::BattleOverStateUiView>();
        Tap("Continue"); // shows everything at once
        EXPECT_EQ(result.BriefStatistics(), ExpectedResult(number)) << number;
        Tap("Continue");
    }
}

TEST_F(GameTest, TheBackendLearnsHowEachScreenRuns)
{
    remoteConfiguration = R"({"activeEventGroups": ["performance"]})";
    WaitFor<Views::BattleStateUiView>();
    test.Step(90);
    test.ReleaseKey(Qt::Key_Back);
    WaitFor<Views::MessageBoxStateUiView>();

    std::string events;
    std::istringstream sent(test.platform.files->Read("Analytics/waiting.jsonl"));
    for (std::string json; std::getline(sent, json);)
    {
        const auto event = ReadJson<Plinthor::BigQueryEventData>(json);
        if (event->GroupId == "performance")
            events += event->EventId + ":" + event->P1.value_or("") + " ";
    }
    EXPECT_EQ(events, "device-info: app-loading-time:BattleState performance-test: transition:BattleState "
                      "state:BattleState transition:MessageBoxState ");
}

TEST_F(GameTest, AsksBeforeItQuitsAndWaitsForTheAnswer)
{
    WaitFor<Views::BattleStateUiView>();
    test.Step(90); // Keys count when it has entered.
    test.ReleaseKey(Qt::Key_Back);
    WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_EQ(test.frames.Scale().Effective(), 0);

    Tap("No");
    test.Step(3);
    EXPECT_EQ(Find<Views::MessageBoxStateUiView>(), nullptr);
    EXPECT_GT(test.frames.Scale().Effective(), 0);
}

}

}
