#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct IapsCatalog;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct VaultConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct StoreInfo;
struct VaultData;
struct VaultInterestData;
struct VaultNotProcessedCurrenciesData;
}

// The vault collects a share of what the player gains and spends, until the player buys the contents.
namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The vault is enabled only while the store sells both of its offers.
bool IsVaultEnabled(
    const BackendConfigs::VaultConfig& config, const Data::StoreInfo& store, const Config::IapsCatalog& iaps);

Ref<Data::VaultInterestData> GetVaultLimits(const BackendConfigs::VaultConfig& config);
float GetVaultProgress(const Data::VaultInterestData& amounts, const Data::VaultInterestData& limits); // 1 if full

// If the player needs no more cards of champions or heroes, the limit for these cards is 0. The vault then gets full
// without them.
Ref<Data::VaultInterestData> GetReachableVaultLimits(
    const Data::PlayerUserData& player, const ApplicationContext& application);
float GetVaultProgress(
    const Data::VaultInterestData& amounts, const Data::PlayerUserData& player, const ApplicationContext& application);

void AddInterest( // What is above the limits is lost.
    Data::VaultData& vault, const Data::VaultInterestData& interest, const BackendConfigs::VaultConfig& config);
bool HasNotProcessedCurrencies(const Data::VaultNotProcessedCurrenciesData& queue);
void EmptyVaultAndQueue(Data::VaultData& vault);

int GetTotal(const Data::VaultInterestData& amounts); // the sum of all four kinds
// Returns the larger amount of each kind.
Data::VaultInterestData GetLarger(const Data::VaultInterestData& one, const Data::VaultInterestData& other);

// The vault's screen and the currency bar each count up from the amounts that they showed last. These two functions
// save the current amounts for the next time.
void UpdateLastShown(Data::VaultData& vault);
void UpdateLastShownCurrencyBarVaultData(Data::VaultData& vault);

}
