#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Profile/CountryFlagData.h"

namespace Tovrask::Plinthor
{
class CountryCodeOverrideManager;
}

namespace Tovrask::Bravadon::Logic
{

struct ManagerFactory;

// Lets players choose the country where they live, which decides which laws apply to them.
class CountryScrollerModel
{
public:
    explicit CountryScrollerModel(Plinthor::CountryCodeOverrideManager& manager) : manager(manager) {}

    Event<std::string, std::string> OnCountryChanged; // with the old and the new code

    static std::vector<Data::ICountryScrollerData> GetSortedCountriesArray(); // without flags
    bool HasSelectedCountry() const;
    std::string GetSelectedCountryName() const;                 // "International" if no country is selected
    void SetOverridenCountryCode(std::string_view countryName); // An unknown country name is ignored.

private:
    Plinthor::CountryCodeOverrideManager& manager;
};

class SettingsLegalModel
{
public:
    explicit SettingsLegalModel(ManagerFactory& managers);

    Logic::CountryScrollerModel CountryScrollerModel;

    // Pages of the game's server.
    static std::string GetEulaUrl(std::string_view language);
    static std::string GetPrivacyUrl(std::string_view language); // for the European Economic Area

    bool IsCompliancePreferenceCollectionRequired() const;
    bool ShouldShowCountrySelector() const;
    bool HasCountryChanged() const { return CountryScrollerModel.GetSelectedCountryName() != initialCountryName; }

private:
    const ManagerFactory& managers;
    const std::string initialCountryName;
};

}
