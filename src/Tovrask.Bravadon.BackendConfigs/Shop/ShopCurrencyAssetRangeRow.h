#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct ShopCurrencyAssetRangeRow : Record
{
    int MinimumAmount = 0;
    int MaximumAmount = 0; // Inclusive.
    std::string AssetId;
    std::string CurrencyBackendId;
    RECORD_TYPE
};

}
