#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{
class IBanker;

// The price of drawing once more. It doubles each time; the first one may be free.
class RerollModel
{
public:
    RerollModel(IBanker& banker, const Config::CurrencyCatalogEntry* currency, int price, bool isFirstFree)
        : banker(banker), currency(currency), price(price), isFree(isFirstFree)
    {
    }

    int GetReRollPrice() const { return isFree ? 0 : price; }
    std::string GetReRollFreeText() const;
    bool CanReroll() const;
    bool TryReRoll(); // Pays. False when the player cannot.

private:
    IBanker& banker;
    const Config::CurrencyCatalogEntry* currency;
    int price;
    bool isFree;
};
}
