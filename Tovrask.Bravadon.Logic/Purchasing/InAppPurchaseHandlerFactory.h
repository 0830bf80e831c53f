#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Store/StoreCashier.h"

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
class UserContext;

// Everything that costs real money: starts a purchase, gives the current player its goods exactly once, and tells how
// it ended. The store repeats a purchase until it is confirmed, which it is only when the player is saved with it.
class InAppPurchaseHandlerFactory : public TaskOwner
{
public:
    using Outcome = std::shared_ptr<const Data::PurchaseData>; // Without a pack for an unknown product.

    InAppPurchaseHandlerFactory(
        const ApplicationContext& application, const UserContext& user, Nimbrel::StorePlugin& store);
    ~InAppPurchaseHandlerFactory() { EndTasks(); }

    bool ReadyToDeliverPurchases = false; // Those that the store reports earlier wait.

    Event<Outcome> OnBuySuccess;
    Event<Outcome> OnBuyPending;
    Event<Outcome> OnBuyError;
    Event<> OnUserStateDue; // The backend should hear of this purchase at once.

    void Buy(const Store::InAppPurchaseData& request) { storeCashier.Buy(request); }

private:
    using Receipt = Ref<Store::StoreManagerBuyCompleteData>;

    Task<> DeliverAsync(Receipt receipt);
    bool MayBeReplaced() const;
    void Deliver(const Store::StoreManagerBuyCompleteData& receipt);
    Outcome Grant(const Config::IapCatalogEntry& pack, const std::string& transactionId);
    void SaveAndConfirm(const Store::StoreManagerBuyCompleteData& receipt);
    void HandleBuyPending(const Receipt& receipt);
    void HandleBuyError(const Store::BuyErrorEventArgs& error);
    void Fail(const std::string& iapId);

    const ApplicationContext& application;
    const UserContext& user;
    Store::StoreCashier storeCashier;
    Subscriptions subscriptions;
};
}
