#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

enum class VaultTransactionType
{
    Gain,
    Spend,
};
ENUM_TYPE(VaultTransactionType)

struct VaultInterestData : Record
{
    int HeroDuplicates = 0;
    int ChampionDuplicates = 0;
    int PremiumCurrency = 0;
    int SoftCurrency = 0;
    RECORD_TYPE
};

// The amounts for which the next interest will be paid.
struct VaultNotProcessedCurrencyEntryData : Record
{
    int SpentAmount = 0;
    int GainedAmount = 0;
    RECORD_TYPE
};

struct VaultNotProcessedCurrenciesData : Record
{
    Ref<VaultNotProcessedCurrencyEntryData> SoftCurrency = New<VaultNotProcessedCurrencyEntryData>();
    Ref<VaultNotProcessedCurrencyEntryData> PremiumCurrency = New<VaultNotProcessedCurrencyEntryData>();
    Ref<VaultNotProcessedCurrencyEntryData> Heroes = New<VaultNotProcessedCurrencyEntryData>();
    Ref<VaultNotProcessedCurrencyEntryData> Champions = New<VaultNotProcessedCurrencyEntryData>();
    RECORD_TYPE
};

struct VaultData : Record
{
    Ref<VaultInterestData> StoredVaultInterest = New<VaultInterestData>();
    Ref<VaultInterestData> LastShownVaultProgress = New<VaultInterestData>();
    Ref<VaultInterestData> LastShownVaultCurrencyBarProgress = New<VaultInterestData>();
    Ref<VaultNotProcessedCurrenciesData> NotProcessedCurrenciesData = New<VaultNotProcessedCurrenciesData>();
    bool HasRedirectedUserToVault = false; // set back to false when the vault is bought
    RECORD_TYPE
};

// A mark on the vault's progress bar.
struct VaultMilestoneData
{
    float ProgressbarPosition = 0; // 0 to 1.
    int Amount = 0;
    const Config::CatalogEntry* RewardCatalogEntry = nullptr;
    bool PreviouslyUnlocked = false; // already unlocked when the player last opened the vault
    bool NewlyUnlocked = false;

    bool IsUnlocked() const { return PreviouslyUnlocked || NewlyUnlocked; }
};

}
