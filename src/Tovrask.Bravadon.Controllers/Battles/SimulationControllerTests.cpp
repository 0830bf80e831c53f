#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"

#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Testing/BattleOnStage.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxComponents.h"

#include <gtest/gtest.h>

#include <set>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Simulation::ChampionComponent;
using Simulation::SimulationState;

struct SimulationControllerTest : testing::Test, BattleOnStage
{
    static constexpr size_t ArmySize = 10;
    const Ref<Data::ArmyData> lowerArmy = Logic::Testing::MakeArmy("EmpireHero",
        {"EmpireKnight", "LightKnight", "IceKnight", "LavaKnight", "EmpireBlademaster", "EmpireRanger", "IceRanger",
            "LightPriest", "IceSorcerer", "LightSorcerer"},
        false);
    const Ref<Data::ArmyData> upperArmy = Logic::Testing::MakeArmy("UndeadHero",
        {"UndeadBlademaster", "DesertBlademaster", "ForestBlademaster", "ShadowAssassin", "LavaAssassin",
            "UndeadRanger", "ShadowPriest", "UndeadSorcerer", "ShadowSorcerer", "ForestPriest"},
        true);

    // If a view fails, this is only reported, and the battle continues. So the tests check the reports.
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
        return BattleOnStage::MakeBattle(*lowerArmy, *upperArmy, playAsTeamB);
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
    std::vector<ChampionComponent*> champions = battle->GetPlayerChampions();
    for (ChampionComponent* enemy : battle->GetEnemyChampions())
        champions.push_back(enemy);

    ASSERT_EQ(champions.size(), 2 * ArmySize);
    for (const ChampionComponent* champion : champions)
    {
        EXPECT_TRUE(battle->ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(champion)) << champion->Id;
        EXPECT_TRUE(battle->ViewProvider().GetComponentView<Views::ChampionBattleUiView>(champion)) << champion->Id;
    }
}

TEST_F(SimulationControllerTest, StaminaIsShownUntilTheBattleStarts)
{
    const auto battle = MakeBattle();
    const auto stamina = New<Data::CharacterStaminaData>();
    stamina->Max = 3;
    battle->UpdatePlayerChampionsStamina({{"EmpireKnight", stamina}});

    const auto isShown = [&](const char* champion)
    {
        auto& bars = Need(battle->GetChampionBattleUiViewComponent(champion));
        return bars.Find<Views::ChampionStaminaUiView>()->IsActive();
    };
    EXPECT_TRUE(isShown("EmpireKnight"));
    EXPECT_FALSE(isShown("LightKnight")) << "This champion has no stamina.";

    Start(*battle);
    test.Step();
    EXPECT_FALSE(isShown("EmpireKnight"));
}

TEST_F(SimulationControllerTest, BarsFollowTheirChampionsDuringAPause)
{
    const auto battle = MakeBattle();
    Start(*battle);
    test.Step(10);
    const auto& bars = Need(battle->GetChampionBattleUiViewComponent("EmpireKnight"));
    Host::TimeScaleOverride pause = test.frames.Scale().Override(0);
    const QPointF beforeResize = bars.position();
    test.Resize({960, 1280});
    test.Step(2);
    const QPointF afterResize = bars.position();
    EXPECT_GT(QLineF(beforeResize, afterResize).length(), 50) << "In the larger window, the champion is elsewhere.";

    pause.End();
    test.Step(2);
    EXPECT_LT(QLineF(afterResize, bars.position()).length(), 20) << "The bars were in the right place already.";
}

// Views must not change the battle. Each event is raised once, no matter how many ticks a frame has.
TEST_F(SimulationControllerTest, BattleEndsTheSameWithAndWithoutViews)
{
    const auto battleWithoutViews = Logic::CreateSimulationModel({
        .Catalogs = &catalogs,
        .BattleSpecification = startup.battleSpecificationConfig,
        .GameModeSpecification = &gameMode,
        .Seed = Seed,
        .TeamA = lowerArmy,
        .TeamB = upperArmy,
        .ArenaId = ArenaId,
    });
    int expectedHits = 0;
    const auto& hits = battleWithoutViews->EcsWorld().GetFilter<Simulation::ChampionDamageEventComponent>();
    const Subscription counting = battleWithoutViews->OnFrameEnded.Subscribe([&] { expectedHits += hits.Count(); });
    battleWithoutViews->TickSimulation(FrameSeconds);
    battleWithoutViews->Signals().DispatchPreBattleStartTriggeredSignal();
    battleWithoutViews->SetSimulationState(SimulationState::Battle);
    while (battleWithoutViews->GetState() != SimulationState::EndBattle)
        battleWithoutViews->TickSimulation(FrameSeconds);

    const auto battle = MakeBattle();
    int damageEvents = 0;
    int endEvents = 0;
    const Subscription damaged = battle->Events().OnDamage.Subscribe([&] { ++damageEvents; });
    const Subscription ended = battle->Events().OnBattleEnded.Subscribe([&] { ++endEvents; });
    Start(*battle);
    battle->EnableSpeedup(2.5f); // several ticks in a frame
    PlayToEnd(*battle);

    EXPECT_EQ(ResultOf(battle->GetPlayerChampions()), ResultOf(battleWithoutViews->GetPlayerChampions()));
    EXPECT_EQ(ResultOf(battle->GetEnemyChampions()), ResultOf(battleWithoutViews->GetEnemyChampions()));
    EXPECT_GT(damageEvents, 100) << "The armies have really fought.";
    EXPECT_EQ(damageEvents, expectedHits);
    EXPECT_EQ(endEvents, 1);
}

