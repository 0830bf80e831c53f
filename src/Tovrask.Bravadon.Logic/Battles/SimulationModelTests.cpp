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

constexpr int TicksPerSecond = 60;
constexpr float TickSeconds = 1.f / TicksPerSecond;

struct SimulationModelTest : testing::Test
{
    Testing::BattleCatalogs catalogs;
    const Ref<BattleSpecification> battleSpecification = Clone(TestArmies().BattleSpecification);
    Host::TimeScale timeScale;
    SimulationModel model{catalogs, *battleSpecification, *TestArmies().GetGameModeSpecificationById("Default"),
        TimeScaleProvider(&timeScale)};

    void Prepare()
    {
        model.CreateSimulation(TicksPerSecond, "arena");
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

    // Runs a frame of this length. Returns the times that listeners get, with an entry for each tick.
    std::vector<float> RunFrame(float lengthInTicks)
    {
        std::vector<float> times;
        const Subscription ticks = model.OnFrameEnded.Subscribe([&](float deltaTime) { times.push_back(deltaTime); });
        model.TickSimulation(lengthInTicks * TickSeconds);
        return times;
    }

    void PlayTicks(int count)
    {
        for (int tick = 0; tick < count; ++tick)
            model.TickSimulation(TickSeconds);
    }

    // Returns the winner, the health of the player's champions, and the duration.
    std::string PlayBattle(float frameSeconds)
    {
        Start();
        model.DisableBattleTimeout = true;
        while (model.GetState() != SimulationState::EndBattle)
            model.TickSimulation(frameSeconds);

        std::string result = model.GetGameModeState().WinningTeam->TeamId;
        for (const ChampionComponent* champion : model.GetPlayerChampions())
            result += " " + champion->Health.ToString();
        return result + " " + std::to_string(model.BattleDurationInSeconds());
    }

    // Counts the events of the current tick.
    template<class Event>
    int CountEvents() const
    {
        return model.EcsWorld().GetFilter<Event>().Count();
    }
};

// A battle that has just begun. Its last ten seconds are the overtime.
struct BattleSpeedTest : SimulationModelTest
{
    static constexpr int BattleSeconds = 30;
    static constexpr float NormalSpeed = 1.25f;
    static constexpr int OvertimeSpeed = 2;

