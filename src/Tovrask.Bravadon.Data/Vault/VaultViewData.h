#pragma once

#include <string>

namespace Tovrask::Bravadon::Data
{

// One of the four counters of the vault.
struct VaultEntryViewData
{
    int MaxCurrencyAmount = 0;
    int CurrentCurrencyAmount = 0; // before the change
    int CurrencyAmountChange = 0;
    std::string LocalizedTooltipText{};

    int NewAmount() const { return CurrentCurrencyAmount + CurrencyAmountChange; }
    bool HasChanged() const { return CurrencyAmountChange >= 1 && CurrentCurrencyAmount < MaxCurrencyAmount; }
};

struct VaultUnpaidInterestViewData
{
    VaultEntryViewData SoftCurrencyViewData;
    VaultEntryViewData PremiumCurrencyViewData;
    VaultEntryViewData HeroDuplicatesViewData;
    VaultEntryViewData ChampionDuplicatesViewData;
};

}
