#include "Tovrask.Bravadon.Logic/Profile/FlagSelectionStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/Texts/SearchedTexts.h"

#include <map>
#include <set>

namespace Tovrask::Bravadon::Logic
{

using Localization::CountryLocaleUtils;

FlagSelectionStateModel::FlagSelectionStateModel(
    const CountryFlagHelper& flags, std::string noFlagName, const std::string& preselectedCountryCode)
{
    const auto add = [&](std::string_view code, std::string name)
    {
        if (!flags.IsFlagAllowed(code))
            return;
        countries.push_back(Data::CountryFlagData{std::string(code),
            Localization::TmpExtensions::GetTextWithStyle(Localization::TmpStyle::Sprite, code), std::move(name)});
    };
    const std::string& preselected = preselectedCountryCode.empty() ? flags.PlayerSelectedFlag : preselectedCountryCode;
    const bool hasFlag = CountryLocaleUtils::IsCountryCodeValid(preselected);
    selectedName = hasFlag ? CountryLocaleUtils::GetCountryNameFromCode(preselected) : noFlagName;

    add(CountryLocaleUtils::GetDefaultCountryShortName(), std::move(noFlagName));
    if (hasFlag)
        add(preselected, selectedName);
    for (const std::string& code : flags.Config().TopSortedFlags)
    {
        if (code != preselected && CountryLocaleUtils::IsCountryCodeValid(code))
            add(code, CountryLocaleUtils::GetCountryNameFromCode(code));
    }
    countries.push_back(Data::FlagScrollerSeparatorData{});

    std::map<std::string, std::string_view> codesByName;
    for (const std::string_view code : Localization::CountryCodes::Countries)
        codesByName.emplace(CountryLocaleUtils::GetCountryNameFromCode(code), code);
    for (const std::string& name : CountryLocaleUtils::GetCountriesArray(true))
        add(codesByName.at(name), name);
}

FlagSelectionStateModel::Entries FlagSelectionStateModel::GetListWithMatchingCountries(std::string_view inputText) const
{
    std::set<std::string> listed; // The chosen and the popular countries are in `countries` twice.
    Entries matches;
    for (const Data::ICountryScrollerData& entry : countries)
    {
        const auto* country = std::get_if<Data::CountryFlagData>(&entry);
        if (!country || !ContainsInAnyCase(country->CountryName, inputText))
            continue;

        const bool isNew = listed.insert(country->CountryShortCode).second;
        if (isNew)
            matches.push_back(entry);
    }
    return matches;
}

std::string FlagSelectionStateModel::TryGetNewShortCode(std::string_view countryName)
{
    const std::string_view code = CountryLocaleUtils::TryGetCountryCode(countryName);
    return std::string(code.empty() ? CountryLocaleUtils::GetDefaultCountryShortName() : code);
}

}
