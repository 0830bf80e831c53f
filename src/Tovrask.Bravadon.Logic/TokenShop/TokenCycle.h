#pragma once

#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// Tokens are valid for one cycle of the token shop. When the next cycle begins, the remaining tokens are changed into
// gold. This is called the meltdown.
namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
struct CurrencyChange;

// Null if there is no token cycle.
Ref<BackendConfigs::TokenShopBackendConfig> GetTokenCycle(const ApplicationContext& application);

bool IsTokenCycleInLastDays(const BackendConfigs::TokenShopBackendConfig& cycle); // Less than three days are left.
bool IsTokenCycleEndUrgent(const BackendConfigs::TokenShopBackendConfig& cycle);  // At most two days are left.

struct TokenMeltdown
{
    int CurrentTokens = 0;
    int ConvertedCoins = 0;
    std::string TokenCreativeId; // selects the pictures of the tokens
};

bool HasCurrentTokenExpired(const Data::PlayerUserData& player, const ApplicationContext& application);
TokenMeltdown CloseTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application);

// Must be called for each change of a currency. Tokens that the player gets after the end of a cycle are not changed
// into gold with the old ones.
void NoteTokensSinceEnd(
    Data::PlayerUserData& player, const ApplicationContext& application, const CurrencyChange& change);

bool ShouldAnnounceTokenCycle(const Data::PlayerUserData& player, const ApplicationContext& application);
// Stores that the player has entered the current cycle and has seen its announcement.
void EnterTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application);

}
