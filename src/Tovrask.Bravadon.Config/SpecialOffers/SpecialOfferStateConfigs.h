#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct SpecialOffersDefaultConfig;

struct SpecialOfferPopupStateConfig : StateConfig
{
    const SpecialOffersDefaultConfig* specialOffersDefaultConfig = nullptr;
    RECORD_TYPE
};

struct TierStateConfig : StateConfig
{
    const SpecialOffersDefaultConfig* specialOffersDefaultConfig = nullptr;
    AssetReference tierPrefab;
    RECORD_TYPE
};

}
