#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseDataWithGridRewards.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

const std::string Products = "com.fennickworks.glimmerfall.";

struct PurchaseTest : Testing::LiveGameTest
{
    PurchaseTest()
    {
        purchases.ReadyToDeliverPurchases = true;
        subscriptions.push_back(purchases.OnBuySuccess.Subscribe([this](auto outcome) { bought = outcome; }));
        subscriptions.push_back(purchases.OnBuyError.Subscribe([this](auto outcome) { failed = outcome; }));
        subscriptions.push_back(purchases.OnBuyPending.Subscribe([this](auto outcome) { pending = outcome; }));
    }

    // Returns whether the game asks the store to sell the product.
    bool Buy(const std::string& product)
    {
        Order order;
        order.IapId = Products + product;
        return Buy(order);
    }
    bool Buy(const Order& order)
    {
        purchases.Buy(order);
        return activity.TakeCalls().find("startBuying") != std::string::npos;
    }

    void Tell(const char* message, const std::string& product, const std::string& transaction = "")
    {
        activity.Tell(message, Format(R"({{"id": "{0}", "transactionId": "{1}"}})", Products + product, transaction));
        Advance(0.2);
    }

    // Returns whether the game confirms the purchase to the store.
    bool Complete(const std::string& product, const std::string& transaction = "")
    {
        Tell("_OnBuyComplete", product, transaction);
        return HasConfirmed();
    }

    bool HasConfirmed()
    {
        Advance(0.2);
        return activity.TakeCalls().find("confirmPurchaseProcessed") != std::string::npos;
    }

    Tovrask::Native::AndroidInterface::Testing::FakeActivity activity;
    Tovrask::Nimbrel::StorePlugin store;
    InAppPurchaseHandlerFactory purchases{application, user, store};
    InAppPurchaseHandlerFactory::Outcome bought, failed, pending;
    Subscriptions subscriptions;
    const int gems = Balance("PremiumCurrency");
    const int gold = Balance("SoftCurrency");
};

