#pragma once

#include "Tovrask.Bravadon.Data/Profile/CountryFlagData.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

#include <vector>

namespace Tovrask::Bravadon::Logic
{

// The flags that the player can choose from: first "no flag", the current flag and the popular flags, then all flags
// sorted by name.
class FlagSelectionStateModel
{
public:
    using Entries = std::vector<Data::ICountryScrollerData>;

    FlagSelectionStateModel(
        const CountryFlagHelper& flags, std::string noFlagName, const std::string& preselectedCountryCode);

    const Entries& GetAllowedCountriesList() const { return countries; }
    Entries GetListWithMatchingCountries(std::string_view inputText) const; // contains each country only once
    const std::string& GetSelectedCountryName() const { return selectedName; }
    static std::string TryGetNewShortCode(std::string_view countryName); // Returns "NF" if no country has this name.

private:
    Entries countries;
    std::string selectedName;
};

}
