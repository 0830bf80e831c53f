#pragma once

#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}
// Tokens last for one cycle of the token shop. What is left when the next one begins melts into gold.

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
struct CurrencyChange;

Ref<BackendConfigs::TokenShopBackendConfig> GetTokenCycle(const ApplicationContext& application); // Null for none.

bool IsTokenCycleInLastDays(const BackendConfigs::TokenShopBackendConfig& cycle); // At most two whole days are left.
bool IsTokenCycleEndUrgent(const BackendConfigs::TokenShopBackendConfig& cycle);  // At most 48 hours are left.

struct TokenMeltdown
{
    int CurrentTokens = 0;
    int ConvertedCoins = 0;
    std::string TokenCreativeId; // their look
};

bool HasCurrentTokenExpired(const Data::PlayerUserData& player, const ApplicationContext& application);
TokenMeltdown CloseTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application);

// Must hear of each change: tokens that are gained after the player's cycle has ended are not melted with it.
void NoteTokensSinceEnd(
    Data::PlayerUserData& player, const ApplicationContext& application, const CurrencyChange& change);

bool ShouldAnnounceTokenCycle(const Data::PlayerUserData& player, const ApplicationContext& application);
void EnterTokenCycle(Data::PlayerUserData& player, const ApplicationContext& application); // It counts as announced.

}
