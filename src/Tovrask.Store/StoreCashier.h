#pragma once

#include "Base/Event.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Nimbrel
{
class StorePlugin;
}

namespace Tovrask::Store
{

enum class BuyErrorCode
{
    Failed = 0,
    Canceled = 1,
};

struct BuyErrorEventArgs
{
    BuyErrorCode ErrorCode{};
    std::string IapId;
};

// Lets the player buy products. Every purchase is answered by one of the events. Purchases that were paid earlier are
// reported, too, even if they were made in another run of the app.
class StoreCashier
{
public:
    explicit StoreCashier(Nimbrel::StorePlugin& store);

    Event<Ref<StoreManagerBuyCompleteData>> OnBuySuccess; // Grant the product, then call MarkPurchaseAsProcessed.
    Event<Ref<StoreManagerBuyCompleteData>> OnBuyPending; // The player pays later.
    Event<BuyErrorEventArgs> OnBuyError;

    void Buy(const InAppPurchaseData& inAppPurchaseData);
    // Without this call, the store reports the purchase again.
    void MarkPurchaseAsProcessed(const StoreManagerBuyCompleteData& purchase);

    static BuyErrorCode GetErrorCode(std::string_view errorId); // throws for an unknown id

private:
    void HandleBuyFailed(const std::string& json);

    Nimbrel::StorePlugin& store;
    Subscriptions subscriptions;
};

}
