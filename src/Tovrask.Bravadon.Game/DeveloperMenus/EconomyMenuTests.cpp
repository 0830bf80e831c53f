#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Game/Testing/PressInMenu.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankChangeStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace DeveloperTools;

// Tests that start on the developer's screen, above the home screen.
class EconomyMenuTest : MenusForDevelopers, public RewardsTest
{
protected:
    EconomyMenuTest()
    {
        game.WaitForHome();
        Need(game.Machine().CurrentState())
            .PushState(std::make_shared<Controllers::DeveloperMenuStateController>(game.Context()));
        game.WaitFor<Views::DeveloperMenuStateUiView>();
    }

    void Press(const std::string& menuName, const std::string& name, float value = 1)
    {
        PressInMenu(menuName, name, value);
    }

    int Balance(const std::string& currency) const { return game.Player().Currencies.At(currency)->Balance; }
};

TEST_F(EconomyMenuTest, ChangesBalancesAndCountsSpentGold)
{
    Press("CurrencyMenu", "Zero");
    Press("CurrencyMenu", "Some");
    Press("CurrencyMenu", "Some");
    EXPECT_EQ(Balance("SoftCurrency"), 400) << "Each press gives 200.";
    EXPECT_EQ(Balance("DailyChestCurrency"), 0) << "The points of the daily chest have their own menu.";

    // The slider of a currency sets the new balance.
    const Data::CurrencyValueData& gold = *game.Player().Currencies.At("SoftCurrency");
    const int spentBefore = gold.CumulativeDebit;
    Press("CurrencyMenu", "SoftCurrency", 400); // changes nothing
    Press("CurrencyMenu", "SoftCurrency", 150);
    EXPECT_EQ(gold.Balance, 150);
    EXPECT_EQ(gold.CumulativeDebit, spentBefore + 250) << "Only the difference counts as spent.";
}

TEST_F(EconomyMenuTest, TheLogContainsPaymentsAndScreens)
{
    std::string log;
    const Host::LogListener listener([&](const Host::LogMessage& message) { log += message.text + "\n"; });
    Give(Currencies().softCurrency, 53);
    game.PressBack();
    game.WaitForHome();
    const size_t payment = log.find("SoftCurrency +53 = " + std::to_string(Balance("SoftCurrency")));
    ASSERT_NE(payment, log.npos) << log;
    EXPECT_NE(log.find("DeveloperMenuState", payment), log.npos) << "After the payment, a screen was closed.\n" << log;
}

TEST_F(EconomyMenuTest, MovesThePlayerToTheStartOfALeague)
{
    const std::tuple<const char*, size_t, int> cases[] = {
        {"LightLeague", 4, 1000}, // the fourth league, which begins after 1000 points
        {"UndeadLeague", 2, 50},  // back to the second league
    };
    for (const auto& [league, unlockedLeagues, pointsOfEarlierLeagues] : cases)
    {
        Press("LeaguesMenu", league); // gives the player the first point of this league
        EXPECT_EQ(game.Player().League->ActiveLeagueId, league);
        EXPECT_EQ(game.Player().League->UnlockedLeagues.size(), unlockedLeagues) << league;
        EXPECT_EQ(Balance("PrestigePointsCurrency"), pointsOfEarlierLeagues + 1) << league;
    }
}

TEST_F(EconomyMenuTest, ANewDailyDealReplacesTheFirst)
{
    auto& deals = game.Player().DailyDeals;
    ASSERT_TRUE(deals.empty()) << "The shop has not created any deals yet.";
    EXPECT_THROW(Press("DailyDealsMenu", "LavaKnight"), InvalidOperationException) << "There is no deal to replace.";

    deals = {New<Data::ChestDailyDealData>(), New<Data::ChestDailyDealData>()};
    const Ref<Data::DailyDealData> second = deals[1];
    Press("DailyDealsMenu", "LavaKnight");
    Press("DailyDealsMenu", "LavaKnight"); // changes nothing, because this deal exists already
    ASSERT_EQ(deals.size(), 2u);
    EXPECT_EQ(deals[0], second) << "The first deal was removed.";
    EXPECT_EQ(As<Data::ChampionDailyDealData>(deals[1])->Champion->id, "LavaKnight");
}

