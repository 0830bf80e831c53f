#include "Tovrask.Store/StoreCashier.h"

#include "Base/Json.h"
#include "Host/Log.h"
#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Store
{

StoreCashier::StoreCashier(Nimbrel::StorePlugin& store) : store(store)
{
    subscriptions.push_back(store.OnBuyComplete.Subscribe(
        [this](const std::string& data) { OnBuySuccess.Raise(ReadJson<StoreManagerBuyCompleteData>(data)); }));
    subscriptions.push_back(store.OnBuyPending.Subscribe(
        [this](const std::string& data) { OnBuyPending.Raise(ReadJson<StoreManagerBuyCompleteData>(data)); }));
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

// The player waits for the end of the purchase, so an error of an unknown kind is one, too.
void StoreCashier::HandleBuyFailed(const std::string& data)
{
    const auto failures = ReadJson<Map<std::string, std::string>>(data);
    if (failures.empty())
        throw FormatException("The store names no product that it failed to sell.");

    const auto& [productId, errorId] = *failures.begin();
    BuyError error{.IapId = productId};
    try
    {
        error.ErrorCode = GetErrorCode(errorId);
    }
    catch (const ArgumentException& unknown)
    {
        Nimbrel::ExceptionHandlingPlugin::DispatchException(
            Describe(unknown) + " " + errorId, Host::CurrentStackTrace());
    }
    OnBuyError.Raise(error);
}

}
