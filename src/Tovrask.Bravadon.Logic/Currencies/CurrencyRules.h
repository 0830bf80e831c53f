#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct CurrenciesCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

int GetCurrencyBalance(const Data::PlayerUserData& player, std::string_view currencyId); // Throws for an unknown id.
int GetPrestigePoints(const Data::PlayerUserData& player, const Config::Catalogs& catalogs);

// Gives the player the currencies that are missing, with their starting balance.
void AddMissingCurrencies(Data::PlayerUserData& player, const Config::CurrenciesCatalog& catalog);

}