TEST_F(EconomyMenuTest, ClaimsAllBattlePassRewardsExceptTheLast)
{
    const Data::BattlePassData& pass = *game.Player().BattlePass;
    Press("QuestsBattlePassMenu", "SetRewardsAsClaimed");
    const size_t tiers = pass.FreeRewards.size();
    for (size_t tier = 0; tier < tiers; ++tier)
    {
        const bool isLast = tier == tiers - 1;
        EXPECT_EQ(pass.FreeRewards[tier]->Claimed, !isLast) << tier;
        EXPECT_EQ(pass.PremiumRewards[tier]->Claimed, !isLast) << tier;
    }

    const int points = Balance("BattlePointsCurrency");
    EXPECT_EQ(points / pass.AmountPerRank, tiers - 1) << "Only the last tier is not reached yet.";
    EXPECT_EQ(points % pass.AmountPerRank, pass.AmountPerRank / 2) << "The player has half of its points.";
}

TEST_F(EconomyMenuTest, ANewTokenCycleHasOtherTokens)
{
    const auto& backend = *game.Context().Application.Configurations.InitializationConfig;
    const BackendConfigs::TokenShopBackendConfig& shop = *backend.ConfigTk->TokenShopBackendConfig;
    const std::string firstCycle = shop.Id;
    EXPECT_EQ(shop.TokenCreativeId, "OrangeToken");

    Press("TokenShopMenu", "NextCycle");
    EXPECT_EQ(shop.TokenCreativeId, "BlueToken");
    EXPECT_NE(shop.Id, firstCycle);

    Press("TokenShopMenu", "NextCycle");
    EXPECT_EQ(shop.TokenCreativeId, "OrangeToken");
}

TEST_F(EconomyMenuTest, AddsAPastSeasonBeforeTheLatest)
{
    Data::RankedModeData& ranked = *game.Player().RankedMode;
    const auto latest = New<Data::ClassicRankedSeasonHistoryData>();
    latest->SeasonId = "Now";
    ranked.ClassicRankedSeasonsHistory = {latest};
    Press("SeasonsMenu", "CreateTop500SeasonHistory");
    ASSERT_EQ(ranked.ClassicRankedSeasonsHistory.size(), 2u);
    EXPECT_EQ(ranked.ClassicRankedSeasonsHistory.back(), latest);
    EXPECT_EQ(ranked.ClassicRankedSeasonsHistory.front()->HighestRank->RankId, "RankMythic");
    EXPECT_EQ(ranked.ClassicRank->Trophies, 0) << "The current rank does not change.";
}

TEST_F(EconomyMenuTest, OpensAChestAndReturnsHome)
{
    Press("ChestsMenu", "GoldChest");
    game.Tap(game.WaitFor<Views::ChestStateUiView>(), "tapToOpenButton");
    TapThroughRewards();
    EXPECT_EQ(game.Player().NumberOfChestsOpened.At("GoldChest"), 1);
    EXPECT_EQ(game.Screen(), "HomeState");
}

TEST_F(EconomyMenuTest, ChangesTheRank)
{
    Press("SeasonsMenu", "SetActiveSeason"); // The player has a rank only in a season.
    Press("RanksMenu", "RankGold1");
    game.WaitUntil([&] { return game.Player().ClassicRank()->RankId == "RankGold1"; }, "the backend's answer");
    EXPECT_EQ(game.Player().RankedMode->CurrentRankedSeasonId, "Season1");

    // The player loses all trophies. The rank Gold 1 needs 750 trophies.
    Press("RankChangeMenu", "TrophiesChangeAmount", -1000);
    Press("RankChangeMenu", "PushTournamentEndRankChange");
    game.WaitFor<Views::RankChangeStateUiView>();
    EXPECT_EQ(game.Player().ClassicRank()->RankId, "RankIron1") << "Without trophies, the player has the lowest rank.";
}

}

}
