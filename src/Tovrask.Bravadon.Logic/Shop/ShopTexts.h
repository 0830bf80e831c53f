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

// Outside a cycle, and in one whose look this version does not know, tokens have their first look.
const Config::TokenCurrencyCreative& GetCurrentTokenCreative(const ApplicationContext& application);
std::string GetSpriteText(const Config::CurrencyCatalogEntry& currency, const ApplicationContext& application);

// "1500" and the currency's icon; "FREE" for nothing; "Sold out" for a deal that was bought.
std::string GetOfferPriceText(const Data::CurrencyData& offerPrice, const ApplicationContext& application);
std::string GetOfferPriceText(const Data::DailyDealData& deal, const ApplicationContext& application);

std::string GetFormattedRewardAmount(int amount); // "1,500"; in French "1500" and "15 000"
std::string GetFormattedRewardAmount(
    const Data::CurrencyData& reward, const ApplicationContext& application); // and icon

}
