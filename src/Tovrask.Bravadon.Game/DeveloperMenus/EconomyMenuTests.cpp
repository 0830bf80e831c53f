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
#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankChangeStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace DeveloperTools;

// The game as ./run --developer starts it.
struct DeveloperStart
{
    DeveloperStart() { Views::LazyAssetComponent::Enabled = true; }
    ~DeveloperStart() { Views::LazyAssetComponent::Enabled = false; }
};

// Tests that start on the developer's screen, above the home screen.
class EconomyMenuTest : DeveloperStart, public RewardsTest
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

TEST_F(EconomyMenuTest, ChangesBalancesWithoutALimit)
{
    Press("CurrencyMenu", "Zero");
    Press("CurrencyMenu", "Some");
    Press("CurrencyMenu", "Some");
    EXPECT_EQ(Balance("SoftCurrency"), 400);
    EXPECT_EQ(Balance("DailyChestCurrency"), 0);

    const int spent = game.Player().Currencies.At("SoftCurrency")->CumulativeDebit;
    Press("CurrencyMenu", "SoftCurrency", 400);
    Press("CurrencyMenu", "SoftCurrency", 150);
    EXPECT_EQ(Balance("SoftCurrency"), 150);
    EXPECT_EQ(game.Player().Currencies.At("SoftCurrency")->CumulativeDebit, spent + 250);
}

TEST_F(EconomyMenuTest, TheLogTellsOfPaymentsBetweenTheScreens)
{
    std::string story;
    const Host::LogListener listener([&](const Host::LogMessage& message) { story += message.text + "\n"; });
    Give(Currencies().softCurrency, 53);
    game.PressBack();
    game.WaitForHome();
    const size_t payment = story.find("SoftCurrency +53 = " + std::to_string(Balance("SoftCurrency")));
    ASSERT_NE(payment, story.npos) << story;
    EXPECT_NE(story.find("DeveloperMenuState", payment), story.npos) << story;
}

TEST_F(EconomyMenuTest, LeadsToTheBeginningOfAnyLeague)
{
    const Data::LeagueData& leagues = *game.Player().League;
    Press("LeaguesMenu", "LightLeague");
    EXPECT_EQ(leagues.ActiveLeagueId, "LightLeague");
    EXPECT_EQ(leagues.UnlockedLeagues.size(), 4u);
    EXPECT_EQ(Balance("PrestigePointsCurrency"), 1001);

    Press("LeaguesMenu", "UndeadLeague");
    EXPECT_EQ(leagues.ActiveLeagueId, "UndeadLeague");
    EXPECT_EQ(leagues.UnlockedLeagues.size(), 2u);
    EXPECT_EQ(Balance("PrestigePointsCurrency"), 51);
}

TEST_F(EconomyMenuTest, ADailyDealTakesThePlaceOfTheFirst)
{
    auto& deals = game.Context().User.CurrentPlayer()->DailyDeals;
    EXPECT_THROW(Press("DailyDealsMenu", "LavaKnight"), InvalidOperationException)
        << "The shop has not created any deals yet.";

    deals = {New<Data::ChestDailyDealData>(), New<Data::ChestDailyDealData>()};
    const Ref<Data::DailyDealData> second = deals[1];
    Press("DailyDealsMenu", "LavaKnight");
    Press("DailyDealsMenu", "LavaKnight");
    ASSERT_EQ(deals.size(), 2u);
    EXPECT_EQ(deals[0], second);
    EXPECT_EQ(As<Data::ChampionDailyDealData>(deals[1])->Champion->id, "LavaKnight");
}

TEST_F(EconomyMenuTest, TheBattlePassGoesToHalfATierBeforeItsEnd)
{
    const Data::BattlePassData& pass = *game.Player().BattlePass;
    Press("QuestsBattlePassMenu", "SetRewardsAsClaimed");
    EXPECT_EQ(Balance("BattlePointsCurrency"), pass.AmountPerRank * pass.AmountOfRanks() - pass.AmountPerRank / 2);
    EXPECT_TRUE(pass.FreeRewards[static_cast<size_t>(pass.AmountOfRanks()) - 2]->Claimed);
    EXPECT_FALSE(pass.FreeRewards.back()->Claimed);
}

TEST_F(EconomyMenuTest, ANewTokenCycleHasOtherTokens)
{
    const auto& backend = *game.Context().Application.Configurations.InitializationConfig;
    const BackendConfigs::TokenShopBackendConfig& shop = *backend.ConfigTk->TokenShopBackendConfig;
    const std::string id = shop.Id;
    Press("TokenShopMenu", "NextCycle");
    EXPECT_EQ(shop.TokenCreativeId, "BlueToken");
    EXPECT_NE(shop.Id, id);
    Press("TokenShopMenu", "NextCycle");
    EXPECT_EQ(shop.TokenCreativeId, "OrangeToken");
}

TEST_F(EconomyMenuTest, ASeasonOfThePastStandsBeforeTheLatest)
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

TEST_F(EconomyMenuTest, AChestIsOpenedAndLeadsBackHome)
{
    Press("ChestsMenu", "GoldChest");
    game.Tap(game.WaitFor<Views::ChestStateUiView>(), "tapToOpenButton");
    TapThroughRewards();
    EXPECT_EQ(game.Player().NumberOfChestsOpened.At("GoldChest"), 1);
    EXPECT_FALSE(game.Find<Views::DeveloperMenuStateUiView>());
}

TEST_F(EconomyMenuTest, TheBackendKnowsTheNewRank)
{
    Press("SeasonsMenu", "SetActiveSeason");
    Press("RanksMenu", "RankGold1");
    game.WaitUntil([&] { return game.Player().ClassicRank()->RankId == "RankGold1"; });
    EXPECT_EQ(game.Player().RankedMode->CurrentRankedSeasonId, "Season1");

    Press("RankChangeMenu", "TrophiesChangeAmount", -1000);
    Press("RankChangeMenu", "PushTournamentEndRankChange");
    game.WaitFor<Views::RankChangeStateUiView>();
    EXPECT_EQ(game.Player().ClassicRank()->RankId, "RankIron1");
}

}

}
