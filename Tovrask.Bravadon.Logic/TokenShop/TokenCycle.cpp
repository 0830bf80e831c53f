#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::TokenShopBackendConfig;

namespace
{

constexpr int CoinsPerToken = 3;
constexpr int LastDays = 2;

}

Ref<TokenShopBackendConfig> GetTokenCycle(const ApplicationContext& application)
{
    const auto& backend = application.Configurations.InitializationConfig;
    return backend && backend->ConfigTk ? backend->ConfigTk->TokenShopBackendConfig : nullptr;
}

bool IsTokenCycleInLastDays(const TokenShopBackendConfig& cycle)
{
    return GetCycleDurationLeft(&cycle) < TimeSpan::FromDays(LastDays + 1);
}

bool IsTokenCycleEndUrgent(const TokenShopBackendConfig& cycle)
{
    return GetCycleDurationLeft(&cycle) <= TimeSpan::FromDays(LastDays);
}

bool HasCurrentTokenExpired(const Data::PlayerUserData& player, const ApplicationContext& application)
{
    const auto cycle = GetTokenCycle(application);
    return cycle && !player.TokenShopData->Id.empty() && player.TokenShopData->Id != cycle->Id;
}

TokenMeltdown CloseTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application)
{
    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    Data::TokenShopData& seen = *player.TokenShopData;
    seen.Id = GetTokenCycle(application)->Id;
    seen.WasTokenRefreshedPopupShown = false;
    seen.WasNewTokenPopupShown = false;
    seen.WasTokenMeltdownPopupShown = false;

    const int tokens = GetCurrencyBalance(player, currencies.tokensEntry->id);
    application.Banker.TakeAllCurrency(currencies.tokensEntry->id);
    seen.NewTokensAvailable = false;
    if (tokens > 0)
        application.Banker.GiveCurrency({currencies.softCurrency, tokens * CoinsPerToken});
    return {tokens, tokens * CoinsPerToken, seen.TokenCreativeId};
}

bool ShouldAnnounceTokenCycle(const Data::PlayerUserData& player, const ApplicationContext& application)
{
    return IsValid(GetTokenCycle(application).Get()) && !player.TokenShopData->WasTokenRefreshedPopupShown;
}

void EnterTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application)
{
    const auto cycle = GetTokenCycle(application);
    player.TokenShopData->WasTokenRefreshedPopupShown = true;
    player.TokenShopData->TokenCreativeId = cycle->TokenCreativeId;
    player.TokenShopData->Id = cycle->Id;
}

}
