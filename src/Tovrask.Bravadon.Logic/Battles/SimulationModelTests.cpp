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
        model.SpawnTeamAArmy(
            *Testing::MakeArmy("captain", {"warden", "duelist", "archer"}, /*isUpper=*/false), *model.PlayerTeam);
        model.SpawnTeamBArmy(
            *Testing::MakeArmy("gunner", {"lancer", "shade", "mender"}, /*isUpper=*/true), *model.EnemyTeam);
        model.TickSimulation(TickSeconds);
    }

    void Start()
    {
        Prepare();
        model.Signals().DispatchPreBattleStartTriggeredSignal();
        model.SetSimulationState(SimulationState::Battle);
    }
};

// A battle of 30 seconds in a game whose normal speed is 1.25. In the last ten seconds, the speed is 2.
struct BattleSpeedTest : SimulationModelTest
{
    BattleSpeedTest()
    {
        battleSpecification->OvertimeInSeconds = 30; // the length of the whole battle
        battleSpecification->OvertimeSpeedup = 2;
        timeScale.SetBaseValue(1.25f);
        Start();
    }

    void SelectSpeed(float speed)
    {
        model.SpeedupFactor = speed;
        model.HasSpeedUp = model.ForceUpdateSpeedState = true;
        model.TickSimulation(0);
    }

    void BeginOvertime()
    {
        model.BattleTimer = 10;
        model.TickSimulation(0);
    }

    void PassSecond() { model.TickSimulation(timeScale.Effective()); }
};

}

TEST_F(SimulationModelTest, TurnsTheTimeOfFramesIntoTicks)
{
    std::vector<float> times;
    const Subscription ticks = model.OnFrameEnded.Subscribe([&](float deltaTime) { times.push_back(deltaTime); });
    model.TickSimulation(1); // Does nothing without a battle.
    Prepare();

    const auto runFrame = [&](float ticks)
    {
        times.clear();
        model.TickSimulation(ticks * TickSeconds);
        return times;
    };
    const float longFrame = 3.5f * TickSeconds;
    EXPECT_EQ(runFrame(0.4f), std::vector<float>());
    EXPECT_EQ(runFrame(3.5f), (std::vector<float>{0, 0, longFrame}))
        << "Only the last tick gets the time of the frame.";
    EXPECT_EQ(runFrame(0.2f).size(), 1u) << "The last frame has left 0.9 ticks.";
}

TEST_F(BattleSpeedTest, TheTimerRunsInRealTime)
{
    EXPECT_EQ(model.BattleTimer, 30);
    PassSecond();
    EXPECT_NEAR(model.BattleTimer, 29, 0.001);
    SelectSpeed(2.5f);
    PassSecond();
    EXPECT_NEAR(model.BattleTimer, 28, 0.001);
}

TEST_F(BattleSpeedTest, ASelectedSpeedIsUsedAtOnce)
{
    for (const float speed : {1.5f, 2.5f})
    {
        SelectSpeed(speed);
        EXPECT_EQ(timeScale.BaseValue(), speed);
    }
}

TEST_F(BattleSpeedTest, APauseChangesNeitherTimerNorSpeed)
{
    SelectSpeed(2.5f);
    const Host::TimeScaleOverride pause = timeScale.Override(0);
    model.TickSimulation(0);
    EXPECT_EQ(model.BattleTimer, 30);
    EXPECT_EQ(timeScale.BaseValue(), 2.5f);
}

TEST_F(BattleSpeedTest, OvertimeHasItsOwnSpeed)
{
    SelectSpeed(2.5f);
    BeginOvertime();
    EXPECT_EQ(timeScale.BaseValue(), 2);
}

TEST_F(BattleSpeedTest, TheTimerCanBeDisabled)
{
    model.DisableBattleTimeout = true;
    PassSecond();
    EXPECT_EQ(model.BattleTimer, 30);
}

TEST_F(BattleSpeedTest, TheEndRestoresTheNormalSpeed)
{
    SelectSpeed(2.5f);
    BeginOvertime();
    model.DestroySimulation();
    EXPECT_EQ(timeScale.BaseValue(), 1.25f);
}