TEST_F(PurchaseTest, GemsWaitForTheStartComeWithTheirTokensAndComeOnce)
{
    purchases.ReadyToDeliverPurchases = false;
    EXPECT_FALSE(Complete("gems.pack_005", "t1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gems);

    purchases.ReadyToDeliverPurchases = true;
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(As<CurrencyPurchaseData>(bought)->CurrencyList.size(), 2u);
    EXPECT_TRUE(Complete("gems.pack_005", "t1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gems + 240);
    EXPECT_EQ(Balance("TokenCurrency"), 15);

    application.Configurations.InitializationConfig->ConfigTk = nullptr;
    EXPECT_TRUE(Complete("gems.pack_005", "t2"));
    EXPECT_EQ(Balance("TokenCurrency"), 15);
    EXPECT_EQ(player->Statistics->IapStatistics->IapPurchases.size(), 2u);
}

TEST_F(PurchaseTest, WhatCannotBeDeliveredIsNotSoldAndWhatWasSoldComesLaterInOnePiece)
{
    EXPECT_FALSE(Complete("unheard_of"));
    EXPECT_EQ(failed->IapPack, nullptr);

    const std::string pack = "special_offers.pack_001";
    const auto& offer = application.Configurations.CdnItemConfigs->SpecialOffersConfig->Offers[0];
    offer->Packs[0]->Rewards.back()->Id = "NoSuchChest";
    EXPECT_FALSE(Buy(pack));
    EXPECT_EQ(failed->IapPackId(), Products + pack);
    EXPECT_EQ(failed->Notice, PurchaseNotice::NotForSaleNow);
    reports.clear();

    EXPECT_FALSE(Complete(pack, "t1"));
    EXPECT_EQ(pending->IapPackId(), Products + pack);
    EXPECT_EQ(Balance("PremiumCurrency"), gems);
    EXPECT_NE(TakeReport().find("Cannot get in app purchase data"), std::string::npos);
    reports.clear();

    offer->Packs[0]->Rewards.back()->Id = "SilverChest";
    pending = nullptr;
    EXPECT_FALSE(Buy(pack)) << "This pack is already paid.";
    EXPECT_TRUE(pending);
    Advance(5);
    EXPECT_TRUE(HasConfirmed());
    EXPECT_GE(Balance("PremiumCurrency"), gems + 80);
    EXPECT_EQ(As<PurchaseDataSpecialOffers>(bought)->RewardPresents.size(), 4u);
    EXPECT_EQ(As<PurchaseDataSpecialOffers>(bought)->SpecialOfferBundleCreativeId, "starter_pack");
    EXPECT_FALSE(SpecialOffersProvider(application, *player).TryGetAvailableOffer("starter_pack"));
}

TEST_F(PurchaseTest, WhoWasPromisedLessThanNothingGetsWhatTheProductGivesToday)
{
    Order order;
    order.IapId = Products + "gems.pack_002";
    order.Items = {New<Tovrask::Store::BackendRewardData>()};
    order.Items[0]->Value = "PremiumCurrency";
    order.Items[0]->Amount = -90;
    EXPECT_TRUE(Buy(order));
    EXPECT_TRUE(Complete("gems.pack_002", "t1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gems + 90);
}

TEST_F(PurchaseTest, AFullDiskSellsNothingAndDelaysWhatIsPaid)
{
    files.isFull = true;
    EXPECT_FALSE(Buy("gems.pack_005"));
    EXPECT_EQ(failed->Notice, PurchaseNotice::NotForSaleNow);
    EXPECT_FALSE(Complete("gems.pack_005", "t1"));
    EXPECT_TRUE(pending);
    EXPECT_EQ(Balance("PremiumCurrency"), gems);
    reports.clear();

    Advance(20);
    files.isFull = false;
    EXPECT_FALSE(Buy("gems.pack_005")) << "The player would pay twice.";
    Advance(5);
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(Balance("PremiumCurrency"), gems + 240);
    EXPECT_TRUE(Buy("gems.pack_005"));
}

TEST_F(PurchaseTest, GoodsOfAStoreWithoutTransactionsComeOnceHoweverLongTheyCannotBeSaved)
{
    files.isFull = true;
    EXPECT_FALSE(Complete("gems.pack_005"));
    Advance(20);
    reports.clear();
    files.isFull = false;
    Advance(5);
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(Balance("PremiumCurrency"), gems + 240);
}

TEST_F(PurchaseTest, ALatePassIsForTheSeasonThatRunsAndTheEndedOneStillPaysWhatItOwes)
{
    TryActivateNewBattlePass(*player, application, application.Banker);
    player->BattlePass->Id = "ended";
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(-1);
    const CurrencyData owed = *TryGetPlainCurrency(*player->BattlePass->FreeRewards[0]);
    const int before = Balance(owed.Id());

    EXPECT_FALSE(Buy("battle_pass.pass_005"));
    EXPECT_EQ(failed->Notice, PurchaseNotice::OfferHasEnded);
    EXPECT_FALSE(player->BattlePass->HasPremium);

    EXPECT_TRUE(Complete("battle_pass.pass_005", "t1"));
    EXPECT_NE(player->BattlePass->Id, "ended");
    EXPECT_TRUE(player->BattlePass->HasPremium);
    EXPECT_EQ(Balance(owed.Id()), before + owed.Amount);
}

TEST_F(PurchaseTest, OneHoardIsNotPaidForTwice)
{
    player->Vault->StoredVaultInterest->PremiumCurrency = 50;
    const Ref<Order> standard = MakeVaultOrder(Products + "vault.standard_005", *player->Vault->StoredVaultInterest);
    const Ref<Order> premium = MakeVaultOrder(Products + "vault.premium_015", *player->Vault->StoredVaultInterest);
    EXPECT_TRUE(Buy(*standard));
    Tell("_OnBuyPending", "vault.standard_005", "t1");
    EXPECT_FALSE(Buy(*premium));
    EXPECT_EQ(pending->Notice, PurchaseNotice::GoodsAreOnTheirWay);
    activity.Tell("_OnBuyFail", R"({"com.fennickworks.glimmerfall.vault.standard_005": "FAILURE"})");
    Advance(0.2);
    EXPECT_EQ(failed->Notice, PurchaseNotice::PaymentFailed);

    EXPECT_TRUE(Buy(*premium));
    EXPECT_TRUE(Complete("vault.premium_015", "t2"));
    EXPECT_FALSE(Buy(*standard)) << "The vault is empty, but its old screen still offers it.";
    EXPECT_EQ(failed->Notice, PurchaseNotice::OfferHasEnded);
}

TEST_F(PurchaseTest, ALatePaymentBringsWhatWasShownWhereverThePlayerHasGotTo)
{
    const auto offerOf = [this](const char* league)
    { return SpecialOffersProvider(application, *player).TryGetAvailableUnlockOffer(league); };
    const auto orderFrom = [](const SpecialOfferData& offer, const SpecialOfferPackData& pack)
    { return *GetInAppPurchaseData(offer, pack); };
    const std::string pack = "special_offers.pack_002";
    ReachPrestige(100);
    const auto undead = offerOf("UndeadLeague");
    EXPECT_TRUE(Buy(orderFrom(*undead, undead->Packs[0])));
    Tell("_OnBuyPending", pack, "t1");

    ReachPrestige(250);
    const auto forest = offerOf("ForestLeague");
    EXPECT_FALSE(Buy(orderFrom(*forest, forest->Packs[0]))) << "The store would join both into one payment.";
    EXPECT_EQ(failed->Notice, PurchaseNotice::NotForSaleNow) << "Only the other offer is being paid.";
    const int goldBefore = Balance("SoftCurrency");
    const int gemsBefore = Balance("PremiumCurrency");
    EXPECT_TRUE(Complete(pack, "t1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + 120);
    EXPECT_EQ(Balance("SoftCurrency"), goldBefore + 1000);
    EXPECT_TRUE(Buy(orderFrom(*forest, forest->Packs[0]))) << "This offer is still for sale.";

    VaultInterestData& stored = *player->Vault->StoredVaultInterest;
    stored.PremiumCurrency = 50;
    EXPECT_TRUE(Buy(*MakeVaultOrder(Products + "vault.standard_005", stored)));
    Tell("_OnBuyPending", "vault.standard_005", "t2");
    stored.PremiumCurrency = 0; // Another device has bought the stored gems.
    const int gemsWithoutHoard = Balance("PremiumCurrency");
    EXPECT_TRUE(Complete("vault.standard_005", "t2"));
    const int gemsWithHoard = Balance("PremiumCurrency");
    EXPECT_GE(gemsWithHoard, gemsWithoutHoard + 50);
    EXPECT_TRUE(Complete("vault.standard_005", "t3")) << "Another device has bought the vault a second time.";
    EXPECT_EQ(Balance("PremiumCurrency") - gemsWithHoard, gemsWithHoard - gemsWithoutHoard - 50);
}

TEST_F(PurchaseTest, AnOfferThatAnotherDeviceHasOrderedIsOnItsWay)
{
    ReachPrestige(100);
    const auto offer = SpecialOffersProvider(application, *player).TryGetAvailableUnlockOffer("UndeadLeague");
    Tell("_OnBuyPending", "special_offers.pack_002", "t1");
    pending = nullptr;
    EXPECT_FALSE(Buy(*GetInAppPurchaseData(*offer, offer->Packs[0])));
    EXPECT_TRUE(pending);
}

TEST_F(PurchaseTest, NobodyWritesDownMoreThanWasPaidFor)
{
    Host::PreferenceStore& orders = platform.preferences.Open("Orders");
    Order larger;
    larger.IapId = Products + "gems.pack_050";
    larger.Items.Add(New<Tovrask::Store::BackendRewardData>());
    larger.Items[0]->Value = application.Catalogs.CurrenciesCatalog->premiumCurrency->backendId;
    larger.Items[0]->Amount = 9999;
    EXPECT_TRUE(Buy(larger));
    const std::string ofAnother = *orders.TryGet(larger.IapId);
    larger.IapId = Products + "gems.pack_005";
    int expected = gems;
    for (const std::string& forged : {WriteJson(&larger), ofAnother})
    {
        EXPECT_TRUE(Buy("gems.pack_005"));
        orders.Set(Products + "gems.pack_005", forged);
        EXPECT_TRUE(Complete("gems.pack_005"));
        EXPECT_EQ(Balance("PremiumCurrency"), expected += 240);
        reports.clear();
    }
}

TEST_F(PurchaseTest, EveryAuthoredProductIsDelivered)
{
    ReachPrestige(1000);
    for (const auto* product : application.Catalogs.IapsCatalog->entries)
        EXPECT_TRUE(Complete(product->id.substr(Products.size()))) << product->id;
    EXPECT_TRUE(player->BattlePass->HasPremium);
    EXPECT_TRUE(player->HasPreRegistrationReward);
    EXPECT_EQ(
        player->Statistics->IapStatistics->IapPurchases.size(), application.Catalogs.IapsCatalog->entries.size() - 1);
}

TEST_F(PurchaseTest, TheVaultSharesItsCardsOutAndIsEmptyAfterwards)
{
    SetTable(&CdnItemConfigs::VaultConfig, R"({"Enabled": true, "PremiumIapValueMultiplier": 2,
        "Coins": {"MaxAmount": 500, "GainRatio": 10}, "Gems": {"MaxAmount": 100}, "Vizodiz": {"MaxAmount": 100},
        "Champions": {"MaxAmount": 100, "DuplicatesForNewCharacter": 2, "MaxUniqueCharacters": 5},
        "Milestones": [{"Percentage": 25, "Amount": 9, "Reward": {"Id": "PremiumCurrency"}},
                       {"Percentage": 50, "Amount": 99, "Reward": {"Id": "PremiumCurrency"}}]})");
    const auto fillAndBuy = [&](const char* product)
    {
        VaultInterestData& stored = *player->Vault->StoredVaultInterest;
        stored.SoftCurrency = 500;
        stored.ChampionDuplicates = 7;
        stored.HeroDuplicates = 3;
        Complete(product);
        std::string amounts;
        for (const auto& present : As<PurchaseDataWithGridRewards>(bought)->RewardPresents)
        {
            const auto* currency = dynamic_cast<const GridRewardCurrencyPresent*>(present.get());
            amounts += currency ? std::to_string(currency->Rewards[0]->Amount) + " " : "chest";
        }
        return amounts;
    };

    EXPECT_EQ(fillAndBuy("vault.standard_005"), "9 500 3 3 2 2 ");
    EXPECT_EQ(Balance("SoftCurrency"), gold + 500);
    EXPECT_EQ(fillAndBuy("vault.premium_015"), "9 1000 6 3 3 3 3 2 chest");
    EXPECT_EQ(player->Vault->StoredVaultInterest->SoftCurrency, 0);

    player->Vault->NotProcessedCurrenciesData->SoftCurrency->GainedAmount = 100;
    const int before = Balance("SoftCurrency");
    Complete("vault.standard_005");
    EXPECT_EQ(Balance("SoftCurrency"), before + 10) << "The screen has also shown the interest on the new gold.";
}

}

}
