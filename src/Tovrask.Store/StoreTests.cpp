#include "Host/Testing/HostTest.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"
#include "Tovrask.Store/StoreCashier.h"
#include "Tovrask.Store/StoreIapPackProvider.h"

namespace Tovrask::Store
{

namespace
{

class StoreTest : public Host::Testing::HostTest
{
protected:
    Native::AndroidInterface::Testing::FakeActivity activity;
    Nimbrel::StorePlugin store;
};

TEST_F(StoreTest, EveryPurchaseGetsAnAnswer)
{
    activity.Tell("_OnBuyComplete", R"({"id":"gems","receiptData":"r1"})"); // a purchase from the last run of the game
    StoreCashier cashier(store);
    std::string heard;
    const auto success = cashier.OnBuySuccess.Subscribe(
        [&](const Ref<StoreManagerBuyCompleteData>& purchase)
        {
            heard += "bought " + purchase->Id + " ";
            cashier.MarkPurchaseAsProcessed(*purchase);
        });
    const auto pending = cashier.OnBuyPending.Subscribe([&] { heard += "pending "; });
    const auto failure = cashier.OnBuyError.Subscribe([&](const BuyErrorEventArgs& error)
        { heard += (error.ErrorCode == BuyErrorCode::Canceled ? "cancelled " : "failed ") + error.IapId + " "; });
    Step();
    EXPECT_EQ(heard, "bought gems ");
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() confirmPurchaseProcessed(gems, r1)");

    InAppPurchaseData coins;
    coins.IapId = "coins";
    cashier.Buy(coins);
    EXPECT_EQ(activity.TakeCalls(), "startBuying(coins, , )");

    heard.clear();
    activity.Tell("_OnBuyPending", R"({"id":"coins"})");
    activity.Tell("_OnBuyFail", R"({"coins":"CANCELED","gems":"FAILURE"})");
    activity.Tell("_OnBuyFail", R"({"coins":"FAILURE"})");
    activity.Tell("_OnBuyFail", R"({"coins":"SOLD_OUT"})");
    EXPECT_EQ(heard, "pending cancelled coins failed coins failed coins ");
    EXPECT_EQ(TakeReport(), "ArgumentException: Unrecognized error code (parameter 'errorCode')");
}

TEST_F(StoreTest, TellsPricesUnlessTheyMakeNoSense)
{
    StoreIapPackProvider provider(store);
    std::string heard;
    const auto loaded = provider.OnLoaded.Subscribe(
        [&](const std::vector<StoreIapPack>& packs)
        {
            heard += "|";
            for (const StoreIapPack& pack : packs)
                heard += pack.Id + " " + pack.FormattedPrice + (pack.IsSubscribed ? " subscribed|" : "|");
        });

    provider.Load({{"gems", 0}, {"club", 2}});
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() isStoreAvailable()");
    activity.answers["isStoreAvailable"] = true;
    provider.Load({{"gems", 0}, {"club", 2}});
    EXPECT_EQ(activity.TakeCalls(),
        R"(isStoreAvailable() startLoadingStoreDataWithType([{"id":"gems","t":0},{"id":"club","t":2}]))");

    for (const char* nonsense : {R"({"error":1})", R"([{"id":"gems","formattedPrice":null}])", "oops"})
        EXPECT_THROW(activity.Tell("_OnStoreDataLoad", nonsense), Exception) << nonsense;
    EXPECT_FALSE(provider.Loaded());
    EXPECT_EQ(heard, "");

    activity.Tell("_OnStoreDataLoad", " {} ");
    EXPECT_TRUE(provider.Loaded());
    activity.Tell("_OnStoreDataLoad",
        R"([{"id":"gems","formattedPrice":"$1","price":1},{"id":"club","formattedPrice":"$5","subscribed":true}])");
    EXPECT_EQ(heard, "||gems $1|club $5 subscribed|");
}

}

}