    BattleSpeedTest()
    {
        // Despite its name, OvertimeInSeconds is the length of the whole battle.
        battleSpecification->OvertimeInSeconds = BattleSeconds;
        battleSpecification->OvertimeSpeedup = OvertimeSpeed;
        timeScale.SetBaseValue(NormalSpeed);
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
    EXPECT_EQ(RunFrame(/*lengthInTicks=*/60), std::vector<float>()) << "There is no battle yet.";

    Prepare();
    const float longFrame = 3.5f * TickSeconds;
    EXPECT_EQ(RunFrame(/*lengthInTicks=*/0.4f), std::vector<float>()) << "This frame is too short for a tick.";
    EXPECT_EQ(RunFrame(/*lengthInTicks=*/3.5f), (std::vector<float>{0, 0, longFrame}))
        << "Listeners advance animations by this time, so they get it only once in a frame.";
    EXPECT_EQ(RunFrame(/*lengthInTicks=*/0.2f).size(), 1u) << "The earlier frames have left 0.9 ticks.";
}

TEST_F(BattleSpeedTest, TheTimerRunsInRealTime)
{
    EXPECT_EQ(model.BattleTimer, BattleSeconds);
    PassSecond();
    EXPECT_NEAR(model.BattleTimer, BattleSeconds - 1, 0.001);

    SelectSpeed(2.5f);
    PassSecond();
    EXPECT_NEAR(model.BattleTimer, BattleSeconds - 2, 0.001) << "A faster battle does not shorten the time.";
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
    // During a pause, frames have no length, and the speed is 0. The timer must not divide by this speed.
    model.TickSimulation(0);
    EXPECT_EQ(model.BattleTimer, BattleSeconds);
    EXPECT_EQ(timeScale.BaseValue(), 2.5f);
}

TEST_F(BattleSpeedTest, OvertimeHasItsOwnSpeed)
{
    SelectSpeed(2.5f);
    BeginOvertime();
    EXPECT_EQ(timeScale.BaseValue(), OvertimeSpeed);
}

TEST_F(BattleSpeedTest, TheTimerCanBeDisabled)
{
    model.DisableBattleTimeout = true;
    PassSecond();
    EXPECT_EQ(model.BattleTimer, BattleSeconds);
}

TEST_F(BattleSpeedTest, TheEndRestoresTheNormalSpeed)
{
    SelectSpeed(2.5f);
    BeginOvertime();
    model.DestroySimulation();
    EXPECT_EQ(timeScale.BaseValue(), NormalSpeed);
}

TEST_F(SimulationModelTest, EndsOnceWithoutWinnerWhenTimeIsUp)
{
    Start();
    std::vector<const TeamComponent*> winners; // an entry for each event about the end
    const Subscription ticks = model.OnFrameEnded.Subscribe(
        [&]
        {
            for (const BattleEndEventComponent& end : model.EcsWorld().GetFilter<BattleEndEventComponent>())
                winners.push_back(end.WinningTeam);
        });
    model.BattleTimer = 3 * TickSeconds;
    PlayTicks(30);

    EXPECT_EQ(winners, std::vector<const TeamComponent*>{nullptr});
    EXPECT_EQ(model.BattleTimer, 0);
    EXPECT_EQ(model.GetState(), SimulationState::EndBattle);
}

TEST_F(SimulationModelTest, ADecidedBattleKeepsItsWinnerWhenTimeIsUp)
{
    Start();
    while (!model.GetGameModeState().BattleEnded())
        PlayTicks(1);
    const TeamComponent* winner = model.GetGameModeState().WinningTeam;
    ASSERT_TRUE(winner);
    ASSERT_EQ(model.GetState(), SimulationState::Battle) << "A decided battle ends within a second, but not at once.";

    model.BattleTimer = TickSeconds / 2; // The time is up in the next tick.
    PlayTicks(TicksPerSecond);
    EXPECT_EQ(model.GetState(), SimulationState::EndBattle);
    EXPECT_EQ(model.GetGameModeState().WinningTeam, winner);
}

TEST_F(SimulationModelTest, TheFrameRateDoesNotChangeTheBattle)
{
    EXPECT_EQ(PlayBattle(/*frameSeconds=*/TickSeconds), PlayBattle(/*frameSeconds=*/0.1f));
}

TEST_F(SimulationModelTest, AFailingListenerDoesNotRepeatEvents)
{
    Start();
    const Subscription ticks = model.OnFrameEnded.Subscribe(
        [&]
        {
            EXPECT_EQ(CountEvents<BattleStartEventComponent>(), 1);
            EXPECT_GT(CountEvents<ChampionAttackEventComponent>(), 0);
            throw InvalidOperationException("A view failed.");
        });
    EXPECT_THROW(model.TickSimulation(TickSeconds), InvalidOperationException);
    EXPECT_EQ(CountEvents<BattleStartEventComponent>(), 0) << "The next tick must not start the battle again.";
    EXPECT_EQ(CountEvents<ChampionAttackEventComponent>(), 0);
}

TEST_F(SimulationModelTest, AListenerMayDestroyTheBattle)
{
    Start();
    const Subscription ticks = model.OnFrameEnded.Subscribe([&] { model.DestroySimulation(); });
    model.TickSimulation(/*deltaTime=*/1); // would run many ticks
    EXPECT_FALSE(model.HasSimulation());
}

TEST_F(SimulationModelTest, ThePlayersArmyMayChangeBeforeTheBattle)
{
    Prepare();
    const size_t sizeBefore = model.GetPlayerChampions().size();
    const Data::PlacedChampionData bomber("bomber", /*level=*/1); // on the first tile
    model.CreatePlayerChampion(bomber);
    EXPECT_EQ(model.GetPlayerChampions().size(), sizeBefore + 1);
    EXPECT_EQ(model.GetAllTiles()[0].ChampionId, "bomber");

    model.SetPlayerChampionLevel("bomber", 3);
    EXPECT_EQ(model.GetPlayerChampion("bomber")->Level(), 3);

    model.DestroyChampion(bomber);
    EXPECT_TRUE(model.GetAllTiles()[0].IsEmpty());
    EXPECT_THROW(model.DestroyChampion(bomber), ArgumentException) << "The tile is empty.";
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

    FixedPoint::Random random(/*seed=*/1);
    const SimulationModel::Artifacts fighting =
        model.ModifyArtifactsPreBattle(artifacts, /*unlockedArtifacts=*/{}, random);
    fighting[0]->Count = 5;
    EXPECT_EQ(artifacts[0]->Count, 1);
}

TEST_F(SimulationModelTest, ARandomCurseJoinsTheOtherArtifacts)
{
    const Config::PreBattleModifyArtifactsConfig addsCurse;
    Config::ArtifactsCatalogEntry& anyArtifact = catalogs.artifacts.entries.front();
    anyArtifact.effectConfig = &addsCurse;
    const SimulationModel::Artifacts artifacts{
        New<Data::ArtifactData>(anyArtifact.id, /*count=*/1), New<Data::ArtifactData>("sextant", /*count=*/2)};
    const Config::ArtifactsCatalogEntry* const onlyCurse = catalogs.ArtifactsCatalog->GetEntry("fog");

    FixedPoint::Random random(/*seed=*/1);
    const SimulationModel::Artifacts fighting = model.ModifyArtifactsPreBattle(artifacts, {onlyCurse}, random);
    ASSERT_EQ(fighting.size(), 3u) << "The army keeps its two artifacts and gets a curse.";
    EXPECT_EQ(fighting[1]->Count, 2);
    EXPECT_EQ(fighting[2]->Id, "fog");
}

}
