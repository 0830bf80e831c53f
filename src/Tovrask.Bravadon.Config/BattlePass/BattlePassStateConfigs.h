#pragma once

#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;

struct BattlePassCatchUpBoosterPopupStateConfig : StateConfig
{
    std::string tierPercentageLocalizationKey;
    std::string lastTierPercentageLocalizationKey;
    RECORD_TYPE
};

struct BattlePassCatchUpPopupStateConfig : StateConfig
{
    std::string freeBoosterDescriptionLocalizationKey;
    std::string premiumBoosterDescriptionLocalizationKey;
    RECORD_TYPE
};

struct BattlePassPurchasePopupStateConfig : StateConfig
{
    std::string catchUpBannerLocalizationKey;
    RECORD_TYPE
};

struct BattlePassStateConfig : StateConfig
{
    const CurrencyCatalogEntry* questRewardCurrencyCatalogEntry = nullptr;
    const CurrencyCatalogEntry* premiumCurrencyCatalogEntry = nullptr;
    std::string catchUpBannerLocalizationKey;
    RECORD_TYPE
};

}
