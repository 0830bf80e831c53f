#pragma once

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Data
{
enum class RewardSource;
}

namespace Tovrask::Bravadon::Logic
{

enum class CurrencyChangeOperation
{
    Add,
    Subtract,
};

// The requested change. If a limit allowed less, Currency still contains the requested amount.
struct CurrencyChange
{
    CurrencyChangeOperation Operation;
    const Data::CurrencyData& Currency;
    std::optional<Data::RewardSource> Source; // if this is set, analytics reports the change
};

// A price in one or more currencies. Either all of them are paid, or none.
struct Price
{
    std::vector<Ref<Data::CurrencyData>> Prices;

    Price(std::vector<Ref<Data::CurrencyData>> prices) : Prices(std::move(prices)) {}
    Price(const Config::CurrencyCatalogEntry* currency, int amount) : Prices{New<Data::CurrencyData>(currency, amount)}
    {
    }
};

// The player pays and earns currencies through a banker.
class IBanker
{
public:
    virtual ~IBanker() = default;

    virtual bool HasEnoughCurrency(const Price& price) const = 0;
    virtual bool TryTakeCurrency(const Price& price) = 0; // If it returns false, nothing has changed.
    virtual void GiveCurrency(const Data::CurrencyData& currency) = 0;
    virtual void GiveCurrencyAndSendGcEvent(const Data::CurrencyData& currency, Data::RewardSource source) = 0;

    // The following functions raise no events and do not count for quests.
    virtual void TakeAllCurrency(std::string_view currencyId) = 0;
    virtual void SetCurrencyLimit(const std::string& currencyId, int limit) = 0; // removes what is above the limit
};

}
