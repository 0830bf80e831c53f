#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"

#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Simulation;

constexpr float TickSeconds = 1 / 60.f;

struct SimulationModelTest : testing::Test
{
    const Testing::BattleCatalogs catalogs;
    const Ref<BattleSpecification> battleSpecification = Clone(TestArmies().BattleSpecification);
    Host::TimeScale timeScale;
    SimulationModel model{catalogs, *battleSpecification, *TestArmies().GetGameModeSpecificationById("Default"),
        TimeScaleProvider(&timeScale)};

    void Prepare()
    {
        model.CreateSimulation(60, "arena");
        model.PlayerTeam = &model.CreateTeam(SimulationModel::TeamAId, TileSide::Bottom);
        model.EnemyTeam = &model.CreateTeam(SimulationModel::TeamBId, TileSide::Top);
        model.StartSimulation();
        model.SetRandomSeed(7);
        model.SpawnTeamAArmy(*Testing::MakeArmy("captain", {"warden", "duelist", "archer"}, false), *model.PlayerTeam);
        model.SpawnTeamBArmy(*Testing::MakeArmy("gunner", {"lancer", "shade", "mender"}, true), *model.EnemyTeam);
        model.TickSimulation(TickSeconds);
    }

    void Start()
    {
        Prepare();
        model.Signals().DispatchPreBattleStartTriggeredSignal();
        model.SetSimulationState(SimulationState::Battle);
    }
};

}

TEST_F(SimulationModelTest, TurnsTheTimeOfFramesIntoTicks)
{
    std::vector<float> times;
    const Subscription ticks = model.OnFrameEnded.Subscribe([&](float deltaTime) { times.push_back(deltaTime); });
    model.TickSimulation(1); // Does nothing without a battle.
    Prepare();
    times.clear();

    const auto frame = [&](float ticks)
    {
        times.clear();
        model.TickSimulation(ticks * TickSeconds);
        return times;
    };
    const float long3 = 3.5f * TickSeconds;
    EXPECT_EQ(frame(0.4f), std::vector<float>());
    EXPECT_EQ(frame(3.5f), (std::vector<float>{0, 0, long3})) << "Only the last tick gets the time of the frame.";
    EXPECT_EQ(frame(0.2f).size(), 1u) << "The rest of the last frame counts.";
}

TEST_F(SimulationModelTest, KeepsItsSpeedAndTimer)
{
    battleSpecification->OvertimeInSeconds = 30;
    battleSpecification->OvertimeSpeedup = 2;
    timeScale.SetBaseValue(1.25f);
    Start();
    EXPECT_EQ(model.BattleTimer, 30);

    const auto passSeconds = [&](float seconds) { model.TickSimulation(seconds * timeScale.Effective()); };
    passSeconds(1);
    EXPECT_NEAR(model.BattleTimer, 29, 0.001) << "the timer runs in real time";

    model.SpeedupFactor = 1.5f;
    model.HasSpeedUp = model.ForceUpdateSpeedState = true;
    passSeconds(1);
    EXPECT_EQ(timeScale.BaseValue(), 1.5f);

    model.SpeedupFactor = 2.5f;
    model.ForceUpdateSpeedState = true;
    passSeconds(1);
    EXPECT_EQ(timeScale.BaseValue(), 2.5f) << "A new factor is used at once.";
    EXPECT_NEAR(model.BattleTimer, 27, 0.001);

    {
        const Host::TimeScaleOverride pause = timeScale.Override(0);
        model.TickSimulation(0);
        EXPECT_NEAR(model.BattleTimer, 27, 0.001);
        EXPECT_EQ(timeScale.BaseValue(), 2.5f);
    }

    model.BattleTimer = 10;
    model.TickSimulation(0);
    EXPECT_EQ(timeScale.BaseValue(), 2) << "overtime has its own speed";

    model.DisableBattleTimeout = true;
    passSeconds(1);
    EXPECT_EQ(model.BattleTimer, 10);

    model.DestroySimulation();
    EXPECT_EQ(timeScale.BaseValue(), 1.25f) << "The normal speed of the game is restored.";
}