TEST_F(SimulationModelTest, EndsOnceWithoutWinnerWhenTimeIsUp)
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

TEST_F(SimulationModelTest, ADecidedBattleKeepsItsWinner)
{
    Start();
    while (!model.GetGameModeState().BattleEnded())
        model.TickSimulation(TickSeconds);
    const TeamComponent* winner = model.GetGameModeState().WinningTeam;
    ASSERT_EQ(model.GetState(), SimulationState::Battle) << "A decided battle ends within a second, but not at once.";

    model.BattleTimer = TickSeconds / 2; // The time is up in the next tick.
    for (int frame = 0; frame < 70; ++frame)
        model.TickSimulation(TickSeconds);
    EXPECT_EQ(model.GetState(), SimulationState::EndBattle);
    EXPECT_EQ(model.GetGameModeState().WinningTeam, winner);
}

TEST_F(SimulationModelTest, TheFrameRateDoesNotChangeTheBattle)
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
    EXPECT_EQ(play(/*frameSeconds=*/TickSeconds), play(/*frameSeconds=*/0.1f));
}

TEST_F(SimulationModelTest, AFailingListenerDoesNotRepeatEvents)
{
    Start();
    const auto countStarts = [this] { return model.EcsWorld().GetFilter<BattleStartEventComponent>().Count(); };
    const Subscription ticks = model.OnFrameEnded.Subscribe(
        [&]
        {
            EXPECT_EQ(countStarts(), 1);
            throw InvalidOperationException("A view failed.");
        });
    EXPECT_THROW(model.TickSimulation(TickSeconds), InvalidOperationException);
    EXPECT_EQ(countStarts(), 0);
    EXPECT_EQ(model.EcsWorld().GetFilter<ChampionAttackEventComponent>().Count(), 0);
}

TEST_F(SimulationModelTest, AListenerMayDestroyTheBattle)
{
    Start();
    const Subscription ticks = model.OnFrameEnded.Subscribe([&] { model.DestroySimulation(); });
    model.TickSimulation(1); // many ticks
    EXPECT_FALSE(model.HasSimulation());
}

TEST_F(SimulationModelTest, ThePlayersArmyMayChangeBeforeTheBattle)
{
    Prepare();
    const Data::PlacedChampionData archer("archer", /*level=*/1); // on the first tile
    model.CreatePlayerChampion(archer);
    EXPECT_EQ(model.GetPlayerChampions().size(), 3u + 1);
    EXPECT_EQ(model.GetAllTiles()[0].ChampionId, "archer");

    model.SetPlayerChampionLevel("archer", 3);
    EXPECT_EQ(model.GetPlayerChampion("archer")->Level(), 3);

    model.DestroyChampion(archer);
    EXPECT_TRUE(model.GetAllTiles()[0].IsEmpty());
    EXPECT_THROW(model.DestroyChampion(archer), ArgumentException) << "The tile is empty.";
}

TEST_F(SimulationModelTest, RefusesUnknownBattleModifiers)
{
    Prepare();
    const Data::BattleModifierData unknown("Unknown", /*targetClassOrigin=*/"", /*amount=*/0);
    EXPECT_THROW(model.CreateBattleModifier(*model.PlayerTeam, unknown), ArgumentException);
}

TEST_F(SimulationModelTest, ABattleUsesCopiesOfTheArtifacts)
{
    const std::string& anyArtifact = catalogs.ArtifactsCatalog->GetEntryAt(0)->id;
    const SimulationModel::Artifacts artifacts{New<Data::ArtifactData>(anyArtifact, /*count=*/1)};

    FixedPoint::Random random(1);
    const SimulationModel::Artifacts fighting =
        model.ModifyArtifactsPreBattle(artifacts, /*unlockedArtifacts=*/{}, random);
    fighting[0]->Count = 5;
    EXPECT_EQ(artifacts[0]->Count, 1);
}

}
