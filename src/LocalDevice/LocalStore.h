#pragma once

#include "LocalDevice/MethodTable.h"
#include "Tovrask.Store/StoreProducts.h"

#include <map>

namespace Host
{
class PreferenceStore;
}

namespace LocalDevice
{

class Mailbox;

// A store that takes no money. Each purchase is stored until the game has given the goods to the player. Until then,
// the store reports it again at each start.
class LocalStore : public MethodTable
{
public:
    // Asks the player whether to buy. The dialog closes when the returned object is destroyed.
    using ShowDialog = std::function<std::shared_ptr<void>(
        const Tovrask::Store::StoreProduct& product, std::function<void(Tovrask::Store::PurchaseChoice)> answer)>;

    LocalStore(Tovrask::Store::StoreProducts products, Host::PreferenceStore& purchases, Mailbox& mailbox,
        ShowDialog showDialog);

private:
    std::string Describe(const std::string& jsonOfPacks) const;
    void StartBuying(const std::string& productId);
    void Finish(const Tovrask::Store::StoreProduct& product, Tovrask::Store::PurchaseChoice choice);
    void Sell(const Tovrask::Store::StoreProduct& product, Tovrask::Store::PurchaseChoice choice);
    std::string ReceiptFor(const std::string& productId) const;
    void Fail(const std::string& productId, const char* error = "FAILURE");

    const Tovrask::Store::StoreProducts products;
    Host::PreferenceStore& purchases; // by receipt
    Mailbox& mailbox;
    const ShowDialog showDialog;
    // receipts of unpaid orders, by product; buying the product again pays for the same order
    std::map<std::string, std::string> unpaidReceipts;
    std::shared_ptr<void> dialog; // null if no dialog is open
};

}
