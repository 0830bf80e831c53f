#pragma once

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

// Changes balances without informing analytics or the vault.
namespace Tovrask::Bravadon::Controllers
{

inline void SetBalance(const Logic::UserContext& user, const Config::CurrencyCatalogEntry& currency, int amount)
{
    Logic::Banker banker(user);
    banker.TakeAllCurrency(currency.id);
    banker.GiveCurrency({&currency, amount});
}

}
