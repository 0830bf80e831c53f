#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

// An amount of one currency: the unit of prices and rewards.
struct CurrencyData : Record
{
    const Config::CurrencyCatalogEntry* Entry = nullptr;
    int Amount = 0;
    int AmountToShow = 0; // a second number that screens show, such as the new balance
    RECORD_TYPE

    CurrencyData() = default;
    CurrencyData(const Config::CurrencyCatalogEntry* entry, int amount) : Entry(entry), Amount(amount) {}

    const std::string& Id() const;
};

// What the player holds of one currency.
struct CurrencyValueData : Record
{
    int Balance = 0;
    int CumulativeCredit = 0;
    int CumulativeDebit = 0;
    RECORD_TYPE

    CurrencyValueData() = default;
    CurrencyValueData(int balance, int cumulativeCredit, int cumulativeDebit);

    void SetBalance(int balance) { Balance = balance; }
    void Take(int amount); // Also adds the amount to CumulativeDebit. Does not check the balance.

    // The lifetime totals stop at the largest int.
    void AddCumulativeCredit(int credit);
    void AddCumulativeDebit(int debit);
};

}
