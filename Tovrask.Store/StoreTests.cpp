#include "Base/Testing.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"
#include "Tovrask.Store/StoreCashier.h"
#include "Tovrask.Store/StoreIapPackProvider.h"

namespace Tovrask::Store
{

namespace
{

struct StoreTest : SteppedTest
{
    Native::AndroidInterface::Testing::FakeActivity activity;
    Nimbrel::StorePlugin store;
};

TEST_F(StoreTest, EveryFailureEndsThePurchase)
{
    StoreCashier cashier(store);
    std::vector<BuyError> errors;
    const Subscription subscription =
        cashier.OnBuyError.Subscribe([&](const BuyError& error) { errors.push_back(error); });

    const std::pair<const char*, BuyErrorCode> cases[] = {
        {R"({"gems": "CANCELED"})", BuyErrorCode::Canceled},
        {R"({"gems": "FAILURE", "other": "CANCELED"})", BuyErrorCode::Failed},
        {R"({"gems": "CARD_EXPIRED"})", BuyErrorCode::Failed},
    };
    for (const auto& [data, code] : cases)
    {
        activity.Tell("_OnBuyFail", data);
        EXPECT_EQ(errors.back().IapId, "gems") << data;
        EXPECT_EQ(errors.back().ErrorCode, code) << data;
    }
    EXPECT_EQ(errors.size(), 3u);
    EXPECT_TRUE(activity.TakeCalls().starts_with("reportNonFatalError(ArgumentException: Unrecognized error code"));
}

TEST_F(StoreTest, APurchaseIsConfirmedWithItsReceipt)
{
    StoreCashier cashier(store);
    const Subscription subscription = cashier.OnBuySuccess.Subscribe(
        [&](const Ref<StoreManagerBuyCompleteData>& purchase) { cashier.MarkPurchaseAsProcessed(*purchase); });

    InAppPurchaseData gems;
    gems.IapId = "gems";
    gems.CustomData = "offer";
    cashier.Buy(gems);
    activity.Tell("_OnBuyComplete", R"({"id": "gems", "receiptData": "r1", "new": 1})");
    EXPECT_EQ(
        activity.TakeCalls(), "getPurchaseManagerWrapper() startBuying(gems, , ) confirmPurchaseProcessed(gems, r1)");
}

TEST_F(StoreTest, ReadsWhatTheProductsCost)
{
    StoreIapPackProvider provider(store);
    std::string packs;
    const Subscription subscription = provider.OnLoaded.Subscribe(
        [&](const std::vector<StoreIapPack>& loaded) { packs += std::to_string(loaded.size()) + " "; });

    provider.Load({{"gems", 0}});
    activity.answers["isStoreAvailable"] = true;
    provider.Load({{"gems", 0}});
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() isStoreAvailable() isStoreAvailable() "
                                    R"(startLoadingStoreDataWithType([{"id":"gems","t":0}]))");

    for (const char* wrong : {"5", R"({"error": 1})", R"([{"id": "gems"}])", "<html>"})
        EXPECT_THROW(activity.Tell("_OnStoreDataLoad", wrong), Exception) << wrong;
    EXPECT_FALSE(provider.Loaded());

    for (const char* data :
        {" { } ", "", R"([{"id": "gems", "formattedPrice": "$1", "subscribed": true, "price": 1}])"})
        activity.Tell("_OnStoreDataLoad", data);
    EXPECT_EQ(packs, "0 0 1 ");
    EXPECT_TRUE(provider.Loaded());
}

}

}
