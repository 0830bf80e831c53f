#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;

struct EventsPopupStateConfig : StateConfig
{
    AssetReference infoTooltipUiView;
    AssetReference boostTooltipUiView;
    AssetReference modifierTooltipUiView;
    float chestRewardsScaleMultiplier = 0;
    float tokenRewardsScaleMultiplier = 0;
    float softCurrencyRewardsScaleMultiplier = 0;
    RECORD_TYPE
};

struct EventsStateConfig : StateConfig
{
    const CurrencyCatalogEntry* leagueCurrency = nullptr;
    std::string bestResultLocalizationKey;
    RECORD_TYPE
};
}
