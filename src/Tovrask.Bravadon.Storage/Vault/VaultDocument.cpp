/*
 * Ties the fields of the vault records to the short keys they are stored under, so a field can be
 * renamed in C++, but documents saved earlier no longer match once its key changes.
 */
#include "Tovrask.Bravadon.Storage/Vault/VaultDocument.h"

#include "Tovrask.Bravadon.Data/Vault/VaultData.h"

namespace Tovrask::Bravadon::Storage
{

// Keys belong to one record: SoftCurrency is "sCS" here but "sC" in
// VaultNotProcessedCurrenciesDocument, and PremiumCurrency is "pCS" here but "hC" there.
RECORD(VaultInterestDocument, Record,
    FIELD(HeroDuplicates, "hDS"),
    FIELD(ChampionDuplicates, "cDS"),
    FIELD(PremiumCurrency, "pCS"),
    FIELD(SoftCurrency, "sCS"))

RECORD(VaultNotProcessedCurrencyEntryDocument, Record,
    FIELD(SpentAmount, "sA"),
    FIELD(GainedAmount, "gA"))

RECORD(VaultNotProcessedCurrenciesDocument, Record,
    FIELD(SoftCurrency, "sC"),
    FIELD(PremiumCurrency, "hC"),
    FIELD(Heroes, "hs"),
    FIELD(Champions, "cs"))

RECORD(VaultTransactionDocument, Record,
    FIELD(CurrencyId, "cId"),
    FIELD(Amount, "a"),
    FIELD(Operation, "o"))

RECORD(VaultDocument, Record,
    FIELD(StoredVaultInterest, "sVID"),
    FIELD(LastShownVaultProgress, "lSVP"),
    FIELD(LastShownVaultCurrencyBarProgress, "lSVCBP"),
    FIELD(NotProcessedCurrenciesData, "nPC"),
    FIELD(HasRedirectedUserToVault, "hRUtV"),
    FIELD(TransactionQueue, "tQ"))

}
