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

// The amounts for which the next interest will be paid.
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

// Only old documents contain transactions. The upgrade adds up their amounts.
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

    // Used before 1.4.0. Now only the upgrade reads this list.
    List<Ref<VaultTransactionDocument>> TransactionQueue;
    RECORD_TYPE
};

}
