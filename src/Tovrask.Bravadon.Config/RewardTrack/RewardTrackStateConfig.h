#pragma once

#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;
struct LinkedCurrencyConfig;

struct RewardTrackStateConfig : StateConfig
{
    const LinkedCurrencyConfig* linkedCurrencyConfig = nullptr;
    const CurrencyCatalogEntry* rewardTrackPointsCurrency = nullptr;
    const CurrencyCatalogEntry* leaguePointsCurrency = nullptr;
    const CurrencyCatalogEntry* maxLevelReplacementCurrency = nullptr;
    RECORD_TYPE
};

}
