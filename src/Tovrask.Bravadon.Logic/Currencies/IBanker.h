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

// What was asked for, also where a limit let less in.
struct CurrencyChange
{
    CurrencyChangeOperation Operation;
    const Data::CurrencyData& Currency;
    std::optional<Data::RewardSource> Source; // Only of rewards that analytics tell apart.
};

// May name several currencies. All are paid, or none.
struct Price
{
    std::vector<Ref<Data::CurrencyData>> Prices;

    Price(std::vector<Ref<Data::CurrencyData>> prices) : Prices(std::move(prices)) {}
    Price(const Config::CurrencyCatalogEntry* currency, int amount) : Prices{New<Data::CurrencyData>(currency, amount)}
    {
    }
};

// What the player pays and earns goes through here.
class IBanker
{
public:
    virtual ~IBanker() = default;

    virtual bool HasEnoughCurrency(const Price& price) const = 0;
    virtual bool TryTakeCurrency(const Price& price) = 0; // False changes nothing.
    virtual void GiveCurrency(const Data::CurrencyData& currency) = 0;
    virtual void GiveCurrencyAndSendGcEvent(const Data::CurrencyData& currency, Data::RewardSource source) = 0;

    // Nobody is told of these.
    virtual void TakeAllCurrency(std::string_view currencyId) = 0;
    virtual void SetCurrencyLimit(const std::string& currencyId, int limit) = 0; // Takes what is above it.
};

}
