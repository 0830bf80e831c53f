#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Simulation::ChampionComponent;
using Simulation::SimulationState;

constexpr double FrameSeconds = 1.0 / 60;

// Ten against ten with the game's own champions, pictures and arena.
struct SimulationControllerTest : Views::ViewTest
{
    Timers::HeartbeatSystem heartbeat{test.frames};
    const Config::StartupStateConfig& startup = loaders.Load<Config::StartupStateConfig>(AssetReference("startup"));
    const Config::Catalogs& catalogs = *startup.catalogIndex;
    Pooling::InstanceProvider pool;
    Views::CameraWorldView& camera = Create<Views::CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));

    const Ref<Data::ArmyData> lowerArmy = Logic::Testing::MakeArmy("EmpireHero",
        {"EmpireKnight", "LightKnight", "IceKnight", "LavaKnight", "EmpireBlademaster", "EmpireRanger", "IceRanger",
            "LightPriest", "IceSorcerer", "LightSorcerer"},
        false);
    const Ref<Data::ArmyData> upperArmy = Logic::Testing::MakeArmy("UndeadHero",
        {"UndeadBlademaster", "DesertBlademaster", "ForestBlademaster", "ShadowAssassin", "LavaAssassin",
            "UndeadRanger", "ShadowPriest", "UndeadSorcerer", "ShadowSorcerer", "ForestPriest"},
        true);

    // Pictures that fail are reported, and the battle goes on: only the reports tell.
    std::vector<std::string> reports;
    const Reporter reporterBefore =
        SetReporter([this](const std::exception_ptr& error) { reports.push_back(Describe(error)); });
    ~SimulationControllerTest() override
    {
        SetReporter(reporterBefore);
        EXPECT_EQ(reports, std::vector<std::string>());
    }

    std::shared_ptr<SimulationController> MakeBattle(bool playAsTeamB = false)
    {
        const auto& screen = Need(catalogs.ScreenStatesCatalog->GetEntry("TournamentState"));
        auto battle = std::make_shared<SimulationController>(
            SimulationControllerParams{
                .Catalogs = &catalogs,
                .SimulationConfig = As<const Config::SimulationControllerConfig>(screen.assets.at(0)),
                .GameModeSystemSpecification =
                    catalogs.GameplayModesCatalog->defaultGameplayMode->gameModeSpecificationConfig,
                .ArenaId = "ForestArena",
                .CameraWorldView = &camera,
                .GlobalInstanceProvider = &pool,
                .PlayAsTeamB = playAsTeamB,
            },
            Data::QualitySettingsType::High);
        battle->SetSeed(7);
        battle->SpawnTeamAArmy(*lowerArmy);
        battle->SpawnTeamBArmy(*upperArmy);
        battle->ForceTick();
        return battle;
    }

    void Start(SimulationController& battle)
    {
        battle.Signals().DispatchPreBattleStartTriggeredSignal();
        battle.StartBattle({});
        battle.SetBattleSimulationState();
    }

    void PlayToEnd(SimulationController& battle, double frameSeconds = FrameSeconds)
    {
        while (battle.ViewSystemData().GetSimulationState() != SimulationState::EndBattle)
            test.frames.Step(frameSeconds);
    }

    size_t CountObjects() const { return test.stage.Root().findChildren<QObject*>().size(); }
};

std::string ResultOf(const std::vector<ChampionComponent*>& champions)
{
    std::string result;
    for (const ChampionComponent* champion : champions)
        result += champion->Id + " " + champion->Health.ToString() + " ";
    return result;
}

}

TEST_F(SimulationControllerTest, ShowsEveryChampionWithItsBars)
{
    const auto battle = MakeBattle();
    ASSERT_EQ(battle->GetPlayerChampions().size(), 10u);
    for (const bool isPlayer : {true, false})
        for (const ChampionComponent* champion : isPlayer ? battle->GetPlayerChampions() : battle->GetEnemyChampions())
        {
            EXPECT_TRUE(battle->ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(champion));
            EXPECT_TRUE(battle->ViewProvider().GetComponentView<Views::ChampionBattleUiView>(champion));
        }
}

// Whoever watches must not change the battle, and hears of each event once, however many ticks a frame has.
TEST_F(SimulationControllerTest, ShowsTheBattleThatIsFoughtWithoutPictures)
{
    const auto unseen = Logic::CreateSimulationModel({
        .Catalogs = &catalogs,
        .BattleSpecification = startup.battleSpecificationConfig,
        .GameModeSpecification = catalogs.GameplayModesCatalog->defaultGameplayMode->gameModeSpecificationConfig,
        .Seed = 7,
        .TeamA = lowerArmy,
        .TeamB = upperArmy,
        .ArenaId = "ForestArena",
    });
    int expectedHits = 0;
    const auto& hits = unseen->EcsWorld().GetFilter<Simulation::ChampionDamageEventComponent>();
    const Subscription counting = unseen->OnFrameEnded.Subscribe([&] { expectedHits += hits.Count(); });
    unseen->TickSimulation(FrameSeconds);
    unseen->Signals().DispatchPreBattleStartTriggeredSignal();
    unseen->SetSimulationState(SimulationState::Battle);
    while (unseen->GetState() != SimulationState::EndBattle)
        unseen->TickSimulation(FrameSeconds);

    const auto battle = MakeBattle();
    int damages = 0;
    int ends = 0;
    const Subscription damaged = battle->Events().OnDamage.Subscribe([&] { ++damages; });
    const Subscription ended = battle->Events().OnBattleEnded.Subscribe([&] { ++ends; });
    Start(*battle);
    battle->EnableSpeedup(2.5f);
    PlayToEnd(*battle);

    EXPECT_EQ(ResultOf(battle->GetPlayerChampions()), ResultOf(unseen->GetPlayerChampions()));
    EXPECT_EQ(ResultOf(battle->GetEnemyChampions()), ResultOf(unseen->GetEnemyChampions()));
    EXPECT_GT(damages, 100);
    EXPECT_EQ(damages, expectedHits);
    EXPECT_EQ(ends, 1);
}

TEST_F(SimulationControllerTest, LeavesNothingBehind)
{
    std::vector<size_t> objects;
    for (int i = 0; i < 4; ++i)
    {
        const auto battle = MakeBattle(i % 2 == 1);
        Start(*battle);
        const size_t objectsAtStart = CountObjects();
        PlayToEnd(*battle, 0.1);
        if (i > 0) // The first one may fill the pools.
            EXPECT_EQ(CountObjects(), objectsAtStart) << "nothing is made while they fight";
        battle->DisposeSimulation();
        test.Step();
        objects.push_back(CountObjects());
    }
    EXPECT_EQ(objects[3], objects[1]) << objects[0] << " " << objects[2];
    EXPECT_EQ(test.frames.Scale().BaseValue(), 1);
}

TEST_F(SimulationControllerTest, MayEndWithinItsOwnEvents)
{
    auto battle = MakeBattle();
    Start(*battle);
    const Subscription hit = battle->Events().OnDamage.Subscribe([&] { battle = nullptr; });
    for (int frame = 0; frame < 600 && battle; ++frame)
        test.frames.Step(FrameSeconds);
    EXPECT_FALSE(battle);
}

}
