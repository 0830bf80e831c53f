#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Store/StoreCashier.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// Handles purchases with real money: starts them, gives the goods to the current player exactly once, and reports the
// outcome. Refuses offers that have ended, that conflict with an unfinished purchase, or that could not be delivered
// now.
// A payment may arrive weeks later. Then the player gets the goods that were ordered, whatever has changed in the game
// since. If a step after the payment fails, it is repeated, also by the next run of the game. The store repeats a
// purchase until it is confirmed. It is only confirmed after the player was saved with the goods.
class InAppPurchaseHandlerFactory : public TaskOwner
{
public:
    using Outcome = std::shared_ptr<const Data::PurchaseData>; // The pack is null for an unknown product.

    InAppPurchaseHandlerFactory(
        const ApplicationContext& application, const UserContext& user, Nimbrel::StorePlugin& store);
    ~InAppPurchaseHandlerFactory() { EndTasks(); }

    bool ReadyToDeliverPurchases = false; // If false, purchases that the store reports have to wait.
    bool HasUnseenPass = false;           // A premium pass was bought, and the player has not seen it yet.

    Event<Outcome> OnBuySuccess;
    // For analytics. Raised once for each purchase. If the game ends after the goods were saved but before this event,
    // the next run of the game raises the event, but without the chests.
    Event<Outcome> OnDelivered;
    Event<Outcome> OnBuyPending; // not paid yet, or paid but not delivered yet
    Event<Outcome> OnBuyError;
    Event<> OnUserStateDue; // raised when the purchase should be sent to the backend at once

    void Buy(const Store::InAppPurchaseData& request);

private:
    using Receipt = Ref<Store::StoreManagerBuyCompleteData>;

    struct Delivery
    {
        Outcome granted;    // null if the player already had the goods
        Outcome unreported; // null if the delivery was already reported
    };

    void Refuse(const Config::IapCatalogEntry* pack, Data::PurchaseNotice notice);
    bool ConflictsWithUnfinishedPurchase(
        const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const;
    bool MayGoodsBeOnTheirWay(const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const;
    bool CanDeliver(const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const;
    Task<> DeliverAsync(Receipt receipt);
    bool CanGrantNow(const Store::StoreManagerBuyCompleteData& receipt, bool isFromEarlierRun) const;
    bool MayBeReplaced() const;
    bool TryDeliver(const Receipt& receipt, bool isFirstTry);
    Delivery GrantIfMissing(const Config::IapCatalogEntry& pack, const Receipt& receipt);
    Outcome Grant(const Config::IapCatalogEntry& pack, const Store::StoreManagerBuyCompleteData& receipt);
    Outcome DescribeUnreported(
        const Config::IapCatalogEntry& pack, const Store::StoreManagerBuyCompleteData& receipt) const;
    bool TrySaveAndConfirm(
        const Store::StoreManagerBuyCompleteData& receipt, const Delivery& delivery, bool reportsErrors);
    void Confirm(const Store::StoreManagerBuyCompleteData& receipt);
    void ReportDelivery(const std::string& transactionId, const Outcome& delivery);
    void HandleBuyPending(const Receipt& receipt);
    void HandleBuyError(const Store::BuyErrorEventArgs& error);
    void ReportPending(const std::string& iapId);
    void ReportFailure(const std::string& iapId, Data::PurchaseNotice notice = {});

    const ApplicationContext& application;
    const UserContext& user;
    Store::StoreCashier storeCashier;
    // Purchases stay here until the store reports how they ended, which may never happen. They are not saved.
    std::vector<Receipt> unpaid;
    std::vector<Receipt> owed;      // paid, but the player does not have the goods yet
    std::set<std::string> reported; // transactions that this run has reported
    Subscriptions subscriptions;
};

}
