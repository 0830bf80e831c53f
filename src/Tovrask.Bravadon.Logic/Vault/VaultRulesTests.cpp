#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace BackendConfigs;

TEST(VaultRules, TheVaultFillsUpToItsLimits)
{
    VaultConfig config;
    config.Coins = New<VaultCurrencyConfig>();
    config.Gems = New<VaultCurrencyConfig>();
    config.Vizodiz = New<VaultCharacterCurrencyConfig>();
    config.Champions = New<VaultCharacterCurrencyConfig>();
    config.Coins->MaxAmount = 10'000;
    config.Vizodiz->MaxAmount = 50;
    config.Champions->MaxAmount = 100; // The limit for gems stays 0, so the gems' quarter of the vault stays empty.

    VaultData vault;
    VaultInterestData interest;
    interest.SoftCurrency = 5'000;
    interest.HeroDuplicates = 25;
    interest.ChampionDuplicates = 70;
    interest.PremiumCurrency = 3;
    for (int time = 0; time < 2; ++time)
        AddInterest(vault, interest, config);
    EXPECT_EQ(vault.StoredVaultInterest->ChampionDuplicates, 100);
    EXPECT_FLOAT_EQ(GetVaultProgress(*vault.StoredVaultInterest, *GetVaultLimits(config)), 0.75f);

    config.Coins->MaxAmount = interest.SoftCurrency = INT32_MAX;
    AddInterest(vault, interest, config);
    EXPECT_EQ(vault.StoredVaultInterest->SoftCurrency, INT32_MAX);

    EXPECT_FALSE(HasNotProcessedCurrencies(*vault.NotProcessedCurrenciesData));
    vault.NotProcessedCurrenciesData->Heroes->SpentAmount = 1;
    EXPECT_TRUE(HasNotProcessedCurrencies(*vault.NotProcessedCurrenciesData));
}

}
