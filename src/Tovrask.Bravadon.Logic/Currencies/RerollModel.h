#pragma once

#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// The price of a reroll. It doubles with each paid reroll. The first reroll may be free.
class RerollModel
{
public:
    // `rerolls` is the number of rerolls that the player has already made, for example before a restart of the game.
    // The price continues from there.
    RerollModel(
        IBanker& banker, const Config::CurrencyCatalogEntry* currency, int price, bool isFirstFree, int rerolls = 0);

    static bool HasFreeReRoll(const Data::PlayerUserData& player); // The premium pass has one free reroll in a draft.

    int GetReRollPrice() const { return isFree ? 0 : price; }
    Price GetReRollPriceData() const { return {currency, GetReRollPrice()}; }
    std::string GetReRollFreeText() const;
    bool CanReroll() const;
    bool TryReRoll(); // Pays the price. Returns false if the player cannot pay.

private:
    void IncreasePrice();

    IBanker& banker;
    const Config::CurrencyCatalogEntry* currency;
    int price;
    bool isFree;
};

}
