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

TEST_F(CollectionAnalyticsTest, ChampionScreenReportsFavoriteAndUpgrade)
{
    ASSERT_EQ(Gold(), 500);
    Give(Catalogs().ChampionsCatalog->GetEntry("EmpireKnight")->upgradeCurrency, 100); // 100 cards of this champion
    EventCollector events;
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
    game.Tap(details.Card().FavoriteButton());
    game.Tap(details.UpgradeButtonUiView().UpgradeButton());
    game.PressBack();
    game.WaitUntilGone<Views::ChampionDetailsStateUiView>();

    EXPECT_EQ(events.Take({"champion-screen", "champion-info", "gc"}),
        (std::vector<std::string>{
            // The player came from the home screen and looks at the first (p4=0) of 4 champions (p3). There are 100
            // cards, of which 4 are needed, and enough gold (the 1 in "upgradeCurr").
            "champion-screen/screen-enter p1=EmpireKnight p2=HomeState p3=4 p4=0 p5=EmpireLeague "
            R"({"level":1,"upgradeCurr":[100,1],"duplicates":[100,4]})",
            // At level 1 (p3), the champion has become a favorite. Then the champion was upgraded to level 2.
            R"(champion-info/favorite p1=EmpireKnight p2=enable p3=1 p5=EmpireLeague {"tournamentNumber":0})",
            "champion-info/upgrade p1=EmpireKnight p3=2 p5=EmpireLeague {}",
            // The upgrade has cost 32 gold and 4 cards (p3). 468 gold and 96 cards are left (p4).
            "gc/upgrade p1=SoftCurrency p2=EmpireKnight p3=-32 p4=468 p5=champion",
            "gc/upgrade p1=champion-duplicates p2=EmpireKnight p3=-4 p4=96 p5=champion",
            // The player has looked at no other champion (p3) and has bought 1 upgrade (p4).
            "champion-screen/screen-exit p3=0 p4=1 p5=EmpireLeague {}",
        }));
}

}

}
