#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(ShopCurrencyAssetRangeRow, Record,
    FIELD(MinimumAmount, "minA"),
    FIELD(MaximumAmount, "maxA"),
    FIELD(AssetId, "assetId"),
    FIELD(CurrencyBackendId, "currency"))

}
