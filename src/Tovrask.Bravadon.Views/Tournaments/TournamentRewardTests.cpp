#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

namespace Tovrask::Bravadon::Views
{

using TournamentRewardTest = ViewTest;

TEST_F(TournamentRewardTest, TheCrownsOfAGuildAreCounted)
{
    auto& screen = Create<TournamentRewardStateUiView>(AssetReference("views/Tournaments/TournamentRewardState"));
    screen.Initialize({
        .PlayerWon = true,
        .HeroId = "EmpireHero",
        .TournamentCrowns =
            Data::GuildCrownsViewData{.PlacementCrowns = 20, .TotalCrowns = 35, .RemainingHealth = 0.5f},
    });
    screen.PlaySimpleFlowAnimation();
    test.PassSeconds(6);
    const auto* crowns = screen.Find<GuildCrownsTournamentRewardUiView>();
    EXPECT_EQ(crowns->property("crownsText").value<Host::TextComponent*>()->Text(), "+35")
        << "The player gets 20 crowns for the first place and 15 crowns for the remaining health.";
}

}
