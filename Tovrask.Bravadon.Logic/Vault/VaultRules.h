#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct VaultConfig;
}

namespace Tovrask::Bravadon::Data
{
struct VaultData;
struct VaultInterestData;
struct VaultNotProcessedCurrenciesData;
}

// The vault saves a share of all that the player gains and spends, until it is bought.
namespace Tovrask::Bravadon::Logic
{
Ref<Data::VaultInterestData> GetVaultLimits(const BackendConfigs::VaultConfig& config);
float GetVaultProgress(const Data::VaultInterestData& amounts, const Data::VaultInterestData& limits); // 1: full.

void AddInterest( // What is above the limits is lost.
    Data::VaultData& vault, const Data::VaultInterestData& interest, const BackendConfigs::VaultConfig& config);
bool HasNotProcessedCurrencies(const Data::VaultNotProcessedCurrenciesData& queue);
void EmptyVaultAndQueue(Data::VaultData& vault);
}
