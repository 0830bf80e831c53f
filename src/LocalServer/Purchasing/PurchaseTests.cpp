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
using Tovrask::Bravadon::Config::CurrencyType;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

const std::string ProductPrefix = "com.fennickworks.glimmerfall.";

const std::string GemPack = "gems.pack_005";
constexpr int GemsInPack = 240;

const std::string StarterPack = "special_offers.pack_001"; // gems, 1000 gold and two silver chests
constexpr int GemsInStarterPack = 80;

const std::string LeaguePack = "special_offers.pack_002";
const std::string PremiumPass = "battle_pass.pass_005";

// Both products sell the content of the same vault.
const std::string StandardVault = "vault.standard_005";
const std::string PremiumVault = "vault.premium_015";

constexpr double SecondsUntilRetry = 5; // after a failed attempt to deliver the goods or to save the player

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
        order.IapId = ProductPrefix + product;
        return Buy(order);
    }
    bool Buy(const Order& order)
    {
        purchases.Buy(order);
        return activity.TakeCalls().find("startBuying") != std::string::npos;
    }

    // Tries to order something that the player has already ordered. Returns whether the game refuses the order and
    // shows that the goods are on their way.
    bool RefusesSecondOrder(const auto& productOrOrder)
    {
        pending = nullptr;
        return !Buy(productOrOrder) && pending && pending->Notice == PurchaseNotice::GoodsAreOnTheirWay;
    }

    void SendFromStore(const char* message, const std::string& product, const std::string& transaction)
    {
        activity.Tell(
            message, Format(R"({{"id": "{0}", "transactionId": "{1}"}})", ProductPrefix + product, transaction));
        Advance(0.2);
    }

    // The store reports an order that is not paid yet.
    void DelayPayment(const std::string& product, const std::string& transaction)
    {
        SendFromStore("_OnBuyPending", product, transaction);
    }

    void FailPayment(const std::string& product)
    {
        activity.Tell("_OnBuyFail", Format(R"({{"{0}": "FAILURE"}})", ProductPrefix + product));
        Advance(0.2);
    }

    // The store reports that the product is paid. Returns whether the game confirms the purchase to the store.
    bool Complete(const std::string& product, const std::string& transaction = "")
    {
        SendFromStore("_OnBuyComplete", product, transaction);
        return HasConfirmed();
    }

    bool HasConfirmed()
    {
        Advance(0.2);
        return activity.TakeCalls().find("confirmPurchaseProcessed") != std::string::npos;
    }

    // Removes the oldest report, which must contain this text.
    void ExpectReport(const std::string& text)
    {
        const std::string report = TakeReport();
        EXPECT_NE(report.find(text), std::string::npos) << report;
    }

    // Returns the id in the server's table, so that tests can change it.
    std::string& ChestInStarterPack()
    {
        const auto& offer = application.Configurations.CdnItemConfigs->SpecialOffersConfig->Offers[0];
        return offer->Packs[0]->Rewards.back()->Id;
    }

    // Returns an order that contains this number of gems, whatever the product usually contains.
    static Ref<Order> MakeGemOrder(const std::string& product, int gems)
    {
        const auto order = New<Order>();
        order->IapId = ProductPrefix + product;
        order->Items = {New<Tovrask::Store::BackendRewardData>()};
        order->Items[0]->Value = "PremiumCurrency";
        order->Items[0]->Amount = gems;
        return order;
    }

    // Returns the order of the first pack that is offered to a player who has just reached the league.
    Ref<Order> MakeLeagueOrder(const char* league)
    {
        const auto offer = SpecialOffersProvider(application, *player).TryGetAvailableUnlockOffer(league);
        return GetInAppPurchaseData(*offer, offer->Packs[0]);
    }

    // Gives the player a pass whose season ended yesterday.
    void ActivateEndedPass()
    {
        TryActivateNewBattlePass(*player, application, application.Banker);
        player->BattlePass->Id = "ended";
        player->BattlePass->EndTime = DateTime::UtcNow().AddDays(-1);
    }

    Tovrask::Native::AndroidInterface::Testing::FakeActivity activity;
    Tovrask::Nimbrel::StorePlugin store;
    InAppPurchaseHandlerFactory purchases{application, user, store};
    InAppPurchaseHandlerFactory::Outcome bought, failed, pending; // the last outcome of each kind
    Subscriptions subscriptions;
    const int gemsBefore = Balance("PremiumCurrency");
    const int goldBefore = Balance("SoftCurrency");
};

