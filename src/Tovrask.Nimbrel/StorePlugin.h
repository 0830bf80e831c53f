#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// An event for purchases. The store may report purchases while the game is still starting, and paid goods must be
// delivered. So purchases are kept until there is a subscriber. The first subscriber gets them in the next frame.
class PurchaseEvent
{
public:
    template<class... Handler>
    Subscription Subscribe(Handler... handler)
    {
        delivery = MainLoop::After(TimeSpan::Zero(), [this] { Deliver(); });
        return event.Subscribe(std::move(handler)...);
    }

    void Raise(const std::string& purchase);

private:
    void Deliver();

    Event<std::string> event;
    std::vector<std::string> waiting;
    Timer delivery;
};

// The device's store. The texts of its events are JSON.
class StorePlugin : public Plugin
{
public:
    StorePlugin();

    PurchaseEvent OnBuyComplete; // contains the purchase
    PurchaseEvent OnBuyPending;  // contains the purchase
    PurchaseEvent OnBuyFail;     // contains an error for each product that could not be bought
    Event<std::string> OnStoreDataLoad;
    Event<bool> OnPaidUserStatusChanged;

    bool IsStoreAvailable() const { return Call<bool>("isStoreAvailable"); }
    void StartLoadingStoreData(const std::string& jsonData) { Call("startLoadingStoreDataWithType", jsonData); }
    void StartBuying(const std::string& iapId, const std::string& typeId = {}, const std::string& configJson = {})
    {
        Call("startBuying", iapId, typeId, configJson);
    }
    void ConfirmPurchaseProcessed(const std::string& iapId, const std::string& receiptData)
    {
        Call("confirmPurchaseProcessed", iapId, receiptData);
    }
    bool IsPaidUser();
    // Always empty, because only the stores of other platforms sell products outside of the app.
    std::string StartPromotedIapProcess() { return {}; }
    bool IsSubscriptionCenterAvailable() const { return Call<bool>("isSubscriptionCenterAvailable"); }
    void OpenSubscriptionCenter(const std::string& iapId) { Call("openSubscriptionCenter", iapId); }

private:
    std::optional<bool> paidUser; // the status that the device last reported; empty at first
};

}
