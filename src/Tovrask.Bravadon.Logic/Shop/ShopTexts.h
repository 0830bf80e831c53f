#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
struct TokenCurrencyCreative;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct DailyDealData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Returns the pictures and views of the tokens in the current cycle of the token shop. Outside a cycle, or if this
// version lacks the cycle's pictures, returns the first entry of the catalog's tokenCreatives.
const Config::TokenCurrencyCreative& GetCurrentTokenCreative(const ApplicationContext& application);
std::string GetSpriteText(const Config::CurrencyCatalogEntry& currency, const ApplicationContext& application);

// Returns "1500" with the currency's icon, "FREE" if the price is 0, or "Sold out" for a deal that was already bought.
std::string GetOfferPriceText(const Data::CurrencyData& offerPrice, const ApplicationContext& application);
std::string GetOfferPriceText(const Data::DailyDealData& deal, const ApplicationContext& application);

std::string GetFormattedRewardAmount(int amount); // "1,500"; in French "1500" and "15 000"
std::string GetFormattedRewardAmount(
    const Data::CurrencyData& reward, const ApplicationContext& application); // the amount and the currency's icon

}
