#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"

#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Testing/BattleOnStage.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Battles/SimulationUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Controls/PoolableTimelineComponent.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxComponents.h"
#include "Tovrask.Bravadon.Views/Effects/HeroTargetEventView.h"
#include "Tovrask.Bravadon.Views/Projectiles/ProjectileWorldView.h"

#include <gtest/gtest.h>

#include <set>
#include <typeindex>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Simulation::ChampionComponent;
using Simulation::SimulationState;

// Returns the champions with their health.
std::string ResultOf(const std::vector<ChampionComponent*>& champions)
{
    std::string result;
    for (const ChampionComponent* champion : champions)
        result += champion->Id + " " + champion->Health.ToString() + " ";
    return result;
}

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

    std::shared_ptr<SimulationController> MakeBattle(bool playAsTeamB = false)
    {
        return BattleOnStage::MakeBattle(*lowerArmy, *upperArmy, playAsTeamB);
    }

    struct Outcome
    {
        std::string playerChampions;
        std::string enemyChampions;
        int hits = 0;
    };

    Outcome PlayWithoutViews() const
    {
        const auto battle = Logic::CreateSimulationModel({
            .Catalogs = &catalogs,
            .BattleSpecification = startup.battleSpecificationConfig,
            .GameModeSpecification = &gameMode,
            .Seed = Seed,
            .TeamA = lowerArmy,
            .TeamB = upperArmy,
            .ArenaId = ArenaId,
        });
        Outcome outcome;
        const auto& hits = battle->EcsWorld().GetFilter<Simulation::ChampionDamageEventComponent>();
        const Subscription counting = battle->OnFrameEnded.Subscribe([&] { outcome.hits += hits.Count(); });
        battle->TickSimulation(FrameSeconds);
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->SetSimulationState(SimulationState::Battle);
        while (battle->GetState() != SimulationState::EndBattle)
            battle->TickSimulation(FrameSeconds);
        outcome.playerChampions = ResultOf(battle->GetPlayerChampions());
        outcome.enemyChampions = ResultOf(battle->GetEnemyChampions());
        return outcome;
    }

    struct ObjectCounts
    {
        size_t atTheStart = 0;
        size_t atTheEnd = 0;
        size_t afterwards = 0;
    };

    ObjectCounts CountObjectsOfABattle(bool playAsTeamB)
    {
        constexpr int IntroFrames = 120;
        const auto countObjects = [this] { return test.stage.Root().findChildren<QObject*>().size(); };
        ObjectCounts counts;
        test.SetDrawing(false); // Drawing takes most of the time, but creates no objects.
        const auto battle = MakeBattle(playAsTeamB);
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->StartBattle({});
        test.Step(IntroFrames); // Spare views are created during the intro.
        battle->SetBattleSimulationState();
        counts.atTheStart = countObjects();
        PlayToEnd(*battle, /*frameSeconds=*/0.1);
        counts.atTheEnd = countObjects();
        battle->DisposeSimulation();
        test.Step();
        counts.afterwards = countObjects();
        return counts;
    }

    // What the player has seen in the battle so far, such as "attack" or "CRIT!".
    using Sights = std::set<std::string>;

    // Adds what the figure does at the moment.
    static void AddSights(Views::ChampionWorldViewBase& figure, Sights& sights)
    {
        static const std::map<std::type_index, const char*> names = {
            {typeid(Views::ChampionAttackFxData), "attack"},
            {typeid(Views::ChampionAbilityFxData), "ability"},
            {typeid(Views::ChampionDamageFxData), "hit"},
            {typeid(Views::ChampionDeathFxData), "death"},
        };
        for (const Views::FxComponent* effect : figure.FxPlayer().GetAllFxs())
        {
            const auto name = names.find(effect->DataType());
            if (name != names.end() && effect->IsPlaying())
                sights.insert(name->second);
        }
        if (figure.AnimatorController().Walking())
            sights.insert("walking");
        if (figure.AnimatorController().IsFrozen())
            sights.insert("frozen");
    }

    static void AddFloatingTexts(const Views::SimulationUiView& canvas, Sights& sights)
    {
        for (Host::ISceneObject* child : canvas.Children())
        {
            auto* text = dynamic_cast<Views::PoolableTimelineComponent*>(child);
            if (text && text->IsActive())
                sights.insert(text->Find<Host::TextComponent>()->Text());
        }
    }

    // Returns the visible part of an arrow in the air, or null if there is no arrow.
    const Host::WorldObject* FindArrow() const
    {
        for (const auto* projectile : test.stage.Root().findChildren<Views::ProjectileWorldView*>())
            if (projectile->isVisible())
                return projectile->findChild<Host::WorldObject*>();
        return nullptr;
    }

    // An effect of a hero's ability, at the moment when it appears.
    struct HeroMagic
    {
        const Views::HeroWorldView* hero;
        Host::Vector3 position;
        Host::Vector3 direction;
    };

    std::vector<HeroMagic> PlayAndCollectHeroMagic(bool playAsTeamB)
    {
        const auto battle = MakeBattle(playAsTeamB);
        std::vector<HeroMagic> allMagic;
        Subscriptions plays;
        const ViewSystemData& views = battle->ViewSystemData();
        for (Views::HeroWorldView* hero : {views.PlayerHeroWorldView, views.EnemyHeroWorldView})
        {
            plays.push_back(Need(hero).Find<Views::HeroAbilityFxComponent>()->OnPlay.Subscribe(
                [&allMagic, hero](const Views::FxComponent* magic)
                {
                    const auto& place = *magic->property("fxToMove").value<Host::WorldObject*>();
                    allMagic.push_back({hero, place.Position(), place.Forward()});
                }));
        }
        Start(*battle);
        PlayToEnd(*battle);
        return allMagic;
    }
};

}

