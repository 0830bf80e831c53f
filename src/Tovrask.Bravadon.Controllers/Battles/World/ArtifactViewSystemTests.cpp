#include "Tovrask.Bravadon.Controllers/Testing/BattleOnStage.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactActivationView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactAppliedView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxComponents.h"
#include "Tovrask.Bravadon.Views/Projectiles/ThrownWorldView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

struct ArtifactViewTest : testing::Test, BattleOnStage
{
    std::shared_ptr<SimulationController> battle =
        MakeBattle(*Logic::Testing::MakeArmy("EmpireHero", {"EmpireKnight", "EmpireRanger"}, false),
            *Logic::Testing::MakeArmy("UndeadHero", {"UndeadBlademaster", "UndeadRanger"}, true));

    void StartWith(const std::string& artifactId)
    {
        battle->SpawnTeamAArtifacts({New<Data::ArtifactData>(artifactId, 1)});
        Start(*battle);
    }

    void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += FrameSeconds)
            test.Step();
    }

    template<class T>
    std::vector<T*> Seen() const
    {
        std::vector<T*> all;
        for (T* view : test.stage.Root().findChildren<T*>())
            if (view->IsActiveInHierarchy())
                all.push_back(view);
        return all;
    }
};

}

TEST_F(ArtifactViewTest, AChampionGetsItsArtifactAndCarriesItUntilItFalls)
{
    StartWith("LuckyCoin");
    Pass(0.2);
    EXPECT_EQ(Seen<Views::ArtifactActivationView>().size(), 1u);
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);

    Pass(2);
    EXPECT_TRUE(Seen<Views::ArtifactActivationView>().empty());
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);

    for (Simulation::ChampionComponent* champion : battle->GetPlayerChampions())
        champion->Health = Simulation::Fix::Zero;
    Pass(0.1);
    EXPECT_TRUE(Seen<Views::ArtifactAppliedView>().empty());
}

TEST_F(ArtifactViewTest, ACurseFallsOnTheBoardAndStaysOnItsTiles)
{
    StartWith("FrostBell");
    Pass(0.2);
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);
    EXPECT_NEAR(Seen<Views::ArtifactAppliedView>().front()->Position().z, 8.5, 0.2) << "the enemy's back rows";
    EXPECT_EQ(Seen<Views::TileModifierUnitWorldView>().size(), 14u);

    Pass(2);
    EXPECT_TRUE(Seen<Views::ArtifactAppliedView>().empty());
}

TEST_F(ArtifactViewTest, AnOpponentsCurseWithoutATileFallsOnTheNearEdge)
{
    battle->RecreateSimulation(true);
    battle->SpawnArmies(*Logic::Testing::MakeArmy("EmpireHero", {"EmpireKnight"}, false),
        *Logic::Testing::MakeArmy("UndeadHero", {"UndeadRanger"}, true), {});
    battle->ForceTick();
    StartWith("EmberHorn");
    Pass(0.2);
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);
    EXPECT_NEAR(Seen<Views::ArtifactAppliedView>().front()->Position().z, 10, 0.01) << "seen from the top";
}

TEST_F(ArtifactViewTest, AStrikeThatAnArtifactBringsTheHeroIsSeen)
{
    StartWith("SignalFlare"); // strikes after 8 seconds; the hero's own ability follows after 10
    for (int frame = 0; frame < 85; ++frame)
        test.frames.Step(0.1);
    EXPECT_TRUE(std::ranges::any_of(Seen<Views::HeroBashAbilityFxComponent>(), &Views::FxComponent::IsPlaying));
}

}
