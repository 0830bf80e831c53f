#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Tovrask::Bravadon::Views
{

using RoundDamageTest = ViewTest;

TEST_F(RoundDamageTest, TheSumOfAllStepsStrikesTheLoser)
{
    const std::tuple<const char*, int, int, int, const char*> cases[] = {
        {"four survivors and the hero in round 3", 1, 0, 0, "-15"},
        {"artifacts of both heroes", 1, 4, -2, "-17"},
        {"a battle that decides everything has no numbers", 0, 0, 0, ""},
        {"never below 0", 0, 0, -2, ""},
    };
    auto& camera = Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    auto& world = Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"));
    for (const auto& [name, share, boost, defense, expected] : cases)
    {
        RoundDamageViewData data;
        data.WinnerHero.DamageAmount = share;
        data.WinnerChampions.assign(4, {nullptr, share});
        data.RoundNumberDamage.RoundNumber = 3;
        data.BoostDamageAmount = boost;
        data.BoostDefenseAmount = defense;
        data.WorldCamera = &camera.WorldCamera();

        int completed = 0;
        world.PlayRoundDamageSequence(data, [&] { ++completed; });
        test.Step(60 * 12);
        EXPECT_EQ(completed, 1) << name;
        const auto* loss =
            world.Find<RoundDamageWorldView>()->property("finalDamageText").value<Host::TextComponent*>();
        EXPECT_EQ(loss->Text(), expected) << name;
    }
}

TEST_F(RoundDamageTest, ThePanelTellsWhatArtifactsChanged)
{
    const std::tuple<float, const char*> cases[] = {{22, ""}, {26.4f, "+4"}, {19.8f, "-2"}};
    auto& panel = Create<EndOfRoundStatsUiView>(AssetReference("views/Battles/EndOfRoundStats"));
    for (const auto& [damage, expected] : cases)
    {
        panel.SetDamageTexts({.RoundDamage = damage, .ChampionsDamage = 10, .HeroDamage = 1, .RoundMultiplier = 2});
        EXPECT_EQ(panel.property("artifactsDamageText").value<Host::TextComponent*>()->Text(), expected) << damage;
    }
}

TEST_F(RoundDamageTest, TheDefenseTurnsToTheWinner)
{
    const std::tuple<bool, bool, float> cases[] = {
        // The columns: PlayAsTeamB, whether the player lost, and the direction of the defense.
        {true, true, 1},
        {true, false, -1},
        {false, true, -1},
        {false, false, 1},
    };
    auto& camera = Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    auto& view = *Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"))
                      .Find<RoundDamageWorldView>();
    for (const auto& [playAsTeamB, playerLost, expected] : cases)
    {
        RoundDamageViewData data;
        data.DefeatedHero.IsPlayer = playerLost;
        data.PlayAsTeamB = playAsTeamB;
        data.WorldCamera = &camera.WorldCamera();
        view.PlaySequence(data);
        const auto* defense = view.property("defenseFxTransform").value<Host::WorldObject*>();
        EXPECT_NEAR(defense->Forward().z, expected, 0.001) << playAsTeamB << playerLost;
    }
}

TEST_F(RoundDamageTest, TheBlowIsSeenInTheMiddleOfTheScreen)
{
    auto& camera = Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    auto& arena = Create<ArenaWorldView>(AssetReference("views/Arenas/ForestArena"));
    arena.SetCameraWorldView(camera);
    arena.SetOffset(7, 10);
    arena.SetArenaState(ArenaState::Tournament);
    auto& world = Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"));
    RoundDamageViewData data;
    data.WorldCamera = &camera.WorldCamera();
    world.PlayRoundDamageSequence(data, [] {});
    test.Step(60 * 4);

    constexpr Host::Vector3 Chest{0, 1.4f, 0}; // the loser's chest
    const float height = test.stage.Screen().Size().y;
    EXPECT_NEAR(camera.WorldCamera().WorldToScreen(Chest).point.y, height / 2, height * 0.07);
}

TEST_F(RoundDamageTest, TheProloguesCelebrationTakesTwoSecondsAtAnySpeed)
{
    const Timers::HeartbeatSystem heartbeat(test.frames);
    auto& world = Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"));
    RoundDamageViewData data;
    data.SkipHeroDamage = true;
    test.frames.Scale().SetBaseValue(2.5);

    int completed = 0;
    world.PlayRoundDamageSequence(data, [&] { ++completed; });
    test.Step(115);
    EXPECT_EQ(completed, 0);
    test.Step(10);
    EXPECT_EQ(completed, 1);
}

}
