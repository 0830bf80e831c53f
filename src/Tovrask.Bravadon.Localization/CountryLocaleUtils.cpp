#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"

#include "Base/Unicode.h"
#include "Tovrask.Localization/Localizer.h"

#include <algorithm>

namespace Tovrask::Bravadon::Localization
{

namespace
{

std::string NameOf(std::string_view countryCode)
{
    return Localizer::Instance().GetText("country.plain." + std::string(countryCode));
}

}

bool CountryLocaleUtils::IsCountryCodeValid(std::string_view countryCode)
{
    return std::ranges::find(CountryCodes::Countries, ToUpperCase(countryCode)) != std::end(CountryCodes::Countries);
}

std::string CountryLocaleUtils::GetCountryNameFromCode(std::string_view countryCode)
{
    return IsCountryCodeValid(countryCode) ? NameOf(ToUpperCase(countryCode)) : GetDefaultCountryName();
}

std::string CountryLocaleUtils::GetDefaultCountryName()
{
    return Localizer::Instance().GetText("guilds_search.international");
}

std::vector<std::string> CountryLocaleUtils::GetCountriesArray(bool sortByName)
{
    std::vector<std::string> names;
    std::ranges::transform(CountryCodes::Countries, std::back_inserter(names), NameOf);
    if (sortByName)
        std::ranges::sort(names, Culture::Current().isBefore);
    return names;
}

std::string_view CountryLocaleUtils::TryGetCountryCode(std::string_view countryName)
{
    const auto found = std::ranges::find_if(
        CountryCodes::Countries, [&](std::string_view code) { return NameOf(code) == countryName; });
    return found == std::end(CountryCodes::Countries) ? std::string_view() : *found;
}

}
