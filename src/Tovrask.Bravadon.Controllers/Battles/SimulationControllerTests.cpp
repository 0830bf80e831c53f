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

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Simulation::ChampionComponent;
using Simulation::SimulationState;

// Each army has ten champions.
struct SimulationControllerTest : testing::Test, BattleOnStage
{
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
    ASSERT_EQ(battle->GetPlayerChampions().size(), 10u);
    for (const bool isPlayer : {true, false})
        for (const ChampionComponent* champion : isPlayer ? battle->GetPlayerChampions() : battle->GetEnemyChampions())
        {
            EXPECT_TRUE(battle->ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(champion));
            EXPECT_TRUE(battle->ViewProvider().GetComponentView<Views::ChampionBattleUiView>(champion));
        }
}

TEST_F(SimulationControllerTest, ShowsStaminaInPlaceOfTheLevelUntilTheBattleStarts)
{
    const auto battle = MakeBattle();
    const Map<std::string, Ref<Data::CharacterStaminaData>> stamina{
        {"EmpireKnight", New<Data::CharacterStaminaData>()}};
    stamina.At("EmpireKnight")->Max = 3;
    battle->UpdatePlayerChampionsStamina(stamina);

    const auto isShown = [&](const char* champion)
    {
        auto& bars = Need(battle->GetChampionBattleUiViewComponent(champion));
        return bars.Find<Views::ChampionStaminaUiView>()->IsActive();
    };
    EXPECT_TRUE(isShown("EmpireKnight"));
    EXPECT_FALSE(isShown("LightKnight"));

    Start(*battle);
    test.Step();
    EXPECT_FALSE(isShown("EmpireKnight"));
}

TEST_F(SimulationControllerTest, BarsFollowTheirChampionsWhenTheWindowChangesWhileTheBattleWaits)
{
    const auto battle = MakeBattle();
    Start(*battle);
    test.Step(10);
    const auto& bars = Need(battle->GetChampionBattleUiViewComponent("EmpireKnight"));
    Host::TimeScaleOverride pause = test.frames.Scale().Override(0);
    const QPointF before = bars.position();
    test.Resize({960, 1280});
    test.Step(2);
    const QPointF waiting = bars.position();
    EXPECT_GT(QLineF(before, waiting).length(), 50);

    pause.End();
    test.Step(2);
    EXPECT_LT(QLineF(waiting, bars.position()).length(), 20) << "The bars have hardly moved.";
}

// Showing a battle must not change it. Each event is raised once, no matter how many ticks a frame has.
TEST_F(SimulationControllerTest, ShowsTheBattleThatIsFoughtWithoutPictures)
{
    const auto unseen = Logic::CreateSimulationModel({
        .Catalogs = &catalogs,
        .BattleSpecification = startup.battleSpecificationConfig,
        .GameModeSpecification = &gameMode,
        .Seed = Seed,
        .TeamA = lowerArmy,
        .TeamB = upperArmy,
        .ArenaId = ArenaId,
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
    constexpr int IntroFrames = 120;
    std::vector<size_t> objects;
    for (int i = 0; i < 4; ++i)
    {
        const auto battle = MakeBattle(i % 2 == 1);
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->StartBattle({});
        test.Step(IntroFrames); // Spare views are created during the intro.
        battle->SetBattleSimulationState();
        const size_t objectsAtStart = CountObjects();
        PlayToEnd(*battle, 0.1);
        if (i > 0) // The first battle may fill the pools.
            EXPECT_EQ(CountObjects(), objectsAtStart) << "No objects are created during a battle.";
        battle->DisposeSimulation();
        test.Step();
        objects.push_back(CountObjects());
    }
    EXPECT_EQ(objects[3], objects[1]) << objects[0] << " " << objects[2];
    EXPECT_EQ(test.frames.Scale().BaseValue(), 1);
}

// The next battle uses the same views again, also when the armies change sides.
TEST_F(SimulationControllerTest, ADarkHeroLeavesNoShadowOnTheNextBattles)
{
    const auto battle = MakeBattle();
    const auto lookOf = [](Views::HeroWorldView* hero) { return Need(hero).RigTransform().property("look"); };
    const QVariant usual = lookOf(battle->ViewSystemData().EnemyHeroWorldView);
    battle->SetEnemyAsDarkFaction();
    EXPECT_NE(lookOf(battle->ViewSystemData().EnemyHeroWorldView), usual);

    battle->RecreateSimulation(true);
    battle->SpawnArmies(*upperArmy, *lowerArmy, {});
    battle->ForceTick();
    EXPECT_EQ(lookOf(battle->ViewSystemData().PlayerHeroWorldView), usual);
    EXPECT_EQ(lookOf(battle->ViewSystemData().EnemyHeroWorldView), usual);
}

TEST_F(SimulationControllerTest, AnOpponentWhoLeavesIsGoneUntilTheNextBattle)
{
    constexpr int TimelineFrames = 120;
    const auto battle = MakeBattle();
    const auto heroPlace = [&]
    { return Need(battle->ViewSystemData().EnemyHeroWorldView).mapToItem(&test.stage.Root(), QPointF()); };
    battle->PlayBattleOpponentInTimeline(false);
    test.Step(TimelineFrames);
    const QPointF usual = heroPlace();

    battle->PlayBattleOpponentOutTimeline();
    test.Step(TimelineFrames);
    EXPECT_LT(heroPlace().y(), usual.y() - 5 * Host::WorldObject::UnitsPerTile);

    battle->RecreateSimulation(false);
    battle->SpawnArmies(*lowerArmy, *upperArmy, {});
    battle->PlayBattleOpponentInTimeline(false);
    test.Step(TimelineFrames);
    EXPECT_EQ(heroPlace(), usual);
}

// The lower hero attacks the upper army, and the upper hero supports it. Both effects belong on the upper half.
TEST_F(SimulationControllerTest, AHerosMagicFallsOnTheSameHalfForBothPlayers)
{
    for (const bool playAsTeamB : {false, true})
    {
        SCOPED_TRACE(playAsTeamB ? "seen from the top" : "seen from the bottom");
        const auto battle = MakeBattle(playAsTeamB);
        const ViewSystemData& views = battle->ViewSystemData();
        const auto magicOf = [&](bool isTeamB)
        {
            auto* hero = isTeamB == playAsTeamB ? views.PlayerHeroWorldView : views.EnemyHeroWorldView;
            return Need(hero).Find<Views::HeroAbilityFxComponent>();
        };
        int seen = 0;
        Subscriptions plays;
        for (const bool isTeamB : {false, true})
            plays.push_back(magicOf(isTeamB)->OnPlay.Subscribe(
                [&seen](Views::FxComponent* magic)
                {
                    ++seen;
                    const auto& place = *magic->property("fxToMove").value<Host::WorldObject*>();
                    EXPECT_NEAR(place.Position().z, 10, 0.001);
                    EXPECT_NEAR(place.Forward().z, -1, 0.001) << "The effect points from the edge to the board.";
                }));
        Start(*battle);
        PlayToEnd(*battle);
        EXPECT_GE(seen, 2);
    }
}

TEST_F(SimulationControllerTest, OnlyTheNormalSpeedShowsSmallEffectsAgain)
{
    const auto battle = MakeBattle();
    battle->EnableSpeedup(2.5f);
    battle->EnableSpeedup(1.5f);
    EXPECT_TRUE(battle->ViewSystemData().BattleSpeedUpActive);
    battle->DisableSpeedup();
    EXPECT_FALSE(battle->ViewSystemData().BattleSpeedUpActive);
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