TEST_F(PurchaseTest, GoodsWaitUntilTheGameIsReady)
{
    purchases.ReadyToDeliverPurchases = false;
    EXPECT_FALSE(Complete(GemPack, "payment1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore);

    purchases.ReadyToDeliverPurchases = true;
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + GemsInPack);
}

TEST_F(PurchaseTest, ARepeatedPaymentGivesTheGoodsOnce)
{
    EXPECT_TRUE(Complete(GemPack, "payment1"));
    EXPECT_TRUE(Complete(GemPack, "payment1")) << "The store may not have received the first confirmation.";
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + GemsInPack);

    EXPECT_TRUE(Complete(GemPack, "payment2"));
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + 2 * GemsInPack);
    EXPECT_EQ(player->Statistics->IapStatistics->IapPurchases.size(), 2u);
}

TEST_F(PurchaseTest, GemPacksContainTokensWhileTheTokenShopIsOpen)
{
    const int tokensInPack = 15;
    EXPECT_TRUE(Complete(GemPack));
    EXPECT_EQ(Balance("TokenCurrency"), tokensInPack);
    EXPECT_EQ(As<CurrencyPurchaseData>(bought)->CurrencyList.size(), 2u) << "gems and tokens";

    application.Configurations.InitializationConfig->ConfigTk = nullptr; // closes the token shop
    EXPECT_TRUE(Complete(GemPack));
    EXPECT_EQ(Balance("TokenCurrency"), tokensInPack) << "The second pack contains only gems.";
}

TEST_F(PurchaseTest, UnknownProductsAreNotConfirmed)
{
    EXPECT_FALSE(Complete("unknown")) << "A newer version of the game may still deliver this product.";
    EXPECT_EQ(failed->IapPack, nullptr) << "This version of the game has no data about the product.";
}

TEST_F(PurchaseTest, APackWithAnUnknownChestIsNotSold)
{
    ChestInStarterPack() = "NoSuchChest";
    EXPECT_FALSE(Buy(StarterPack));
    EXPECT_EQ(failed->IapPackId(), ProductPrefix + StarterPack);
    EXPECT_EQ(failed->Notice, PurchaseNotice::NotForSaleNow);
    ExpectReport("NoSuchChest");
}

TEST_F(PurchaseTest, APaidPackWaitsUntilAllItsGoodsAreKnown)
{
    ChestInStarterPack() = "NoSuchChest";
    EXPECT_FALSE(Complete(StarterPack, "payment1"));
    EXPECT_EQ(pending->IapPackId(), ProductPrefix + StarterPack);
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore) << "The gems arrive together with the chests.";
    ExpectReport("Cannot get in app purchase data");

    ChestInStarterPack() = "SilverChest";
    EXPECT_TRUE(RefusesSecondOrder(StarterPack)) << "This pack is already paid.";

    Advance(SecondsUntilRetry);
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + GemsInStarterPack);
    EXPECT_EQ(As<PurchaseDataSpecialOffers>(bought)->RewardPresents.size(), 4u) << "gems, gold and two chests";
}

TEST_F(PurchaseTest, TheStarterPackIsOfferedUntilItIsBought)
{
    SpecialOffersProvider offers(application, *player);
    EXPECT_TRUE(offers.TryGetAvailableOffer("starter_pack"));
    EXPECT_TRUE(Complete(StarterPack));
    EXPECT_FALSE(offers.TryGetAvailableOffer("starter_pack"));
}

TEST_F(PurchaseTest, ThePurchaseOfAnOfferContainsItsId)
{
    EXPECT_TRUE(Complete(StarterPack));
    EXPECT_EQ(As<PurchaseDataSpecialOffers>(bought)->SpecialOfferBundleCreativeId, "starter_pack")
        << "The analytics report which offer was bought.";
}

