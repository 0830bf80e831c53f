#include "Tovrask.Bravadon.Logic/Settings/SettingsLegalModel.h"

#include "Base/Url.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Logic
{

using Localization::CountryLocaleUtils;

namespace
{

constexpr std::string_view SupportedLanguageCodes[] = {"en", "de", "fr", "es", "pt", "it"};

}

std::vector<Data::ICountryScrollerData> CountryScrollerModel::GetSortedCountriesArray()
{
    std::vector<Data::ICountryScrollerData> countries;
    for (std::string& name : CountryLocaleUtils::GetCountriesArray(/*sortByName=*/true))
        countries.push_back(Data::CountryFlagData{.CountryName = std::move(name)});
    return countries;
}

bool CountryScrollerModel::HasSelectedCountry() const
{
    return CountryLocaleUtils::IsCountryCodeValid(manager.CountryCode());
}

std::string CountryScrollerModel::GetSelectedCountryName() const
{
    const std::string code = manager.CountryCode();
    return CountryLocaleUtils::IsCountryCodeValid(code)
               ? CountryLocaleUtils::GetCountryNameFromCode(code)
               : CountryLocaleUtils::GetDefaultCountryName();
}

void CountryScrollerModel::SetOverridenCountryCode(std::string_view countryName)
{
    const std::string code(CountryLocaleUtils::TryGetCountryCode(countryName));
    if (code.empty()) // There is no country with this name.
        return;

    const std::string oldCode = manager.CountryCode();
    manager.SetCountryCode(code);
    OnCountryChanged.Raise(oldCode, code);
}

SettingsLegalModel::SettingsLegalModel(ManagerFactory& managers)
    : CountryScrollerModel(managers.CountryCodeOverrideManager),
      managers(managers),
      initialCountryName(CountryScrollerModel.GetSelectedCountryName())
{
}

std::string SettingsLegalModel::GetEulaUrl(std::string_view language)
{
    return Native::ApplicationInfo::ServerBaseUrl() + "/eula?lc=" + EncodeUrl(language);
}

std::string SettingsLegalModel::GetPrivacyUrl(std::string_view language)
{
    const bool isSupported = std::ranges::count(SupportedLanguageCodes, language) > 0;
    return Native::ApplicationInfo::ServerBaseUrl() + "/eea/" + std::string(isSupported ? language : "en");
}

bool SettingsLegalModel::IsCompliancePreferenceCollectionRequired() const
{
    return managers.ComplianceModel.IsPreferenceCollectionReady();
}

bool SettingsLegalModel::ShouldShowCountrySelector() const
{
    return managers.CountryCodeOverrideManager.ShouldShowCountrySelector();
}

}
