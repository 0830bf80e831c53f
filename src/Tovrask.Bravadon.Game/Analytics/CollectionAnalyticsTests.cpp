#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using CollectionAnalyticsTest = RewardsTest;

TEST_F(CollectionAnalyticsTest, ChampionScreenReportsEachStep)
{
    using Lines = std::vector<std::string>;
    ASSERT_EQ(Gold(), 500);
    Give(Catalogs().ChampionsCatalog->GetEntry("EmpireKnight")->upgradeCurrency, 100); // 100 cards of this champion
    EventCollector events;
    const auto takeEvents = [&] { return events.Take({"champion-screen", "champion-info", "gc"}); };

    // The player comes from the home screen and looks at the first (p4=0) of 4 champions (p3). There are 100 cards, of
    // which 4 are needed, and enough gold (the 1 in "upgradeCurr").
    game.Push(
        [](Controllers::Context& context)
        {
            return NewChampionDetailsState(context,
                {.ChampionId = "EmpireKnight",
                    .ChampionLevel = 1,
                    .CanUpgradeChampion = true,
                    .IsUpgradeButtonEnabled = true,
                    .PreviousStateId = "HomeState"});
        });
    auto& details = game.WaitFor<Views::ChampionDetailsStateUiView>();
    EXPECT_EQ(takeEvents(),
        (Lines{"champion-screen/screen-enter p1=EmpireKnight p2=HomeState p3=4 p4=0 p5=EmpireLeague "
               R"({"level":1,"upgradeCurr":[100,1],"duplicates":[100,4]})"}));

    // The champion becomes a favorite at level 1 (p3).
    game.Tap(details.Card().FavoriteButton());
    EXPECT_EQ(takeEvents(),
        (Lines{R"(champion-info/favorite p1=EmpireKnight p2=enable p3=1 p5=EmpireLeague {"tournamentNumber":0})"}));

    // The upgrade to level 2 costs 32 gold and 4 cards (p3). 468 gold and 96 cards are left (p4).
    game.Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(takeEvents(),
        (Lines{
            "champion-info/upgrade p1=EmpireKnight p3=2 p5=EmpireLeague {}",
            "gc/upgrade p1=SoftCurrency p2=EmpireKnight p3=-32 p4=468 p5=champion",
            "gc/upgrade p1=champion-duplicates p2=EmpireKnight p3=-4 p4=96 p5=champion",
        }));

    // When the player leaves, 0 other champions were looked at (p3), and 1 upgrade was bought (p4).
    game.PressBack();
    game.WaitUntilGone<Views::ChampionDetailsStateUiView>();
    EXPECT_EQ(takeEvents(), (Lines{"champion-screen/screen-exit p3=0 p4=1 p5=EmpireLeague {}"}));
}

}

}
