#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class VaultTransactionType;
}

namespace Tovrask::Bravadon::Storage
{

struct VaultInterestDocument : Record
{
    int HeroDuplicates = 0;
    int ChampionDuplicates = 0;
    int PremiumCurrency = 0;
    int SoftCurrency = 0;
    RECORD_TYPE
};

// What the next interest is paid for.
struct VaultNotProcessedCurrencyEntryDocument : Record
{
    int SpentAmount = 0;
    int GainedAmount = 0;
    RECORD_TYPE
};

struct VaultNotProcessedCurrenciesDocument : Record
{
    Ref<VaultNotProcessedCurrencyEntryDocument> SoftCurrency;
    Ref<VaultNotProcessedCurrencyEntryDocument> PremiumCurrency;
    Ref<VaultNotProcessedCurrencyEntryDocument> Heroes;
    Ref<VaultNotProcessedCurrencyEntryDocument> Champions;
    RECORD_TYPE
};

// Summed up by the upgrade.
struct VaultTransactionDocument : Record
{
    std::string CurrencyId;
    int Amount = 0;
    Data::VaultTransactionType Operation{};
    RECORD_TYPE
};

struct VaultDocument : Record
{
    Ref<VaultInterestDocument> StoredVaultInterest;
    Ref<VaultInterestDocument> LastShownVaultProgress;
    Ref<VaultInterestDocument> LastShownVaultCurrencyBarProgress;
    Ref<VaultNotProcessedCurrenciesDocument> NotProcessedCurrenciesData;
    bool HasRedirectedUserToVault = false;

    // Until 1.4.0; the upgrade reads them.
    List<Ref<VaultTransactionDocument>> TransactionQueue;
    RECORD_TYPE
};

}
