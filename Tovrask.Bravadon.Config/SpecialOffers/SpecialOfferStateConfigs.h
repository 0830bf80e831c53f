#pragma once

#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{
struct ShopCurrencyConfig;
struct SpecialOffersDefaultConfig;

struct SpecialOfferPopupStateConfig : StateConfig
{
    const SpecialOffersDefaultConfig* specialOffersDefaultConfig = nullptr;
    RECORD_TYPE
};

struct TierStateConfig : StateConfig
{
    const SpecialOffersDefaultConfig* specialOffersDefaultConfig = nullptr;
    const ShopCurrencyConfig* shopCurrencyConfig = nullptr;
    RECORD_TYPE
};
}
