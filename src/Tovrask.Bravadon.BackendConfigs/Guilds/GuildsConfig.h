#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct CurrencyBackendConfig;

struct GuildsConfig : Record
{
    Ref<CurrencyBackendConfig> CreationCurrencyCost;
    Ref<CurrencyBackendConfig> NameEditCurrencyCost;
    Ref<CurrencyBackendConfig> CrestEditCurrencyCost;
    int GuildUnlockAmount = 0; // not used any more; the rewards of the leagues have replaced it
    int GuildCreateUnlockAmount = 0;
    bool IsBeta = false;
    int NumberOfGuildsGetWeeklyRewards = 0;
    int NumberOfGuildBattlesPerDay = 0;
    RECORD_TYPE
};

}
