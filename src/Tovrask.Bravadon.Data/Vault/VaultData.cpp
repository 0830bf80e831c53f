#include "Tovrask.Bravadon.Data/Vault/VaultData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(VaultTransactionType,
    VALUE(Gain, "gain"),
    VALUE(Spend, "spend"))

RECORD(VaultInterestData, Record,
    FIELD(HeroDuplicates),
    FIELD(ChampionDuplicates),
    FIELD(PremiumCurrency),
    FIELD(SoftCurrency))

RECORD(VaultNotProcessedCurrencyEntryData, Record,
    FIELD(SpentAmount),
    FIELD(GainedAmount))

RECORD(VaultNotProcessedCurrenciesData, Record,
    FIELD(SoftCurrency),
    FIELD(PremiumCurrency),
    FIELD(Heroes),
    FIELD(Champions))

RECORD(VaultData, Record,
    FIELD(StoredVaultInterest),
    FIELD(LastShownVaultProgress),
    FIELD(LastShownVaultCurrencyBarProgress),
    FIELD(NotProcessedCurrenciesData),
    FIELD(HasRedirectedUserToVault))

}
