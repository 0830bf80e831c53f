#pragma once

#include "Tovrask.Bravadon.Data/Profile/CountryFlagData.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

#include <vector>

namespace Tovrask::Bravadon::Logic
{

// The flags to choose from: none, the present one and the popular ones, then all by their names.
class FlagSelectionStateModel
{
public:
    using Entries = std::vector<Data::ICountryScrollerData>;

    FlagSelectionStateModel(
        const CountryFlagHelper& flags, std::string noFlagName, const std::string& preselectedCountryCode);

    const Entries& GetAllowedCountriesList() const { return countries; }
    Entries GetListWithMatchingCountries(std::string_view inputText) const; // each once
    const std::string& GetSelectedCountryName() const { return selectedName; }
    static std::string TryGetNewShortCode(std::string_view countryName); // "NF" for what is no country

private:
    Entries countries;
    std::string selectedName;
};

}