TEST_F(SimulationControllerTest, ShowsEveryChampionWithItsHealth)
{
    const auto battle = MakeBattle();
    Start(*battle);
    std::vector<ChampionComponent*> champions = battle->GetPlayerChampions();
    for (ChampionComponent* enemy : battle->GetEnemyChampions())
        champions.push_back(enemy);
    for (ChampionComponent* champion : champions)
        champion->Health = champion->Status.MaxHealth / 2;
    test.Step(2);

    ASSERT_EQ(champions.size(), 2 * ArmySize);
    for (const ChampionComponent* champion : champions)
    {
        EXPECT_TRUE(battle->ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(champion)) << champion->Id;
        const auto* bars = battle->ViewProvider().GetComponentView<Views::ChampionBattleUiView>(champion);
        ASSERT_TRUE(bars) << champion->Id;
        EXPECT_NEAR(bars->findChild<Host::ImageComponent*>("health")->FillAmount(), 0.5, 0.01)
            << champion->Id << " has half of its health.";
    }
}

TEST_F(SimulationControllerTest, ChampionsHaveTheBadgeOfTheirRarity)
{
    const auto battle = MakeBattle();
    const std::pair<const char*, const char*> cases[] = {
        {"EmpireKnight", "sprites/rarities/Common.svg"},
        {"IceKnight", "sprites/rarities/Rare.svg"},
        {"LightKnight", "sprites/rarities/Legendary.svg"},
        {"LightPriest", "sprites/rarities/Mythic.svg"},
    };
    for (const auto& [champion, expected] : cases)
    {
        const auto& bars = Need(battle->GetChampionBattleUiViewComponent(champion));
        const auto& badge = Need(bars.property("championlevelComponent").value<Host::ImageComponent*>());
        EXPECT_TRUE(badge.isVisible()) << champion;
        EXPECT_EQ(badge.Source().toStdString(), expected) << champion;
    }
}

TEST_F(SimulationControllerTest, PlayersSeeTheirOwnArmyAtTheBottom)
{
    const auto battle = MakeBattle();
    const auto distanceFromTop = [&](const ChampionComponent* champion)
    { return Need(battle->ViewProvider().GetComponentView<Views::ChampionBattleUiView>(champion)).y(); };
    for (const bool playAsTeamB : {false, true})
    {
        battle->RecreateSimulation(playAsTeamB);
        battle->SpawnArmies(*lowerArmy, *upperArmy, /*unlockedArtifacts=*/{});
        test.Step(2);
        EXPECT_GT(
            distanceFromTop(battle->GetPlayerChampions().front()), distanceFromTop(battle->GetEnemyChampions().front()))
            << (playAsTeamB ? "The player has the upper army." : "The player has the lower army.");
    }
}

