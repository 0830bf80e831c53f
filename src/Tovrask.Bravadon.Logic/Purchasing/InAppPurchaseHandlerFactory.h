#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Store/StoreCashier.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// Everything that costs real money: starts a purchase, gives the current player its goods exactly once, and tells how
// it ended. Nothing is sold that is over, that is under way already, or that could not be delivered now. A payment may
// come weeks later: it brings what was ordered, wherever the player has got to. What fails after it is tried again and
// again, also by the next run: the store repeats a purchase until it is confirmed, which it is only when the player is
// saved with it.
class InAppPurchaseHandlerFactory : public TaskOwner
{
public:
    using Outcome = std::shared_ptr<const Data::PurchaseData>; // Without a pack for an unknown product.

    InAppPurchaseHandlerFactory(
        const ApplicationContext& application, const UserContext& user, Nimbrel::StorePlugin& store);
    ~InAppPurchaseHandlerFactory() { EndTasks(); }

    bool ReadyToDeliverPurchases = false; // Those that the store reports earlier wait.
    bool HasUnseenPass = false;           // A premium pass was paid for, and the player has not been shown it yet.

    Event<Outcome> OnBuySuccess;
    Event<Outcome>
        OnDelivered; // For the books: once for each purchase, perhaps by the next run, and without its chests then.
    Event<Outcome> OnBuyPending; // Still to be paid, or paid and still to be delivered.
    Event<Outcome> OnBuyError;
    Event<> OnUserStateDue; // The backend should hear of this purchase at once.

    void Buy(const Store::InAppPurchaseData& request);

private:
    using Receipt = Ref<Store::StoreManagerBuyCompleteData>;

    Task<> DeliverAsync(Receipt receipt);
    bool MayBeReplaced() const;
    bool IsUnderWay(const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const;
    bool CanDeliver(const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const;
    bool TryDeliver(const Receipt& receipt, bool isFirstTry);
    Outcome Grant(const Config::IapCatalogEntry& pack, const Store::StoreManagerBuyCompleteData& receipt);
    Outcome DescribeUntold(
        const Config::IapCatalogEntry& pack, const Store::StoreManagerBuyCompleteData& receipt) const;
    void SaveAndConfirm(const Store::StoreManagerBuyCompleteData& receipt, Outcome& untold);
    void TellDelivery(const std::string& transactionId, Outcome& untold);
    void HandleBuyPending(const Receipt& receipt);
    void HandleBuyError(const Store::BuyErrorEventArgs& error);
    void TellPending(const std::string& iapId);
    void Fail(const std::string& iapId, Data::PurchaseNotice notice = {});

    const ApplicationContext& application;
    const UserContext& user;
    Store::StoreCashier storeCashier;
    std::vector<Receipt> unpaid; // Until the store tells how they ended. It may not: the next run knows none.
    std::vector<Receipt> owed;   // Paid, and the player does not have the goods yet.
    std::set<std::string> told;  // transactions of this run
    Subscriptions subscriptions;
};

}
