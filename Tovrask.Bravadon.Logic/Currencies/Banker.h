#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Logic
{
class UserContext;

enum class CurrencyChangeOperation
{
    Add,
    Subtract,
};

// Everything that the current player earns or pays goes through here. The player is not saved.
class Banker
{
public:
    explicit Banker(const UserContext& user) : user(user) {}

    Event<CurrencyChangeOperation, Data::CurrencyData> OnCurrencyChange; // After the balance.

    bool HasEnoughCurrency(const Data::CurrencyData& price) const;
    bool TryTakeCurrency(const Data::CurrencyData& price); // All of it or nothing.
    void GiveCurrency(const Data::CurrencyData& currency);

private:
    void ChangeBalance(CurrencyChangeOperation operation, const Data::CurrencyData& currency);

    const UserContext& user;
};
}
