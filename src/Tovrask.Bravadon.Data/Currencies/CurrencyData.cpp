#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Data
{

namespace
{

int SumWithinLimits(int64_t a, int64_t b) { return static_cast<int>(std::clamp<int64_t>(a + b, INT32_MIN, INT32_MAX)); }

}

RECORD(CurrencyData, Record,
    FIELD(Entry),
    FIELD(Amount),
    FIELD(AmountToShow))

RECORD(CurrencyValueData, Record,
    FIELD(Balance),
    FIELD(CumulativeCredit),
    FIELD(CumulativeDebit))

const std::string& CurrencyData::Id() const { return Need(Entry).id; }

CurrencyValueData::CurrencyValueData(int balance, int cumulativeCredit, int cumulativeDebit)
    : Balance(balance), CumulativeCredit(cumulativeCredit), CumulativeDebit(cumulativeDebit)
{
}

void CurrencyValueData::Take(int amount)
{
    AddCumulativeDebit(amount);
    SetBalance(Balance - amount);
}

void CurrencyValueData::AddCumulativeCredit(int credit)
{
    CumulativeCredit = SumWithinLimits(CumulativeCredit, credit);
}

void CurrencyValueData::AddCumulativeDebit(int debit) { CumulativeDebit = SumWithinLimits(CumulativeDebit, debit); }

}
