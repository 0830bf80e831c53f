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

struct BuyError
{
    std::string IapId; // of the product
    BuyErrorCode ErrorCode = BuyErrorCode::Failed;
};

// Sells products for real money. Each purchase ends in one of the three events, perhaps only after another start.
class StoreCashier
{
public:
    explicit StoreCashier(Nimbrel::StorePlugin& store);

    Event<Ref<StoreManagerBuyCompleteData>> OnBuySuccess;
    Event<Ref<StoreManagerBuyCompleteData>> OnBuyPending;
    Event<BuyError> OnBuyError;

    void Buy(const InAppPurchaseData& inAppPurchaseData);

    // The player has the goods. Until then the store tells of the purchase again.
    void MarkPurchaseAsProcessed(const StoreManagerBuyCompleteData& purchase);

    static BuyErrorCode GetErrorCode(std::string_view errorId); // Throws when the id is unknown.

private:
    void HandleBuyFailed(const std::string& data);

    Nimbrel::StorePlugin& store;
    Subscriptions subscriptions;
};

}
