/*
 * Plays the simple flow of the tournament reward screen with the crowns of a guild, then checks
 * the total that is shown.
 */
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

namespace Tovrask::Bravadon::Views
{

using TournamentRewardTest = ViewTest;

TEST_F(TournamentRewardTest, TheCrownsOfAGuildAreCounted)
{
    // The first case splits its total in the name: 20 crowns for the place, and 35 - 20 = 15 for
    // the health.
    const std::tuple<const char*, Data::GuildCrownsViewData, const char*> cases[] = {
        {"20 crowns for the first place and 15 crowns for the remaining health",
            {.PlacementCrowns = 20, .TotalCrowns = 35, .RemainingHealth = 0.5f}, "+35"},
        {"10 crowns for the third place", {.PlacementCrowns = 10, .TotalCrowns = 10}, "+10"},
    };
    for (const auto& [name, crowns, text] : cases)
    {
        auto& screen = Create<TournamentRewardStateUiView>(AssetReference("views/Tournaments/TournamentRewardState"));
        // The win is derived from the health, so the first case is a won tournament and the
        // second, which has no health value, is not.
        screen.Initialize({
            .PlayerWon = crowns.RemainingHealth.has_value(),
            .HeroId = "EmpireHero",
            .TournamentCrowns = crowns,
        });
        screen.PlaySimpleFlowAnimation();
        test.PassSeconds(6);
        const auto* shown = screen.Find<GuildCrownsTournamentRewardUiView>();
        EXPECT_EQ(shown->property("crownsText").value<Host::TextComponent*>()->Text(), text) << name;
    }
}

}
