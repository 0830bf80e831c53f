#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePlayerInfoPanel.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using BattleOverTest = ViewTest;

TEST_F(BattleOverTest, ResultAnimatesTheLossOfHealth)
{
    Data::TournamentPlayerViewData player{.Player = {.Army = New<Data::ArmyData>()}, .ShowHealth = true};
    player.Player.Army->Hero = New<Data::HeroData>();
    player.Player.Army->Hero->MaxHealth = 100;
    player.Player.Army->Hero->HealthRatio = 0.8f;
    player.Player.Army->Hero->HealthLostInLastBattle = 15;
    for (const bool isSkipped : {false, true})
    {
        auto& view = Create<BattleOverStateUiView>(AssetReference("views/Battles/BattleOverState"));
        auto& loser = Create<BattlePlayerInfoPanel>(AssetReference("views/Battles/PlayerInfoPanel"));
        const auto health = [&] {
            return loser.HeroStats()
                .Find<HeroStatsUiView>()
                ->property("healthText")
                .value<Host::TextComponent*>()
                ->Text();
        };
        view.SetBanner(Create<BattleOverBannerUiView>(AssetReference("views/Battles/VictoryBanner")));
        loser.SetData(player, /*isOpponent=*/true);
        EXPECT_EQ(health(), "80/100");
        view.AnimateHealthChange(loser.HeroStats(), *player.Player.Army->Hero);
        EXPECT_EQ(health(), "95/100") << "The animation starts with the health before the battle.";

        view.ShowBattleResult(Data::BattleResult::Won);
        if (isSkipped)
            view.SkipBattleResult();
        test.Step(isSkipped ? 2 : 120);
        EXPECT_EQ(health(), "80/100") << (isSkipped ? "skipped: at once" : "not skipped: after two seconds");
        view.Destroy();
    }
}

TEST_F(BattleOverTest, FriendButtonDoesNotCoverTheRank)
{
    auto& panel = Create<BattlePlayerInfoPanel>(AssetReference("views/Battles/PlayerInfoPanel"));
    panel.SetData({.RankImage = AssetReference("sprites/symbols/Lock")}, /*isOpponent=*/true);
    panel.SwitchAddFriendButton(/*canBeAsked=*/true);
    const auto placeOf = [&](const char* part)
    {
        const auto* item = panel.property(part).value<QQuickItem*>();
        return item->mapRectToScene(item->boundingRect());
    };
    EXPECT_FALSE(placeOf("rank").intersects(placeOf("addFriendButton")));
}

}
