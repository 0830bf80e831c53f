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
    const Ref<Data::ArmyData> lowerArmy =
        Logic::Testing::MakeArmy("EmpireHero", {"EmpireKnight", "EmpireRanger"}, /*isUpper=*/false);
    const Ref<Data::ArmyData> upperArmy =
        Logic::Testing::MakeArmy("UndeadHero", {"UndeadBlademaster", "UndeadRanger"}, /*isUpper=*/true);
    std::shared_ptr<SimulationController> battle = MakeBattle(*lowerArmy, *upperArmy);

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

TEST_F(ArtifactViewTest, ChampionCarriesItsArtifactUntilItDies)
{
    StartWith("LuckyCoin"); // for one champion
    Pass(0.2);
    ASSERT_EQ(Seen<Views::ArtifactActivationView>().size(), 1u) << "At the start, the artifact's picture appears.";
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);
    const auto* glow = Seen<Views::ArtifactActivationView>()[0]->property("worldview").value<Host::WorldObject*>();
    const Host::Vector3 offset = glow->Position() - Seen<Views::ArtifactAppliedView>()[0]->Position();
    EXPECT_LT(std::hypot(offset.x, offset.z), 1) << "The glow is on the tile of the champion with the artifact.";

    Pass(2);
    EXPECT_TRUE(Seen<Views::ArtifactActivationView>().empty()) << "The picture has disappeared.";
    EXPECT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);

    for (Simulation::ChampionComponent* champion : battle->GetPlayerChampions())
        champion->Health = Simulation::Fix::Zero;
    Pass(0.1);
    EXPECT_TRUE(Seen<Views::ArtifactAppliedView>().empty());
}

TEST_F(ArtifactViewTest, TheNextBattleBeginsWithoutOldArtifacts)
{
    StartWith("LuckyCoin"); // for one champion
    Pass(0.2);
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);

    battle->RecreateSimulation(/*playAsTeamB=*/false);
    battle->SpawnArmies(*lowerArmy, *upperArmy, /*unlockedArtifacts=*/{});
    battle->ForceTick();
    EXPECT_TRUE(Seen<Views::ArtifactAppliedView>().empty());
}

// This curse freezes the last two of the ten rows. Each row has seven tiles.
TEST_F(ArtifactViewTest, ACurseFallsOnTheBoardAndStaysOnItsTiles)
{
    constexpr size_t FrozenTiles = 2 * 7;
    constexpr float FirstFrozenRow = 8.5f; // in the middle of this row
    StartWith("FrostBell");
    Pass(0.2);
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);
    EXPECT_NEAR(Seen<Views::ArtifactAppliedView>().front()->Position().z, FirstFrozenRow, 0.2);
    EXPECT_EQ(Seen<Views::TileModifierUnitWorldView>().size(), FrozenTiles);

    Pass(2);
    EXPECT_TRUE(Seen<Views::ArtifactAppliedView>().empty()) << "The curse has fallen, and only the ice is left.";
    EXPECT_EQ(Seen<Views::TileModifierUnitWorldView>().size(), FrozenTiles);
}

TEST_F(ArtifactViewTest, OpponentsCurseFallsOnThePlayersEdge)
{
    constexpr float UpperEdge = 10;                   // The board has ten rows.
    battle->RecreateSimulation(/*playAsTeamB=*/true); // The player has the upper half.
    battle->SpawnArmies(*Logic::Testing::MakeArmy("EmpireHero", {"EmpireKnight"}, /*isUpper=*/false),
        *Logic::Testing::MakeArmy("UndeadHero", {"UndeadRanger"}, /*isUpper=*/true), {});
    battle->ForceTick();
    StartWith("EmberHorn"); // a curse of the lower army, without a certain tile
    Pass(0.2);
    ASSERT_EQ(Seen<Views::ArtifactAppliedView>().size(), 1u);
    EXPECT_NEAR(Seen<Views::ArtifactAppliedView>().front()->Position().z, UpperEdge, 0.01);
}

TEST_F(ArtifactViewTest, HeroShowsTheStrikeOfAnArtifact)
{
    constexpr int TenthsOfASecond = 85; // The artifact strikes after 8 seconds, and the hero's own ability after 10.
    StartWith("SignalFlare");
    for (int i = 0; i < TenthsOfASecond; ++i)
        test.frames.Step(0.1);
    EXPECT_TRUE(std::ranges::any_of(Seen<Views::HeroBashAbilityFxComponent>(), &Views::FxComponent::IsPlaying));
}

}
