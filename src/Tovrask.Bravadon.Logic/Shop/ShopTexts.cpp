#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

const Config::TokenCurrencyCreative& GetCurrentTokenCreative(const ApplicationContext& application)
{
    const auto& creatives = application.Catalogs.CurrenciesCatalog->tokensEntry->tokenCreatives;
    if (const auto cycle = GetTokenCycle(application))
    {
        const auto found = std::ranges::find(creatives, cycle->TokenCreativeId, &Config::TokenCurrencyCreative::id);
        if (found != creatives.end())
            return *found;
    }
    return At(creatives, 0); // There is no cycle, or this version does not have its pictures.
}

std::string GetSpriteText(const Config::CurrencyCatalogEntry& currency, const ApplicationContext& application)
{
    return &currency == application.Catalogs.CurrenciesCatalog->tokensEntry
               ? currency.GetFormattedCreativeName(GetCurrentTokenCreative(application).id)
               : currency.FormattedSpriteText();
}

std::string GetOfferPriceText(const Data::CurrencyData& offerPrice, const ApplicationContext& application)
{
    if (offerPrice.Amount == 0)
        return Localizer::Instance().GetText("free_caps");

    const std::string amount = std::to_string(offerPrice.Amount);
    return offerPrice.Entry ? amount + " " + GetSpriteText(*offerPrice.Entry, application) : amount;
}

std::string GetOfferPriceText(const Data::DailyDealData& deal, const ApplicationContext& application)
{
    return deal.Purchased ? Localizer::Instance().GetText("iap.purchased_text")
                          : GetOfferPriceText(*deal.Price, application);
}

std::string GetFormattedRewardAmount(int amount)
{
    // Languages that do not group digits with a comma usually write four digits without a separator.
    const Culture& culture = Culture::Current();
    const bool hasSeparator = amount >= 10'000 || culture.groupSeparator == ",";
    return FormatAll(culture, hasSeparator ? "{0:N0}" : "{0}", {amount});
}

std::string GetFormattedRewardAmount(const Data::CurrencyData& reward, const ApplicationContext& application)
{
    return GetFormattedRewardAmount(reward.Amount) + " " + GetSpriteText(Need(reward.Entry), application);
}

}