TEST_F(SimulationControllerTest, EndedBattlesLeaveNoObjects)
{
    constexpr int IntroFrames = 120;
    std::vector<size_t> objectsAfterBattle;
    for (const bool playAsTeamB : {false, true, false, true})
    {
        const auto battle = MakeBattle(playAsTeamB);
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->StartBattle({});
        test.Step(IntroFrames); // Spare views are created during the intro.
        battle->SetBattleSimulationState();
        const size_t objectsAtStart = CountObjects();
        PlayToEnd(*battle, /*frameSeconds=*/0.1);
        const bool isFirstBattle = objectsAfterBattle.empty();
        if (!isFirstBattle) // The first battle may fill the pools.
            EXPECT_EQ(CountObjects(), objectsAtStart) << "No objects are created during a battle.";
        battle->DisposeSimulation();
        test.Step();
        objectsAfterBattle.push_back(CountObjects());
    }
    EXPECT_EQ(objectsAfterBattle[3], objectsAfterBattle[1]) << "Later battles use the views of earlier ones.";
    EXPECT_EQ(test.frames.Scale().BaseValue(), 1) << "The game has its normal speed again.";
}

// The next battle uses the same views again, also when the armies change sides.
TEST_F(SimulationControllerTest, DarkHeroIsNotDarkInTheNextBattle)
{
    const auto battle = MakeBattle();
    const auto lookOf = [](Views::HeroWorldView* hero) { return Need(hero).RigTransform().property("look"); };
    const QVariant usual = lookOf(battle->ViewSystemData().EnemyHeroWorldView);
    battle->SetEnemyAsDarkFaction();
    EXPECT_NE(lookOf(battle->ViewSystemData().EnemyHeroWorldView), usual);

    battle->RecreateSimulation(/*playAsTeamB=*/true);
    battle->SpawnArmies(*upperArmy, *lowerArmy, {});
    battle->ForceTick();
    EXPECT_EQ(lookOf(battle->ViewSystemData().PlayerHeroWorldView), usual);
    EXPECT_EQ(lookOf(battle->ViewSystemData().EnemyHeroWorldView), usual);
}

TEST_F(SimulationControllerTest, OpponentLeavesAndReturnsForTheNextBattle)
{
    constexpr int TimelineFrames = 120;
    const auto battle = MakeBattle();
    const auto heroPlace = [&]
    { return Need(battle->ViewSystemData().EnemyHeroWorldView).mapToItem(&test.stage.Root(), QPointF()); };
    battle->PlayBattleOpponentInTimeline(/*playSfx=*/false);
    test.Step(TimelineFrames);
    const QPointF usual = heroPlace();

    battle->PlayBattleOpponentOutTimeline();
    test.Step(TimelineFrames);
    EXPECT_LT(heroPlace().y(), usual.y() - 5 * Host::WorldObject::UnitsPerTile) << "The hero is far away.";

    battle->RecreateSimulation(/*playAsTeamB=*/false);
    battle->SpawnArmies(*lowerArmy, *upperArmy, {});
    battle->PlayBattleOpponentInTimeline(/*playSfx=*/false);
    test.Step(TimelineFrames);
    EXPECT_EQ(heroPlace(), usual);
}

// The lower hero freezes the upper army, and the upper hero supports it. Both effects belong on the upper half.
TEST_F(SimulationControllerTest, HeroMagicFallsOnTheSameHalfForBothPlayers)
{
    constexpr float UpperEdge = 10;
    lowerArmy->Hero = New<Data::HeroData>("IceHero", /*level=*/1);
    for (const bool playAsTeamB : {false, true})
    {
        SCOPED_TRACE(playAsTeamB ? "seen from the top" : "seen from the bottom");
        const auto battle = MakeBattle(playAsTeamB);
        std::set<const Views::FxComponent*> played;
        const auto check = [&played](Views::FxComponent* magic)
        {
            played.insert(magic);
            const auto& place = *magic->property("fxToMove").value<Host::WorldObject*>();
            EXPECT_NEAR(place.Position().z, UpperEdge, 0.001);
            EXPECT_NEAR(place.Forward().z, -1, 0.001) << "The effect points from the edge to the board.";
        };
        const ViewSystemData& views = battle->ViewSystemData();
        Subscriptions plays;
        for (Views::HeroWorldView* hero : {views.PlayerHeroWorldView, views.EnemyHeroWorldView})
            plays.push_back(Need(hero).Find<Views::HeroAbilityFxComponent>()->OnPlay.Subscribe(check));
        Start(*battle);
        PlayToEnd(*battle);
        EXPECT_EQ(played.size(), 2) << "Both heroes have used their ability.";
    }
}

TEST_F(SimulationControllerTest, SmallEffectsReturnOnlyAtNormalSpeed)
{
    const auto battle = MakeBattle();
    const bool& hasNoSmallEffects = battle->ViewSystemData().BattleSpeedUpActive;
    battle->EnableSpeedup(2.5f);
    EXPECT_TRUE(hasNoSmallEffects);
    battle->EnableSpeedup(1.5f);
    EXPECT_TRUE(hasNoSmallEffects);
    battle->DisableSpeedup();
    EXPECT_FALSE(hasNoSmallEffects);
}

TEST_F(SimulationControllerTest, BattleMayBeDestroyedDuringItsEvent)
{
    auto battle = MakeBattle();
    Start(*battle);
    const Subscription hit = battle->Events().OnDamage.Subscribe([&] { battle = nullptr; });
    for (int frame = 0; frame < 600 && battle; ++frame)
        test.frames.Step(FrameSeconds);
    EXPECT_FALSE(battle);
}

}
