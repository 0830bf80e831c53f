#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Logic
{

int GetCurrencyBalance(const Data::PlayerUserData& player, std::string_view currencyId)
{
    const auto* currency = player.Currencies.TryGet(currencyId);
    if (!currency)
        throw ArgumentException("Unable to find balance for currency: " + std::string(currencyId), "currencyId");

    return (*currency)->Balance;
}

int GetPrestigePoints(const Data::PlayerUserData& player, const Config::Catalogs& catalogs)
{
    return GetCurrencyBalance(player, Need(Need(catalogs.CurrenciesCatalog).prestigePointsEntry).id);
}

void AddMissingCurrencies(Data::PlayerUserData& player, const Config::CurrenciesCatalog& catalog)
{
    for (const Config::CurrencyCatalogEntry* currency : catalog.entries)
        if (!player.Currencies.Contains(currency->id))
            player.Currencies[currency->id] = New<Data::CurrencyValueData>(
                currency->startingBalance, currency->startingBalance, /*cumulativeDebit=*/0);
}

}
