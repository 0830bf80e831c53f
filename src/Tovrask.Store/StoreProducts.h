#pragma once

#include "Base/Record.h"

namespace Tovrask::Store
{

struct StoreProduct
{
    std::string id;
    std::string nameKey;
    float price = 0; // in dollars
    STRUCT_TYPE

    std::string FormattedPrice() const; // "$4.99"
};

// The player's choice in the purchase dialog of the local store.
enum class PurchaseChoice
{
    Buy,
    PayLater, // The product is delivered at the next start of the app.
    Cancel,
    Fail, // simulates an error of the store
};

// What the local store sells. Other stores have lists of their own.
struct StoreProducts : Record
{
    std::vector<StoreProduct> products;
    RECORD_TYPE

    const StoreProduct* TryFind(std::string_view id) const;
};

}
