#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace BackendConfigs;

struct VaultRulesTest : testing::Test
{
    VaultConfig config;
    VaultData vault;
    VaultInterestData interest;

    VaultRulesTest()
    {
        config.Coins = New<VaultCurrencyConfig>();
        config.Gems = New<VaultCurrencyConfig>();
        config.Vizodiz = New<VaultCharacterCurrencyConfig>();
        config.Champions = New<VaultCharacterCurrencyConfig>();
    }
};

TEST_F(VaultRulesTest, InterestAboveTheLimitIsLost)
{
    config.Champions->MaxAmount = 100;
    interest.ChampionDuplicates = 70;
    AddInterest(vault, interest, config);
    EXPECT_EQ(vault.StoredVaultInterest->ChampionDuplicates, 70);
    AddInterest(vault, interest, config);
    EXPECT_EQ(vault.StoredVaultInterest->ChampionDuplicates, 100);
}

TEST_F(VaultRulesTest, LargestAmountsDoNotOverflow)
{
    config.Coins->MaxAmount = interest.SoftCurrency = INT32_MAX;
    AddInterest(vault, interest, config);
    AddInterest(vault, interest, config);
    EXPECT_EQ(vault.StoredVaultInterest->SoftCurrency, INT32_MAX);
}

TEST_F(VaultRulesTest, EachKindIsAQuarterOfTheVault)
{
    config.Coins->MaxAmount = interest.SoftCurrency = 10'000;
    config.Vizodiz->MaxAmount = interest.HeroDuplicates = 50;
    config.Champions->MaxAmount = interest.ChampionDuplicates = 100;
    config.Gems->MaxAmount = 0;
    interest.PremiumCurrency = 3;
    AddInterest(vault, interest, config);
    EXPECT_FLOAT_EQ(GetVaultProgress(*vault.StoredVaultInterest, *GetVaultLimits(config)), 0.75f)
        << "The quarter of the gems stays empty, because their limit is 0.";
}

TEST_F(VaultRulesTest, SpentCardsWaitForTheirInterest)
{
    EXPECT_FALSE(HasNotProcessedCurrencies(*vault.NotProcessedCurrenciesData));
    vault.NotProcessedCurrenciesData->Heroes->SpentAmount = 1; // one card of a hero
    EXPECT_TRUE(HasNotProcessedCurrencies(*vault.NotProcessedCurrenciesData));
}

}
