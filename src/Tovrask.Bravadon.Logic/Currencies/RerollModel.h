#pragma once

#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// The price of drawing once more. It doubles each time; the first one may be free.
class RerollModel
{
public:
    // It goes on after so many re-rolls, which were made before the game was closed.
    RerollModel(
        IBanker& banker, const Config::CurrencyCatalogEntry* currency, int price, bool isFirstFree, int rerolls = 0);

    static bool HasFreeReRoll(const Data::PlayerUserData& player); // In a draft, the premium pass gives the first one.

    int GetReRollPrice() const { return isFree ? 0 : price; }
    Price GetReRollPriceData() const { return {currency, GetReRollPrice()}; }
    std::string GetReRollFreeText() const;
    bool CanReroll() const;
    bool TryReRoll(); // Pays. False when the player cannot.

private:
    void IncreasePrice();

    IBanker& banker;
    const Config::CurrencyCatalogEntry* currency;
    int price;
    bool isFree;
};

}