TEST_F(SimulationControllerTest, BothPlayersSeeTheArenaAroundTheBoard)
{
    constexpr double HalfTile = 0.5; // The middle of the arena is not exactly the middle of the board.
    for (const bool playAsTeamB : {false, true})
    {
        SCOPED_TRACE(playAsTeamB ? "The player has the upper army." : "The player has the lower army.");
        const auto battle = MakeBattle(playAsTeamB);
        const Host::Vector3 middle = Need(battle->ViewSystemData().ArenaView).Position();
        EXPECT_NEAR(middle.x, 3.5, HalfTile) << "The board has seven columns.";
        EXPECT_NEAR(middle.z, 5, HalfTile) << "The board has ten rows.";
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
    constexpr double LongestWalk = 20; // A champion walks fewer points than this in two frames.
    const auto battle = MakeBattle();
    Start(*battle);
    test.Step(10);
    const auto& bars = Need(battle->GetChampionBattleUiViewComponent("EmpireKnight"));
    Host::TimeScaleOverride pause = test.frames.Scale().Override(0);
    const QPointF beforeResize = bars.position();
    test.Resize({960, 1280}); // wider than before
    test.Step(2);
    const QPointF afterResize = bars.position();
    EXPECT_GT(QLineF(beforeResize, afterResize).length(), 5 * LongestWalk)
        << "In the larger window, the champion is elsewhere.";

    pause.End();
    test.Step(2);
    EXPECT_LT(QLineF(afterResize, bars.position()).length(), LongestWalk)
        << "The bars were in the right place already.";
}

TEST_F(SimulationControllerTest, PlayersSeeWhatHappensToTheChampions)
{
    lowerArmy->Hero = New<Data::HeroData>("IceHero", /*level=*/1); // freezes its enemies
    const auto battle = MakeBattle();
    const auto figures = test.stage.Root().findChildren<Views::ChampionWorldViewBase*>();
    Start(*battle);
    Sights sights;
    while (!IsOver(*battle))
    {
        test.frames.Step(0.1);
        for (Views::ChampionWorldViewBase* figure : figures)
            AddSights(*figure, sights);
        AddFloatingTexts(*battle->ViewSystemData().SimulationUiView, sights);
    }
    EXPECT_EQ(sights, (Sights{"walking", "attack", "ability", "hit", "frozen", "death", "CRIT!", "+HP"}))
        << "All these events happen in this battle.";
}

TEST_F(SimulationControllerTest, AnArrowFliesFromTheRangerToItsTarget)
{
    constexpr float NearFigure = 1; // tile
    test.SetDrawing(false);         // Drawing would take most of the time.
    const auto battle = BattleOnStage::MakeBattle(*Logic::Testing::MakeArmy("EmpireHero", {"EmpireRanger"}, false),
        *Logic::Testing::MakeArmy("UndeadHero", {"UndeadBlademaster"}, true));
    const auto distanceOfArrowTo = [&](const ChampionComponent* champion)
    {
        const auto& figure = Need(battle->ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(champion));
        const Host::Vector3 way = FindArrow()->Position() - figure.Position();
        return std::hypot(way.x, way.z);
    };
    Start(*battle);
    while (!FindArrow() && !IsOver(*battle))
        test.Step();
    ASSERT_TRUE(FindArrow()) << "The ranger has shot.";
    EXPECT_LT(distanceOfArrowTo(battle->GetPlayerChampions().front()), NearFigure);

    float lastDistance = 0;
    for (; FindArrow() && !IsOver(*battle); test.Step())
        lastDistance = distanceOfArrowTo(battle->GetEnemyChampions().front());
    EXPECT_LT(lastDistance, NearFigure) << "The arrow disappears only at its target.";
}

TEST_F(SimulationControllerTest, HeroesReactToTheDeathsOfChampions)
{
    for (const auto& champion : upperArmy->Champions)
        champion->StatisticAdjustments->Health = 0.01f; // They die before they can kill anybody.
    test.SetDrawing(false);                             // Drawing would take most of the time.
    const auto battle = MakeBattle();
    Start(*battle);
    test.Step(60); // At the start of the battle, both heroes cheer.

    std::set<std::string> reactions;
    Subscriptions plays;
    const auto listen = [&](Views::FxComponent* effect, const char* reaction)
    { plays.push_back(Need(effect).OnPlay.Subscribe([&reactions, reaction] { reactions.insert(reaction); })); };
    const ViewSystemData& views = battle->ViewSystemData();
    listen(views.PlayerHeroWorldView->Find<Views::HeroCheerFxComponent>(), "winner cheers");
    listen(views.PlayerHeroWorldView->Find<Views::HeroTauntFxComponent>(), "winner shakes its head");
    listen(views.EnemyHeroWorldView->Find<Views::HeroCheerFxComponent>(), "loser cheers");
    listen(views.EnemyHeroWorldView->Find<Views::HeroTauntFxComponent>(), "loser shakes its head");
    PlayToEnd(*battle, /*frameSeconds=*/0.1);
    EXPECT_EQ(reactions, (std::set<std::string>{"winner cheers", "loser shakes its head"}));
}

TEST_F(SimulationControllerTest, BladesAppearWhenTheShadowHeroStrikes)
{
    lowerArmy->Hero = New<Data::HeroData>("ShadowHero", /*level=*/1);
    test.SetDrawing(false); // Drawing would take most of the time.
    const auto battle = MakeBattle();
    const auto& strike = Need(battle->ViewSystemData().PlayerHeroWorldView->Find<Views::HeroTargetEventView>());
    const auto& blades = *strike.property("fxTransform").value<Host::WorldObject*>();
    Start(*battle);
    while (!blades.IsActive() && !IsOver(*battle))
        test.frames.Step(0.1);
    EXPECT_TRUE(blades.IsActive());
}

// Views must not change the battle. Each event is raised once, no matter how many ticks a frame has.
TEST_F(SimulationControllerTest, BattleEndsTheSameWithAndWithoutViews)
{
    const Outcome withoutViews = PlayWithoutViews();

    const auto battle = MakeBattle();
    int damageEvents = 0;
    int endEvents = 0;
    const Subscription damaged = battle->Events().OnDamage.Subscribe([&] { ++damageEvents; });
    const Subscription ended = battle->Events().OnBattleEnded.Subscribe([&] { ++endEvents; });
    Start(*battle);
    battle->EnableSpeedup(2.5f); // several ticks in a frame
    PlayToEnd(*battle);

    EXPECT_EQ(ResultOf(battle->GetPlayerChampions()), withoutViews.playerChampions);
    EXPECT_EQ(ResultOf(battle->GetEnemyChampions()), withoutViews.enemyChampions);
    EXPECT_GT(damageEvents, 100) << "The armies have really fought.";
    EXPECT_EQ(damageEvents, withoutViews.hits);
    EXPECT_EQ(endEvents, 1);
}

TEST_F(SimulationControllerTest, LaterBattlesReuseTheObjectsOfEarlierBattles)
{
    CountObjectsOfABattle(/*playAsTeamB=*/false); // The first battle creates objects that later battles reuse.
    const ObjectCounts second = CountObjectsOfABattle(/*playAsTeamB=*/true);
    const ObjectCounts third = CountObjectsOfABattle(/*playAsTeamB=*/false);
    const ObjectCounts fourth = CountObjectsOfABattle(/*playAsTeamB=*/true);

    for (const ObjectCounts& battle : {second, third, fourth})
    {
        EXPECT_EQ(battle.atTheEnd, battle.atTheStart) << "No objects are created during a battle.";
        EXPECT_EQ(battle.afterwards, second.afterwards) << "No objects are added when the player changes sides.";
    }
}

TEST_F(SimulationControllerTest, GameHasItsNormalSpeedAfterABattle)
{
    const auto battle = MakeBattle();
    Start(*battle);
    battle->EnableSpeedup(2.5f);
    test.Step();
    EXPECT_EQ(test.frames.Scale().BaseValue(), 2.5f);

    battle->DisposeSimulation();
    EXPECT_EQ(test.frames.Scale().BaseValue(), 1);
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

// The lower hero freezes the upper army, and the upper hero supports it. Both effects begin at the upper edge.
TEST_F(SimulationControllerTest, HeroMagicFallsOnTheSameHalfForBothPlayers)
{
    constexpr float UpperEdge = 10; // The board has ten rows.
    lowerArmy->Hero = New<Data::HeroData>("IceHero", /*level=*/1);
    for (const bool playAsTeamB : {false, true})
    {
        SCOPED_TRACE(playAsTeamB ? "seen from the top" : "seen from the bottom");
        std::set<const Views::HeroWorldView*> heroes;
        for (const HeroMagic& magic : PlayAndCollectHeroMagic(playAsTeamB))
        {
            heroes.insert(magic.hero);
            EXPECT_NEAR(magic.position.z, UpperEdge, 0.001);
            EXPECT_NEAR(magic.direction.z, -1, 0.001) << "The effect points from the edge to the board.";
        }
        EXPECT_EQ(heroes.size(), 2) << "Both heroes have used their ability.";
    }
}

// While a battle counts as fast, its views leave out small effects.
TEST_F(SimulationControllerTest, BattleCountsAsFastUntilItHasItsNormalSpeed)
{
    const auto battle = MakeBattle();
    const ViewSystemData& views = battle->ViewSystemData();
    battle->EnableSpeedup(2.5f);
    EXPECT_TRUE(views.BattleSpeedUpActive);
    battle->EnableSpeedup(1.5f);
    EXPECT_TRUE(views.BattleSpeedUpActive) << "The battle is slower, but not yet as slow as usual.";
    battle->DisableSpeedup();
    EXPECT_FALSE(views.BattleSpeedUpActive);
}

TEST_F(SimulationControllerTest, BattleMayBeDestroyedWhileItReportsDamage)
{
    auto battle = MakeBattle();
    Start(*battle);
    const Subscription hit = battle->Events().OnDamage.Subscribe([&] { battle = nullptr; });
    constexpr int MostFrames = 600; // The first hit comes earlier than that.
    for (int frame = 0; frame < MostFrames && battle; ++frame)
        test.frames.Step(FrameSeconds);
    EXPECT_FALSE(battle);
}

}
