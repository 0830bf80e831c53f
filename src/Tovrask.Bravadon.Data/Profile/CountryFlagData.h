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

// Between preferred countries and the whole list.
struct FlagScrollerSeparatorData
{
};

using ICountryScrollerData = std::variant<CountryFlagData, FlagScrollerSeparatorData>;

}
