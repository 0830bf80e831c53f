#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/ShopTest.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using ShopAnalyticsTest = ShopTest;

TEST_F(ShopAnalyticsTest, OpeningAndClosingTheShopIsReported)
{
    EventCollector events;
    Open(Controllers::NewShopGoldGemState, {.SourceStateId = "HomeState"});
    Machine().PresentState(Controllers::NewHomeState(Context()));
    game.WaitForHome();
    EXPECT_EQ(events.Take({"screen-iap"}),
        (std::vector<std::string>{
            "screen-iap/screen-enter p1=HomeState p2=ShopGoldGemState "
            R"({"vault":{"fill":0.0,"resources":)"
            R"({"SoftCurrency":0,"PremiumCurrency":0,"HeroDuplicates":0,"ChampionDuplicates":0}}})",
            "screen-iap/screen-exit",
        }));
}

TEST_F(ShopAnalyticsTest, PurchasesReportThePriceAndTheGoods)
{
    ASSERT_EQ(Gems(), 50);
    ASSERT_EQ(Gold(), 500);
    Open(Controllers::NewShopGoldGemState, {.SourceStateId = "HomeState"});
    EventCollector events;
    const auto packs = game.FindAll<Views::ShopCurrencyUiView>();

    TapOffer(*packs.front()); // gems for money
    AnswerStore("buyButton");
    game.WaitForScreen("ShopGoldGemState");

    TapOffer(*packs.back()); // gold for gems
    Confirm();
    game.WaitForScreen("ShopGoldGemState");

    const std::string player =
        R"("leagueId":"EmpireLeague","tournamentNumber":0,"mode":"classic","modeTournamentNumber":0})";
    // The shop stays open, so there are no "screen-iap" events. In "gc" events, p3 is the change, and p4 is the new
    // balance.
    EXPECT_EQ(events.Take({"gc", "screen-iap"}),
        (std::vector<std::string>{
            // The first pack contains 3000 gems and 220 tokens.
            R"(gc/iap p1=PremiumCurrency p3=3000 p4=3050 {"iapId":"com.fennickworks.glimmerfall.gems.pack_050",)" +
                player,
            R"(gc/iap p1=TokenCurrency p3=220 p4=220 {"iapId":"com.fennickworks.glimmerfall.gems.pack_050",)" + player,
            // The second pack costs 20 gems and contains 200 gold.
            "gc/conversion p1=PremiumCurrency p2=SoftCurrency p3=-20 p4=3030",
            "gc/conversion p1=SoftCurrency p2=PremiumCurrency p3=200 p4=700",
            R"(gc/shop p1=SoftCurrency p3=200 p4=700 {"itemId":"gold_200",)" + player,
        }));
}

}

}
