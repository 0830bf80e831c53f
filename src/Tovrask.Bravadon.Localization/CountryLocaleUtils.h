#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::Bravadon::Localization
{

// ISO 3166 codes. Players and guilds that the game generates get their flags by position in this list. So each change
// of the list gives many of them another flag.
struct CountryCodes
{
    static constexpr std::string_view Countries[] = {"AD", "AE", "AF", "AG", "AL", "AM", "AO", "AR", "AT", "AU", "AZ",
        "BA", "BB", "BD", "BE", "BF", "BG", "BH", "BI", "BJ", "BN", "BO", "BR", "BS", "BT", "BW", "BY", "BZ", "CA",
        "CD", "CF", "CG", "CH", "CI", "CL", "CM", "CN", "CO", "CR", "CU", "CV", "CY", "CZ", "DE", "DJ", "DK", "DM",
        "DO", "DZ", "EC", "EE", "EG", "ER", "ES", "ET", "FI", "FJ", "FM", "FR", "GA", "GB", "GD", "GE", "GH", "GM",
        "GN", "GQ", "GR", "GT", "GW", "GY", "HN", "HR", "HT", "HU", "ID", "IE", "IL", "IN", "IQ", "IR", "IS", "IT",
        "JM", "JO", "JP", "KE", "KG", "KH", "KI", "KM", "KN", "KP", "KR", "KW", "KZ", "LA", "LB", "LC", "LI", "LK",
        "LR", "LS", "LT", "LU", "LV", "LY", "MA", "MC", "MD", "ME", "MG", "MH", "MK", "ML", "MM", "MN", "MR", "MT",
        "MU", "MV", "MW", "MX", "MY", "MZ", "NA", "NE", "NG", "NI", "NL", "NO", "NP", "NR", "NZ", "OM", "PA", "PE",
        "PG", "PH", "PK", "PL", "PS", "PT", "PW", "PY", "QA", "RO", "RS", "RU", "RW", "SA", "SB", "SC", "SD", "SE",
        "SG", "SI", "SK", "SL", "SM", "SN", "SO", "SR", "SS", "ST", "SV", "SY", "SZ", "TD", "TG", "TH", "TJ", "TL",
        "TM", "TN", "TO", "TR", "TT", "TV", "TZ", "UA", "UG", "US", "UY", "UZ", "VA", "VC", "VE", "VN", "VU", "WS",
        "YE", "ZA", "ZM", "ZW", "TW", "MO", "HK"};
};

// The names of countries in the player's language.
struct CountryLocaleUtils
{
    static bool IsCountryCodeValid(std::string_view countryCode); // in capital or small letters

    // Returns the text with the key "country.plain.DE" for "DE", and the default name for an invalid code.
    static std::string GetCountryNameFromCode(std::string_view countryCode);
    static std::string GetDefaultCountryName();
    static std::string_view GetDefaultCountryShortName() { return "NF"; }

    // If sortByName is false, the order is that of CountryCodes.
    static std::vector<std::string> GetCountriesArray(bool sortByName);

    static std::string_view TryGetCountryCode(std::string_view countryName); // empty if no country has this name
};

}