TEST_F(PurchaseTest, AnOrderWithANegativeAmountGivesTheUsualGoods)
{
    EXPECT_TRUE(Buy(*MakeGemOrder(GemPack, /*gems=*/-1))); // The server has sent a wrong amount to the shop.
    EXPECT_TRUE(Complete(GemPack, "payment1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + GemsInPack);
}

TEST_F(PurchaseTest, NothingIsSoldWhileTheDiskIsFull)
{
    files.isFull = true;
    EXPECT_FALSE(Buy(GemPack)) << "The game could not save the gems.";
    EXPECT_EQ(failed->Notice, PurchaseNotice::NotForSaleNow);
    ExpectReport("No space left");

    files.isFull = false;
    EXPECT_TRUE(Buy(GemPack));
}

TEST_F(PurchaseTest, PaidGoodsWaitWhileTheDiskIsFull)
{
    files.isFull = true;
    EXPECT_FALSE(Complete(GemPack, "payment1"));
    EXPECT_TRUE(pending);
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore);
    ExpectReport("No space left");
    Advance(4 * SecondsUntilRetry); // Later attempts fail without a report.

    files.isFull = false;
    EXPECT_FALSE(Buy(GemPack)) << "The player would pay twice.";
    Advance(SecondsUntilRetry);
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + GemsInPack);
    EXPECT_TRUE(Buy(GemPack));
}

// Some stores send no transaction id. The game then gives the goods at once, even if it cannot save them yet.
TEST_F(PurchaseTest, RepeatedSavesGiveTheGoodsOnce)
{
    files.isFull = true;
    EXPECT_FALSE(Complete(GemPack, /*transaction=*/""));
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + GemsInPack);
    Advance(4 * SecondsUntilRetry); // The game reports only the first failure.
    ExpectReport("No space left");

    files.isFull = false;
    Advance(SecondsUntilRetry);
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + GemsInPack);
}

TEST_F(PurchaseTest, AnEndedPassIsNotSold)
{
    ActivateEndedPass();
    EXPECT_FALSE(Buy(PremiumPass));
    EXPECT_EQ(failed->Notice, PurchaseNotice::OfferHasEnded);
    EXPECT_FALSE(player->BattlePass->HasPremium);
}

TEST_F(PurchaseTest, ALatePaymentIsForThePassOfTheCurrentSeason)
{
    ActivateEndedPass();
    const std::string endedPass = player->BattlePass->Id;
    const CurrencyData unclaimed = *TryGetPlainCurrency(*player->BattlePass->FreeRewards[0]);
    const int balanceBefore = Balance(unclaimed.Id());

    EXPECT_TRUE(Complete(PremiumPass, "payment1"));
    EXPECT_NE(player->BattlePass->Id, endedPass);
    EXPECT_TRUE(player->BattlePass->HasPremium);
    EXPECT_EQ(Balance(unclaimed.Id()), balanceBefore + unclaimed.Amount)
        << "The player also gets the unclaimed reward of the ended pass.";
}

// The player has only one vault. Its content is sold as a standard product and as a premium product.
TEST_F(PurchaseTest, TheSameVaultIsNotSoldTwice)
{
    player->Vault->StoredVaultInterest->PremiumCurrency = 50;
    const Ref<Order> standard = MakeVaultOrder(ProductPrefix + StandardVault, *player->Vault->StoredVaultInterest);
    const Ref<Order> premium = MakeVaultOrder(ProductPrefix + PremiumVault, *player->Vault->StoredVaultInterest);

    EXPECT_TRUE(Buy(*standard));
    DelayPayment(StandardVault, "payment1");
    EXPECT_FALSE(Buy(*premium)) << "The player may still pay for the standard vault.";
    EXPECT_EQ(pending->Notice, PurchaseNotice::GoodsAreOnTheirWay);

    FailPayment(StandardVault);
    EXPECT_EQ(failed->Notice, PurchaseNotice::PaymentFailed);
    EXPECT_TRUE(Buy(*premium));
    EXPECT_TRUE(Complete(PremiumVault, "payment2"));

    EXPECT_FALSE(Buy(*standard)) << "The vault is empty, but its old screen still offers it.";
    EXPECT_EQ(failed->Notice, PurchaseNotice::OfferHasEnded);
}

