#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Nimbrel
{

void PurchaseEvent::Raise(const std::string& purchase)
{
    waiting.push_back(purchase);
    Deliver();
}

void PurchaseEvent::Deliver()
{
    if (event.IsEmpty())
        return; // The purchases wait until there is a subscriber.

    // If a subscriber throws, the other purchases are still delivered.
    const std::vector<std::string> purchases = std::exchange(waiting, {});
    RunAll(purchases, [this](const std::string& purchase) { event.Raise(purchase); });
}

StorePlugin::StorePlugin() : Plugin("getPurchaseManagerWrapper")
{
    // These three events also keep purchases that are reported before the game has subscribed.
    OnMessage("_OnBuyComplete", [this](const std::string& purchase) { OnBuyComplete.Raise(purchase); });
    OnMessage("_OnBuyPending", [this](const std::string& purchase) { OnBuyPending.Raise(purchase); });
    OnMessage("_OnBuyFail", [this](const std::string& failure) { OnBuyFail.Raise(failure); });

    OnMessage("_OnStoreDataLoad", OnStoreDataLoad);
    OnMessage("_OnPaidUserStatusChanged", OnPaidUserStatusChanged, paidUser);
}

bool StorePlugin::IsPaidUser()
{
    if (!paidUser)
        paidUser = Call<bool>("isPaidUser");
    return *paidUser;
}

}
