#include "Host/Testing/HostTest.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"
#include "Tovrask.Store/StoreCashier.h"
#include "Tovrask.Store/StoreIapPackProvider.h"

namespace Tovrask::Store
{

namespace
{

// The plugin calls getPurchaseManagerWrapper before its first call of the device.
class StoreTest : public Host::Testing::HostTest
{
protected:
    Native::AndroidInterface::Testing::FakeActivity activity;
    Nimbrel::StorePlugin store;
};

TEST_F(StoreTest, ReportsAndConfirmsPurchasesOfTheLastRun)
{
    activity.Tell("_OnBuyComplete", R"({"id":"gems","receiptData":"receipt"})");
    StoreCashier cashier(store);
    std::string bought;
    const Subscription success = cashier.OnBuySuccess.Subscribe(
        [&](const Ref<StoreManagerBuyCompleteData>& purchase)
        {
            bought = purchase->Id;
            cashier.MarkPurchaseAsProcessed(*purchase);
        });
    Step();
    EXPECT_EQ(bought, "gems");
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() confirmPurchaseProcessed(gems, receipt)");
}

TEST_F(StoreTest, AsksTheDeviceToBuyAProduct)
{
    StoreCashier cashier(store);
    InAppPurchaseData coins;
    coins.IapId = "coins";
    cashier.Buy(coins);
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() startBuying(coins, , )")
        << "The type and the configuration of the product are not used.";
}

TEST_F(StoreTest, ReportsPendingPurchases)
{
    StoreCashier cashier(store);
    std::string pending;
    const Subscription subscription = cashier.OnBuyPending.Subscribe(
        [&](const Ref<StoreManagerBuyCompleteData>& purchase) { pending += purchase->Id; });
    activity.Tell("_OnBuyPending", R"({"id":"coins"})");
    EXPECT_EQ(pending, "coins");
}

TEST_F(StoreTest, ReportsWhyAPurchaseFailed)
{
    StoreCashier cashier(store);
    std::string failures;
    const Subscription subscription = cashier.OnBuyError.Subscribe([&](const BuyErrorEventArgs& error)
        { failures += error.IapId + (error.ErrorCode == BuyErrorCode::Canceled ? " cancelled, " : " failed, "); });

    activity.Tell("_OnBuyFail", R"({"coins":"CANCELED","gems":"FAILURE"})"); // Only the first product counts.
    activity.Tell("_OnBuyFail", R"({"coins":"FAILURE"})");
    EXPECT_EQ(failures, "coins cancelled, coins failed, ");
    EXPECT_EQ(TakeReport(), "");

    failures.clear();
    activity.Tell("_OnBuyFail", R"({"coins":"SOLD_OUT"})");
    EXPECT_EQ(failures, "coins failed, ") << "An unknown reason counts as a failure.";
    EXPECT_EQ(TakeReport(), "ArgumentException: Unrecognized error code (parameter 'errorCode')");
}

TEST_F(StoreTest, AsksForPricesIfThereIsAStore)
{
    StoreIapPackProvider provider(store);
    const std::vector<StoreLoadingIapPack> packs = {{.Id = "gems", .Type = 0}, {.Id = "club", .Type = 2}};
    provider.Load(packs);
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() isStoreAvailable()");

    activity.answers["isStoreAvailable"] = true;
    provider.Load(packs);
    EXPECT_EQ(activity.TakeCalls(),
        R"(isStoreAvailable() startLoadingStoreDataWithType([{"id":"gems","t":0},{"id":"club","t":2}]))");
}

class StorePricesTest : public StoreTest
{
protected:
    StoreIapPackProvider provider{store};
    int timesLoaded = 0;
    std::string prices; // for example "gems for $1, club for $5 (subscribed), "
    Subscription loaded = provider.OnLoaded.Subscribe(
        [this](const std::vector<StoreIapPack>& packs)
        {
            ++timesLoaded;
            for (const StoreIapPack& pack : packs)
                prices += pack.Id + " for " + pack.FormattedPrice + (pack.IsSubscribed ? " (subscribed), " : ", ");
        });
};

TEST_F(StorePricesTest, ReportsThePrices)
{
    activity.Tell("_OnStoreDataLoad",
        R"([{"id":"gems","formattedPrice":"$1","price":1},{"id":"club","formattedPrice":"$5","subscribed":true}])");
    EXPECT_TRUE(provider.Loaded());
    EXPECT_EQ(prices, "gems for $1, club for $5 (subscribed), ");
}

TEST_F(StorePricesTest, AStoreMayHaveNoProducts)
{
    activity.Tell("_OnStoreDataLoad", " {} ");
    EXPECT_TRUE(provider.Loaded());
    EXPECT_EQ(timesLoaded, 1);
    EXPECT_EQ(prices, "");
}

TEST_F(StorePricesTest, RejectsInvalidAnswers)
{
    for (const char* answer : {R"({"error":1})", R"([{"id":"gems","formattedPrice":null}])", "oops"})
        EXPECT_THROW(activity.Tell("_OnStoreDataLoad", answer), Exception) << answer;
    EXPECT_FALSE(provider.Loaded());
    EXPECT_EQ(timesLoaded, 0);

    activity.Tell("_OnStoreDataLoad", "[]");
    EXPECT_TRUE(provider.Loaded()) << "A later valid answer still counts.";
}

}

}