TEST_F(SimulationModelTest, EndsOnceWithoutWinnerWhenItsTimeIsOver)
{
    Start();
    int ends = 0;
    const Subscription ticks = model.OnFrameEnded.Subscribe(
        [&]
        {
            for (const BattleEndEventComponent& end : model.EcsWorld().GetFilter<BattleEndEventComponent>())
            {
                ++ends;
                EXPECT_FALSE(end.WinningTeam);
            }
        });
    model.BattleTimer = 0.05f;
    for (int frame = 0; frame < 30; ++frame)
        model.TickSimulation(TickSeconds);

    EXPECT_EQ(ends, 1);
    EXPECT_EQ(model.BattleTimer, 0);
    EXPECT_EQ(model.GetState(), SimulationState::EndBattle);
}

TEST_F(SimulationModelTest, KeepsItsWinnerWhenTheTimeIsOverRightAfterTheLastOneFell)
{
    Start();
    while (!model.GetGameModeState().BattleEnded())
        model.TickSimulation(TickSeconds);
    const TeamComponent* winner = model.GetGameModeState().WinningTeam;
    ASSERT_EQ(model.GetState(), SimulationState::Battle);

    model.BattleTimer = TickSeconds / 2;
    for (int frame = 0; frame < 70; ++frame)
        model.TickSimulation(TickSeconds);
    EXPECT_EQ(model.GetState(), SimulationState::EndBattle);
    EXPECT_EQ(model.GetGameModeState().WinningTeam, winner);
}

TEST_F(SimulationModelTest, PlaysTheSameBattleWhateverTheFrames)
{
    const auto play = [&](float frameSeconds)
    {
        Start();
        model.DisableBattleTimeout = true;
        while (model.GetState() != SimulationState::EndBattle)
            model.TickSimulation(frameSeconds);
        std::string result = model.GetGameModeState().WinningTeam->TeamId;
        for (const ChampionComponent* champion : model.GetPlayerChampions())
            result += " " + champion->Health.ToString();
        return result + " " + std::to_string(model.BattleDurationInSeconds());
    };
    EXPECT_EQ(play(TickSeconds), play(0.1f));
}

TEST_F(SimulationModelTest, SurvivesItsListeners)
{
    Start();
    Subscription ticks = model.OnFrameEnded.Subscribe([] { throw InvalidOperationException("A view failed."); });
    EXPECT_THROW(model.TickSimulation(TickSeconds), InvalidOperationException);
    EXPECT_EQ(model.EcsWorld().GetFilter<ChampionAttackEventComponent>().Count(), 0) << "events never come twice";
    EXPECT_EQ(model.EcsWorld().GetFilter<BattleStartEventComponent>().Count(), 0);

    ticks = model.OnFrameEnded.Subscribe([&] { model.DestroySimulation(); });
    model.TickSimulation(1);
    EXPECT_FALSE(model.HasSimulation());
}

TEST_F(SimulationModelTest, FollowsThePlayerOnTheBoard)
{
    Prepare();
    const Data::PlacedChampionData archer("archer", 1);
    model.CreatePlayerChampion(archer);
    EXPECT_EQ(model.GetPlayerChampions().size(), 4u);
    EXPECT_EQ(model.GetAllTiles()[0].ChampionId, "archer");

    model.SetPlayerChampionLevel("archer", 3);
    EXPECT_EQ(model.GetPlayerChampion("archer")->Level(), 3);

    model.DestroyChampion(archer);
    EXPECT_TRUE(model.GetAllTiles()[0].IsEmpty());
    EXPECT_THROW(model.DestroyChampion(archer), ArgumentException);

    EXPECT_THROW(model.CreateBattleModifier(*model.PlayerTeam, {"Unknown", "", 0}), ArgumentException);
}

TEST_F(SimulationModelTest, CopiesArtifactsBeforeTheyChange)
{
    const SimulationModel::Artifacts artifacts{
        New<Data::ArtifactData>(catalogs.ArtifactsCatalog->GetEntryAt(0)->id, 1)};

    FixedPoint::Random random(1);
    const SimulationModel::Artifacts fighting = model.ModifyArtifactsPreBattle(artifacts, {}, random);
    fighting[0]->Count = 5;
    EXPECT_EQ(artifacts[0]->Count, 1);
}

}
