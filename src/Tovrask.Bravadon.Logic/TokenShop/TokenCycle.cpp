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

// Returns true if the cycle that the player has entered is over. The server may not have named the next cycle yet.
// Returns false if the player has not entered any cycle.
bool IsEnteredCycleOver(const Data::PlayerUserData& player, const ApplicationContext& application)
{
    const auto cycle = GetTokenCycle(application);
    const std::string& entered = player.TokenShopData->Id;
    return !entered.empty() && (!IsValid(cycle.Get()) || cycle->Id != entered);
}

// Takes the tokens of the ended cycle from the player and returns their number. Tokens that the player got after the
// end of the cycle are kept. If the player has spent tokens since then, the old tokens were spent first.
int TakeOldTokens(Data::PlayerUserData& player, const Config::TokenCurrencyCatalogEntry& tokens)
{
    Data::CurrencyValueData& owned = *player.Currencies.At(tokens.id);
    const int oldTokens = std::max(0, owned.Balance - player.TokenShopData->TokensSinceEnd);
    owned.Take(oldTokens);
    return oldTokens;
}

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

// Changes the remaining tokens of the ended cycle into coins, and prepares the player's shop data for the new cycle.
TokenMeltdown CloseTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application)
{
    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    Data::TokenShopData& shop = *player.TokenShopData;
    shop.Id = GetTokenCycle(application)->Id;
    shop.WasTokenRefreshedPopupShown = false;
    shop.WasNewTokenPopupShown = false;
    shop.WasTokenMeltdownPopupShown = false;

    const int meltedTokens = TakeOldTokens(player, *currencies.tokensEntry);
    if (GetCurrencyBalance(player, currencies.tokensEntry->id) <= 0)
        shop.NewTokensAvailable = false; // removes the badge for new tokens
    // If the new cycle is already over, too, the kept tokens belong to the cycle after it.
    if (!IsEnteredCycleOver(player, application))
        shop.TokensSinceEnd = 0;

    const int coins = meltedTokens * CoinsPerToken;
    if (coins > 0)
        application.Banker.GiveCurrency({currencies.softCurrency, coins});
    // TokenCreativeId still belongs to the ended cycle, so the popup shows the old tokens.
    return {.CurrentTokens = meltedTokens, .ConvertedCoins = coins, .TokenCreativeId = shop.TokenCreativeId};
}

void NoteTokensSinceEnd(
    Data::PlayerUserData& player, const ApplicationContext& application, const CurrencyChange& change)
{
    const auto* const tokens = dynamic_cast<const Config::TokenCurrencyCatalogEntry*>(change.Currency.Entry);
    if (!tokens || change.Operation != CurrencyChangeOperation::Add || !IsEnteredCycleOver(player, application))
        return;

    int& gained = player.TokenShopData->TokensSinceEnd;
    gained = static_cast<int>(
        std::min<int64_t>(int64_t{gained} + change.Currency.Amount, GetCurrencyBalance(player, tokens->id)));
}

bool ShouldAnnounceTokenCycle(const Data::PlayerUserData& player, const ApplicationContext& application)
{
    return IsValid(GetTokenCycle(application).Get()) && !player.TokenShopData->WasTokenRefreshedPopupShown;
}

void EnterTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application)
{
    const auto cycle = GetTokenCycle(application);
    player.TokenShopData->WasTokenRefreshedPopupShown = true; // The cycle is entered when this popup opens.
    player.TokenShopData->TokenCreativeId = cycle->TokenCreativeId;
    player.TokenShopData->Id = cycle->Id;
}

}
