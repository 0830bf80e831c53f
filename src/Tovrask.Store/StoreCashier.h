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

// Lets the player buy. Every purchase gets an answer; what was paid earlier, even in another run of the app, comes too.
class StoreCashier
{
public:
    explicit StoreCashier(Nimbrel::StorePlugin& store);

    Event<Ref<StoreManagerBuyCompleteData>> OnBuySuccess; // Hand out the goods, then mark it as processed.
    Event<Ref<StoreManagerBuyCompleteData>> OnBuyPending; // The player pays later.
    Event<BuyErrorEventArgs> OnBuyError;

    void Buy(const InAppPurchaseData& inAppPurchaseData);
    void MarkPurchaseAsProcessed(const StoreManagerBuyCompleteData& purchase); // Else the store tells it again.

    static BuyErrorCode GetErrorCode(std::string_view errorId); // Throws for one that nobody knows.

private:
    void HandleBuyFailed(const std::string& json);

    Nimbrel::StorePlugin& store;
    Subscriptions subscriptions;
};

}
