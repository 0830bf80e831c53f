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

// How the player answers when the local store asks for money.
enum class PurchaseChoice
{
    Buy,
    PayLater, // The goods come with the next start.
    Cancel,
    Fail, // As a store can.
};

// What the local store sells. Other stores have lists of their own.
struct StoreProducts : Record
{
    std::vector<StoreProduct> products;
    RECORD_TYPE

    const StoreProduct* TryFind(std::string_view id) const;
};

}