// Each league has an offer of its own, but the store sells these offers as the same product.
TEST_F(PurchaseTest, ALatePaymentGivesTheOfferOfTheFormerLeague)
{
    ReachPrestige(100); // The player is now in the Undead league.
    EXPECT_TRUE(Buy(*MakeLeagueOrder("UndeadLeague")));
    DelayPayment(LeaguePack, "payment1");

    ReachPrestige(250); // The player is now in the Forest league.
    const Ref<Order> forestOrder = MakeLeagueOrder("ForestLeague");
    EXPECT_FALSE(Buy(*forestOrder)) << "The store would join both orders into one payment.";
    EXPECT_EQ(failed->Notice, PurchaseNotice::NotForSaleNow) << "Only the other offer is being paid.";

    const int gemsBeforePayment = Balance("PremiumCurrency");
    const int goldBeforePayment = Balance("SoftCurrency");
    EXPECT_TRUE(Complete(LeaguePack, "payment1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBeforePayment + 120) << "The offer of the new league has 100 gems.";
    EXPECT_EQ(Balance("SoftCurrency"), goldBeforePayment + 1000) << "The offer of the new league has 1300 gold.";
    EXPECT_TRUE(Buy(*forestOrder)) << "This offer is still for sale.";
}

TEST_F(PurchaseTest, ALatePaymentGivesTheVaultThatWasShown)
{
    SetTable(&CdnItemConfigs::VaultConfig, // This vault stores only gems.
        R"({"Enabled": true, "Coins": {}, "Gems": {"MaxAmount": 100}, "Vizodiz": {}, "Champions": {}})");
    VaultInterestData& stored = *player->Vault->StoredVaultInterest;
    stored.PremiumCurrency = 50;
    EXPECT_TRUE(Buy(*MakeVaultOrder(ProductPrefix + StandardVault, stored)));
    DelayPayment(StandardVault, "payment1");

    stored.PremiumCurrency = 0; // Another device has bought the stored gems.
    EXPECT_TRUE(Complete(StandardVault, "payment1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + 50);

    EXPECT_TRUE(Complete(StandardVault, "payment2")) << "Another device has bought the vault a second time.";
    EXPECT_EQ(Balance("PremiumCurrency"), gemsBefore + 50) << "The order was only for the first payment.";
}

TEST_F(PurchaseTest, AnOfferOrderedOnAnotherDeviceIsNotSoldAgain)
{
    ReachPrestige(100); // The player is now in the Undead league.
    DelayPayment(LeaguePack, "paymentOfOtherDevice");
    EXPECT_TRUE(RefusesSecondOrder(*MakeLeagueOrder("UndeadLeague")));
}

// The game saves each order until it is paid. A player could change the saved order meanwhile.
TEST_F(PurchaseTest, AForgedOrderGivesTheUsualGoods)
{
    Host::PreferenceStore& savedOrders = platform.preferences.Open("Orders");
    const std::string largerPack = "gems.pack_050";
    // The game encrypts and saves this order. The order is never paid.
    EXPECT_TRUE(Buy(*MakeGemOrder(largerPack, /*gems=*/9999)));

    const std::pair<const char*, std::string> forgeries[] = {
        {"an order that is not encrypted", WriteJson(MakeGemOrder(GemPack, /*gems=*/9999))},
        {"the encrypted order of a larger pack", *savedOrders.TryGet(ProductPrefix + largerPack)},
    };
    for (const auto& [name, forgery] : forgeries)
    {
        const int gems = Balance("PremiumCurrency");
        EXPECT_TRUE(Buy(GemPack));
        savedOrders.Set(ProductPrefix + GemPack, forgery);
        EXPECT_TRUE(Complete(GemPack)) << name;
        EXPECT_EQ(Balance("PremiumCurrency"), gems + GemsInPack) << name;
        reports.clear(); // the report about an order that cannot be decrypted
    }
}

TEST_F(PurchaseTest, EveryAuthoredProductIsDelivered)
{
    ReachPrestige(1000); // unlocks characters, because some products contain their cards
    const auto& products = application.Catalogs.IapsCatalog->entries;
    for (const auto* product : products)
        EXPECT_TRUE(Complete(product->id.substr(ProductPrefix.size()))) << product->id;
    EXPECT_TRUE(player->BattlePass->HasPremium);
    EXPECT_TRUE(player->HasPreRegistrationReward);
    EXPECT_EQ(player->Statistics->IapStatistics->IapPurchases.size(), products.size() - 1)
        << "The gift for signing up early does not count as a purchase.";
}

std::string Describe(const CurrencyData& currency)
{
    switch (currency.Entry->type)
    {
    case CurrencyType::Champion:
        return Format("{0} champion cards", currency.Amount);
    case CurrencyType::Hero:
        return Format("{0} hero cards", currency.Amount);
    default:
        return Format("{0} {1}", currency.Amount, currency.Id());
    }
}

// Returns for example "500 SoftCurrency, 3 champion cards, chest". Each entry has the cards of one champion or hero.
std::string ListGoods(const PurchaseDataWithGridRewards& purchase)
{
    std::string list;
    for (const auto& present : purchase.RewardPresents)
    {
        const auto* currencies = dynamic_cast<const GridRewardCurrencyPresent*>(present.get());
        list += list.empty() ? "" : ", ";
        list += currencies ? Describe(*currencies->Rewards[0]) : "chest";
    }
    return list;
}

// Both products give what the vault has stored, and a reward for each milestone that the vault has reached. The premium
// product doubles the stored goods and adds a chest.
TEST_F(PurchaseTest, VaultsGiveStoredGoodsAndMilestoneRewards)
{
    SetTable(&CdnItemConfigs::VaultConfig, R"({"Enabled": true, "PremiumIapValueMultiplier": 2,
        "Coins": {"MaxAmount": 500}, "Gems": {"MaxAmount": 100}, "Vizodiz": {"MaxAmount": 100},
        "Champions": {"MaxAmount": 100, "DuplicatesForNewCharacter": 2, "MaxUniqueCharacters": 4},
        "Milestones": [{"Percentage": 25, "Amount": 9, "Reward": {"Id": "PremiumCurrency"}},
                       {"Percentage": 50, "Amount": 99, "Reward": {"Id": "PremiumCurrency"}}]})");
    VaultInterestData goods;
    goods.SoftCurrency = 500; // This limit is a quarter of the vault, so only the first milestone is reached.
    goods.PremiumCurrency = 1;
    goods.ChampionDuplicates = 7;
    goods.HeroDuplicates = 3;

    player->Vault->StoredVaultInterest = Clone(&goods);
    EXPECT_TRUE(Complete(StandardVault));
    EXPECT_EQ(ListGoods(*As<PurchaseDataWithGridRewards>(bought)),
        "9 PremiumCurrency, 500 SoftCurrency, 1 PremiumCurrency, 3 hero cards, "
        "3 champion cards, 2 champion cards, 2 champion cards")
        << "Each champion gets at least two cards.";
    EXPECT_EQ(Balance("SoftCurrency"), goldBefore + 500);

    player->Vault->StoredVaultInterest = Clone(&goods);
    EXPECT_TRUE(Complete(PremiumVault));
    EXPECT_EQ(ListGoods(*As<PurchaseDataWithGridRewards>(bought)),
        "9 PremiumCurrency, 1000 SoftCurrency, 2 PremiumCurrency, 6 hero cards, "
        "4 champion cards, 4 champion cards, 3 champion cards, 3 champion cards, chest")
        << "At most four champions share the cards.";
    EXPECT_EQ(player->Vault->StoredVaultInterest->SoftCurrency, 0) << "The vault is empty after a purchase.";
}

TEST_F(PurchaseTest, AVaultIncludesTheInterestOnNewGold)
{
    SetTable(&CdnItemConfigs::VaultConfig, R"({"Enabled": true, "Coins": {"MaxAmount": 500, "GainRatio": 10},
        "Gems": {}, "Vizodiz": {}, "Champions": {}})");
    player->Vault->NotProcessedCurrenciesData->SoftCurrency->GainedAmount = 100; // earned since the last interest
    Complete(StandardVault);
    EXPECT_EQ(Balance("SoftCurrency"), goldBefore + 10) << "The vault earns 10 % of all new gold.";
}

}

}
