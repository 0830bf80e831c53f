#include "Tovrask.Bravadon.Logic/Vault/VaultInterest.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

VaultNotProcessedCurrencyEntryData* TryGetSlot(const VaultNotProcessedCurrenciesData& queue,
    const CurrencyCatalogEntry& currency, const CurrenciesCatalog& currencies)
{
    if (&currency == currencies.softCurrency)
        return queue.SoftCurrency.Get();
    if (&currency == currencies.premiumCurrency)
        return queue.PremiumCurrency.Get();
    if (currency.type == CurrencyType::Hero)
        return queue.Heroes.Get();
    return currency.type == CurrencyType::Champion ? queue.Champions.Get() : nullptr;
}

}

VaultTransactionListener::VaultTransactionListener(const ApplicationContext& application, const UserContext& user)
    : application(application),
      user(user),
      transactionSubscription(application.Banker.OnVaultTransaction.Subscribe(
          [this](const CurrencyChange& change) { OnCurrencyChange(change); }))
{
}

void VaultTransactionListener::OnCurrencyChange(const CurrencyChange& change) const
{
    if (change.Currency.Amount == 0)
        return;

    const Catalogs& catalogs = application.Catalogs;
    const PlayerUserData& player = *user.CurrentPlayer();
    const bool hasVault = player.Onboarding && application.OnboardingContext.WasVaultIntroduced() &&
                          IsVaultEnabled(*application.Configurations.Get(&CdnItemConfigs::VaultConfig),
                              application.StoreInfo, *catalogs.IapsCatalog);
    if (!hasVault)
        return;

    auto* slot =
        TryGetSlot(*player.Vault->NotProcessedCurrenciesData, *change.Currency.Entry, *catalogs.CurrenciesCatalog);
    if (!slot)
        return;

    int& total = change.Operation == CurrencyChangeOperation::Add ? slot->GainedAmount : slot->SpentAmount;
    total = static_cast<int>(std::min<int64_t>(int64_t{total} + change.Currency.Amount, INT32_MAX));
}

// Keep the floats and the order of the factors. With doubles, 7 % of 100 would be rounded up to 8.
int ComputeInterest(const VaultNotProcessedCurrencyEntryData& queued, const VaultCurrencyConfig& config)
{
    const float ofSpent = config.SpendRatio * 0.01f * static_cast<float>(queued.SpentAmount);
    const float ofGained = config.GainRatio * 0.01f * static_cast<float>(queued.GainedAmount);
    return ToInt32(std::min<double>(std::ceil(ofSpent + ofGained), INT32_MAX));
}

Ref<VaultInterestData> ComputeQueuedInterest(const VaultData& vault, const VaultConfig& config)
{
    const VaultNotProcessedCurrenciesData& queue = *vault.NotProcessedCurrenciesData;
    auto interest = New<VaultInterestData>();
    interest->SoftCurrency = ComputeInterest(*queue.SoftCurrency, *config.Coins);
    interest->PremiumCurrency = ComputeInterest(*queue.PremiumCurrency, *config.Gems);
    interest->ChampionDuplicates = ComputeInterest(*queue.Champions, *config.Champions);
    interest->HeroDuplicates = ComputeInterest(*queue.Heroes, *config.Vizodiz);
    return interest;
}

// Returns the interest of the queued currencies, adds this interest to the vault, and empties the queue.
Ref<VaultInterestData> ComputeUnpaidInterest(VaultData& vault, const VaultConfig& config)
{
    const Ref<VaultInterestData> interest = ComputeQueuedInterest(vault, config);
    vault.NotProcessedCurrenciesData = New<VaultNotProcessedCurrenciesData>(); // No interest is paid twice.
    AddInterest(vault, *interest, config);
    return interest;
}

}
