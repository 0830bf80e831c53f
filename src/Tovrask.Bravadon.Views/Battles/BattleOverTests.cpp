#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePlayerInfoPanel.h"
#include "Tovrask.Bravadon.Views/Figures/FigurePart.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct BattleOverTest : ViewTest
{
    BattleOverStateUiView& view = Create<BattleOverStateUiView>(AssetReference("views/Battles/BattleOverState"));
    BattlePlayerInfoPanel& loser = Create<BattlePlayerInfoPanel>(AssetReference("views/Battles/PlayerInfoPanel"));

    // Shows an opponent that has lost health in this battle. Returns the opponent's hero.
    Ref<Data::HeroData> ShowLoser(int healthBefore, int healthAfter)
    {
        constexpr int MaxHealth = 100;
        auto hero = New<Data::HeroData>();
        hero->MaxHealth = MaxHealth;
        hero->HealthRatio = static_cast<float>(healthAfter) / MaxHealth;
        hero->HealthLostInLastBattle = healthBefore - healthAfter;

        Data::TournamentPlayerViewData player{.Player = {.Army = New<Data::ArmyData>()}, .ShowHealth = true};
        player.Player.Army->Hero = hero;
        loser.SetData(player, /*isOpponent=*/true);
        view.SetBanner(Create<BattleOverBannerUiView>(AssetReference("views/Battles/VictoryBanner")));
        return hero;
    }

    // Returns what a hero does, such as "cheers".
    static std::string ActionOf(const BattleOverStateUiView& screen, const char* hero)
    {
        const auto* figure = screen.property(hero).value<Figure*>();
        const auto part = [&](const char* name) { return figure->property(name).value<FigurePart*>(); };
        if (part("weaponHand")->ReachY() < 0) // The weapon is above its usual place.
            return "cheers";
        return part("head")->ReachY() > 0 ? "hangs its head" : "stands still";
    }

    std::string ShownHealth() const
    {
        const auto* stats = loser.HeroStats().Find<HeroStatsUiView>();
        return stats->property("healthText").value<Host::TextComponent*>()->Text();
    }
};

}

TEST_F(BattleOverTest, ResultAnimatesTheLossOfHealth)
{
    const auto hero = ShowLoser(/*healthBefore=*/95, /*healthAfter=*/80);
    EXPECT_EQ(ShownHealth(), "80/100");
    view.AnimateHealthChange(loser.HeroStats(), *hero);
    EXPECT_EQ(ShownHealth(), "95/100") << "The animation starts with the health before the battle.";

    view.ShowBattleResult(Data::BattleResult::Won);
    test.PassSeconds(2);
    EXPECT_EQ(ShownHealth(), "80/100");
}

TEST_F(BattleOverTest, WinnersCheerAndLosersHangTheirHead)
{
    using enum Data::BattleResult;
    const std::tuple<const char*, Data::BattleResult, const char*, const char*> cases[] = {
        {"victory", Won, "cheers", "hangs its head"},
        {"defeat", Lost, "hangs its head", "cheers"},
        {"draw", Draw, "hangs its head", "hangs its head"},
    };
    for (const auto& [name, result, player, enemy] : cases)
    {
        auto& screen = Create<BattleOverStateUiView>(AssetReference("views/Battles/BattleOverState"));
        screen.SetBanner(Create<BattleOverBannerUiView>(AssetReference("views/Battles/VictoryBanner")));
        screen.SetHeroes("EmpireHero", "UndeadHero");
        screen.ShowBattleResult(result);
        test.PassSeconds(2); // longer than the animation of the result
        EXPECT_EQ(ActionOf(screen, "playerHero"), player) << name;
        EXPECT_EQ(ActionOf(screen, "enemyHero"), enemy) << name;
    }
}

TEST_F(BattleOverTest, SkippedResultShowsTheNewHealthAtOnce)
{
    const auto hero = ShowLoser(/*healthBefore=*/95, /*healthAfter=*/80);
    view.AnimateHealthChange(loser.HeroStats(), *hero);
    view.ShowBattleResult(Data::BattleResult::Won);
    EXPECT_EQ(ShownHealth(), "95/100");

    view.SkipBattleResult();
    test.Step(2);
    EXPECT_EQ(ShownHealth(), "80/100");
}

TEST_F(BattleOverTest, FriendButtonDoesNotCoverTheRank)
{
    auto& panel = Create<BattlePlayerInfoPanel>(AssetReference("views/Battles/PlayerInfoPanel"));
    panel.SetData({.RankImage = AssetReference("sprites/symbols/Lock")}, /*isOpponent=*/true);
    panel.SwitchAddFriendButton(/*canBeAsked=*/true);
    const auto placeOf = [&](const char* part)
    {
        const auto* item = panel.property(part).value<QQuickItem*>();
        EXPECT_TRUE(item->isVisible()) << part;
        return item->mapRectToScene(item->boundingRect());
    };
    EXPECT_FALSE(placeOf("rank").intersects(placeOf("addFriendButton")));
}

}
