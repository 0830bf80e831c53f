#include "LocalDevice/LocalStore.h"

#include "Base/Json.h"
#include "Host/Preferences.h"
#include "LocalDevice/Mailbox.h"
#include "Tovrask.Store/StorePacks.h"

#include <QtCore/QUuid>

namespace LocalDevice
{

using namespace Base;
using namespace Tovrask::Store;

namespace
{

constexpr const char* Currency = "USD";
constexpr const char* Bought = "_OnBuyComplete";

}

LocalStore::LocalStore(
    StoreProducts products, Host::PreferenceStore& purchases, Mailbox& mailbox, ShowDialog showDialog)
    : products(std::move(products)), purchases(purchases), mailbox(mailbox), showDialog(std::move(showDialog))
{
    Add("isStoreAvailable", [] { return true; });
    Add("startLoadingStoreDataWithType",
        [this](const std::string& packs) { this->mailbox.Send("_OnStoreDataLoad", Describe(packs)); });
    Add("startBuying", [this](const std::string& productId) { StartBuying(productId); });
    Add("confirmPurchaseProcessed",
        [this](const std::string&, const std::string& receipt) { this->purchases.Remove(receipt); });
    AddUnsupported({"isPaidUser", "isSubscriptionCenterAvailable", "openSubscriptionCenter"});

    for (const auto& [receipt, purchase] : purchases.All())
        mailbox.Send(Bought, purchase);
}

// Returns those packs in `jsonOfPacks` that this store sells, with their prices.
std::string LocalStore::Describe(const std::string& jsonOfPacks) const
{
    std::vector<StoreIapPack> offers;
    for (const StoreLoadingIapPack& pack : ReadJson<std::vector<StoreLoadingIapPack>>(jsonOfPacks))
    {
        if (const StoreProduct* product = products.TryFind(pack.Id))
            offers.push_back({.Id = product->id, .FormattedPrice = product->FormattedPrice(), .Price = product->price});
    }
    return WriteJson(offers);
}

// The game must always get an answer, because it can do nothing else until then.
void LocalStore::StartBuying(const std::string& productId)
{
    const StoreProduct* product = products.TryFind(productId);
    if (!product || dialog) // Only one dialog can be open at a time.
        return Fail(productId);

    try
    {
        dialog = showDialog(*product, [this, product](PurchaseChoice choice) { Finish(*product, choice); });
    }
    catch (...)
    {
        Report(std::current_exception());
        Fail(productId);
    }
}

void LocalStore::Finish(const StoreProduct& product, PurchaseChoice choice)
{
    dialog.reset(); // This call comes from an event handler of the dialog. Events keep a handler until it returns.
    switch (choice)
    {
    case PurchaseChoice::Buy:
    case PurchaseChoice::PayLater:
        return Sell(product, choice);
    case PurchaseChoice::Cancel:
        return Fail(product.id, "CANCELED");
    case PurchaseChoice::Fail:
        return Fail(product.id);
    }
}

void LocalStore::Sell(const StoreProduct& product, PurchaseChoice choice)
{
    const std::string receipt = ReceiptFor(product.id);
    StoreManagerBuyCompleteData purchase;
    purchase.Id = product.id;
    purchase.TransactionId = receipt;
    purchase.ReceiptData = receipt;
    purchase.Price = product.price;
    purchase.CurrencyId = Currency;
    const std::string json = WriteJson(&purchase);
    try
    {
        // An unpaid order is stored, too. It counts as paid at the next start of the game.
        purchases.Set(receipt, json);
    }
    catch (const IoException&)
    {
        Report(std::current_exception());
        return Fail(product.id); // If the purchase cannot be stored, nothing is sold.
    }
    const bool isPaid = choice == PurchaseChoice::Buy;
    if (isPaid)
    {
        unpaidReceipts.erase(product.id);
        mailbox.Send(Bought, json);
    }
    else
    {
        unpaidReceipts[product.id] = receipt;
        mailbox.Send("_OnBuyPending", json);
    }
}

// If the player has already ordered this product and not paid for it yet, returns the receipt of that order. Otherwise
// returns a new receipt.
std::string LocalStore::ReceiptFor(const std::string& productId) const
{
    const auto unpaid = unpaidReceipts.find(productId);
    if (unpaid != unpaidReceipts.end())
        return unpaid->second;
    return QUuid::createUuid().toString(QUuid::WithoutBraces).toStdString();
}

void LocalStore::Fail(const std::string& productId, const char* error)
{
    Map<std::string, std::string> failure;
    failure[productId] = error;
    mailbox.Send("_OnBuyFail", WriteJson(failure));
}

}
