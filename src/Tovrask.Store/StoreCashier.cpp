#include "Tovrask.Store/StoreCashier.h"

#include "Base/Json.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Store
{

// The plugin reports earlier purchases in the next frame, so the creator of this object can subscribe first.
StoreCashier::StoreCashier(Nimbrel::StorePlugin& store) : store(store)
{
    subscriptions.push_back(store.OnBuyComplete.Subscribe(
        [this](const std::string& json) { OnBuySuccess.Raise(ReadJson<StoreManagerBuyCompleteData>(json)); }));
    subscriptions.push_back(store.OnBuyPending.Subscribe(
        [this](const std::string& json) { OnBuyPending.Raise(ReadJson<StoreManagerBuyCompleteData>(json)); }));
    subscriptions.push_back(store.OnBuyFail.Subscribe(this, &StoreCashier::HandleBuyFailed));
}

void StoreCashier::Buy(const InAppPurchaseData& inAppPurchaseData) { store.StartBuying(inAppPurchaseData.IapId); }

void StoreCashier::MarkPurchaseAsProcessed(const StoreManagerBuyCompleteData& purchase)
{
    store.ConfirmPurchaseProcessed(purchase.Id, purchase.ReceiptData);
}

BuyErrorCode StoreCashier::GetErrorCode(std::string_view errorId)
{
    if (errorId == "CANCELED")
        return BuyErrorCode::Canceled;
    if (errorId == "FAILURE")
        return BuyErrorCode::Failed;

    throw ArgumentException("Unrecognized error code", "errorCode");
}

void StoreCashier::HandleBuyFailed(const std::string& json)
{
    const auto errorsByProduct = ReadJson<Map<std::string, std::string>>(json);
    if (errorsByProduct.empty())
        throw ArgumentException("The store does not say what has failed.");

    const auto [productId, errorId] = *errorsByProduct.begin(); // The store sends one entry. Any others are ignored.
    BuyErrorEventArgs error{.ErrorCode = BuyErrorCode::Failed, .IapId = productId};
    // GetErrorCode throws if the id is unknown. Guard reports this error, and the code stays Failed.
    Guard([&] { error.ErrorCode = GetErrorCode(errorId); });
    OnBuyError.Raise(error);
}

}
