#pragma once

#include <string>
#include <variant>

namespace Tovrask::Bravadon::Data
{

struct CountryFlagData
{
    std::string CountryShortCode; // "NF" for no flag.
    std::string ProcessedFlagText;
    std::string CountryName;
};

// The separator between the preferred countries and the list of all countries.
struct FlagScrollerSeparatorData
{
};

using ICountryScrollerData = std::variant<CountryFlagData, FlagScrollerSeparatorData>;

}
