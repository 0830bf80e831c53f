#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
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
    // The end of the battle that has just begun, as the simulation alone finds it.
    std::string ExpectedResult()
    {
        const Data::TournamentData& tournament = *Player().CurrentTournament();
        const auto& startup = *resources.LoadAsset<Config::StartupStateConfig>(AssetReference("startup"));
        const Config::Catalogs& catalogs = *startup.catalogIndex;
        const auto battle = Logic::CreateSimulationModel({
            .Catalogs = &catalogs,
            .BattleSpecification = startup.battleSpecificationConfig,
            .GameModeSpecification = catalogs.GameplayModesCatalog->defaultGameplayMode->gameModeSpecificationConfig,
            .Seed = tournament.CachedRandomSeed.value(),
            .TeamA = Player().Army,
            .TeamB = tournament.CurrentOpponent->Battles[0]->Army,
            .ArenaId = tournament.Parameters->ArenaId,
        });
        battle->TickSimulation(1.0f / 60);
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->SetSimulationState(Simulation::SimulationState::Battle);
        while (battle->GetState() != Simulation::SimulationState::EndBattle)
            battle->TickSimulation(1.0f / 60);
        const auto* winner = battle->GetGameModeState().WinningTeam;
        return winner == battle->PlayerTeam ? "Opponent defeated" : winner ? "Your opponent won" : "Draw";
    }
};

TEST_F(GameTest, BattlesEndAsTheirSimulationsDoAndFollowEachOther)
{
    for (int number = 0; number < 3; number++)
    {
        StartBattle();
        const std::string expected = ExpectedResult();
        Tap("×2.5");
        auto& result = WaitFor<Views::BattleOverStateUiView>();
        Tap("Continue"); // shows everything at once
        EXPECT_EQ(result.BriefStatistics(), expected) << number;
        Tap("Continue");
    }
}

TEST_F(GameTest, TheBackendLearnsHowEachScreenRuns)
{
    remoteConfiguration = R"({"activeEventGroups": ["performance"]})";
    WaitFor<Views::TournamentStateUiView>();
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
    EXPECT_EQ(events, "device-info: app-loading-time:TournamentState performance-test: transition:TournamentState "
                      "state:TournamentState transition:MessageBoxState ");
}

TEST_F(GameTest, AsksBeforeItQuitsAndWaitsForTheAnswer)
{
    WaitFor<Views::TournamentStateUiView>();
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
