#include "Tovrask.Store/StoreProducts.h"

#include "Base/Format.h"

#include <algorithm>

namespace Tovrask::Store
{

STRUCT(StoreProduct, FIELD(id), FIELD(nameKey), FIELD(price))
RECORD(StoreProducts, Record, FIELD(products))

std::string StoreProduct::FormattedPrice() const { return Format("${0:F2}", price); }

const StoreProduct* StoreProducts::TryFind(std::string_view id) const
{
    const auto found = std::ranges::find(products, id, &StoreProduct::id);
    return found == products.end() ? nullptr : &*found;
}

}
