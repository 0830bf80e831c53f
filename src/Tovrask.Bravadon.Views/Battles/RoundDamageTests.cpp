#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Tovrask::Bravadon::Views
{

using RoundDamageTest = ViewTest;

TEST_F(RoundDamageTest, LoserTakesTheSumOfAllDamage)
{
    struct Case
    {
        const char* reason;
        int damageOfEachWinner; // The winners are four champions and their hero.
        int boost;              // by artifacts of the winner
        int defense;            // by artifacts of the loser
        const char* shown;
    };
    constexpr int Round = 3;
    const Case cases[] = {
        {"Five winners deal 1 damage each. In round 3, this counts three times.", 1, 0, 0, "-15"},
        {"To these 15, artifacts of the winner add 4. Artifacts of the loser remove 2.", 1, 4, -2, "-17"},
        {"Without damage, there is no number.", 0, 0, 0, ""},
        {"The damage is never below 0.", 0, 0, -2, ""},
    };
    auto& camera = Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    auto& world = Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"));
    for (const auto& [reason, damageOfEachWinner, boost, defense, shown] : cases)
    {
        RoundDamageViewData data;
        data.WinnerHero.DamageAmount = damageOfEachWinner;
        data.WinnerChampions.assign(4, {.DamageAmount = damageOfEachWinner});
        data.RoundNumberDamage.RoundNumber = Round;
        data.BoostDamageAmount = boost;
        data.BoostDefenseAmount = defense;
        data.WorldCamera = &camera.WorldCamera();

        int completed = 0;
        world.PlayRoundDamageSequence(data, [&] { ++completed; });
        test.PassSeconds(12); // longer than the whole sequence
        EXPECT_EQ(completed, 1) << reason << " The battle always continues after the sequence.";
        const auto* view = world.Find<RoundDamageWorldView>();
        EXPECT_EQ(view->property("finalDamageText").value<Host::TextComponent*>()->Text(), shown) << reason;
        const auto* collected = view->property("damageText").value<Host::TextComponent*>();
        EXPECT_EQ(collected->IsActive() ? "-" + collected->Text() : "", shown)
            << reason << " The orb between the heroes collects the same damage.";
    }
}

TEST_F(RoundDamageTest, PanelShowsTheDamageOfArtifacts)
{
    // Without artifacts, the damage is 20: 9 of the champions and 1 of the hero, doubled in the second round. The panel
    // shows the rounded difference.
    const std::pair<float, const char*> cases[] = {{20, ""}, {24.4f, "+4"}, {17.6f, "-2"}};
    auto& panel = Create<EndOfRoundStatsUiView>(AssetReference("views/Battles/EndOfRoundStats"));
    for (const auto& [damage, shown] : cases)
    {
        panel.SetDamageTexts({.RoundDamage = damage, .ChampionsDamage = 9, .HeroDamage = 1, .RoundMultiplier = 2});
        EXPECT_EQ(panel.property("artifactsDamageText").value<Host::TextComponent*>()->Text(), shown) << damage;
    }
}

TEST_F(RoundDamageTest, ShieldStandsBetweenTheHeroes)
{
    struct Case
    {
        bool playerLost;
        bool playAsTeamB;
        bool isLoserOnTheLeft;
    };
    // The player's hero stands on the left side of the arena. As team B, it stands on the right side.
    const Case cases[] = {
        {.playerLost = true, .playAsTeamB = false, .isLoserOnTheLeft = true},
        {.playerLost = false, .playAsTeamB = false, .isLoserOnTheLeft = false},
        {.playerLost = true, .playAsTeamB = true, .isLoserOnTheLeft = false},
        {.playerLost = false, .playAsTeamB = true, .isLoserOnTheLeft = true},
    };
    auto& camera = Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    auto& view = *Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"))
                      .Find<RoundDamageWorldView>();
    for (const auto& [playerLost, playAsTeamB, isLoserOnTheLeft] : cases)
    {
        RoundDamageViewData data;
        data.DefeatedHero.IsPlayer = playerLost;
        data.PlayAsTeamB = playAsTeamB;
        data.WorldCamera = &camera.WorldCamera();
        view.PlaySequence(data);

        auto* loser = view.property("defenseFxTransform").value<Host::WorldObject*>();
        const auto* shield = As<const Host::WorldObject>(loser->Find<Host::ImageComponent>()->parentItem());
        const bool isShieldRightOfLoser = shield->Position().x > loser->Position().x;
        EXPECT_EQ(isShieldRightOfLoser, isLoserOnTheLeft)
            << "The player " << (playerLost ? "lost" : "won") << (playAsTeamB ? " as team B." : " as team A.");
    }
}

TEST_F(RoundDamageTest, CameraShowsTheLoserInTheMiddle)
{
    auto& camera = Create<CameraWorldView>(AssetReference("views/Cameras/WorldCamera"));
    auto& arena = Create<ArenaWorldView>(AssetReference("views/Arenas/ForestArena"));
    arena.SetCameraWorldView(camera);
    arena.SetOffset(/*width=*/7, /*height=*/10);
    arena.SetArenaState(ArenaState::Tournament);
    auto& world = Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"));
    auto& loser = Create<HeroWorldView>(AssetReference("views/Characters/Hero"));
    loser.SetPosition({6, 0, 2}); // on the right, while the camera looks at the middle of the board
    RoundDamageViewData data;
    data.DefeatedHero.View = &loser;
    data.WorldCamera = &camera.WorldCamera();
    world.PlayRoundDamageSequence(data, [] {});
    test.PassSeconds(4); // By now, the damage has struck the loser.

    constexpr Host::Vector3 Chest{0, 1.4f, 0}; // above the ground
    const Host::Vector2 screen = test.stage.Screen().Size();
    const auto point = camera.WorldCamera().WorldToScreen(loser.Position() + Chest).point;
    constexpr float Tolerance = 0.07f; // as a part of the screen
    EXPECT_NEAR(point.x, screen.x / 2, screen.x * Tolerance);
    EXPECT_NEAR(point.y, screen.y / 2, screen.y * Tolerance);
}

TEST_F(RoundDamageTest, CelebrationIgnoresTheSpeedOfTheBattle)
{
    const Timers::HeartbeatSystem heartbeat(test.frames); // The end of the celebration needs a timer.
    auto& world = Create<BattleStateWorldView>(AssetReference("views/Battles/BattleStateWorldView"));
    RoundDamageViewData data;
    data.SkipHeroDamage = true;            // In the prologue, the winners only celebrate.
    test.frames.Scale().SetBaseValue(2.5); // the speed that the player has chosen

    int completed = 0;
    world.PlayRoundDamageSequence(data, [&] { ++completed; });
    test.PassSeconds(1.9);
    EXPECT_EQ(completed, 0) << "The celebration takes two seconds at any speed.";
    test.PassSeconds(0.2);
    EXPECT_EQ(completed, 1);
}

}
