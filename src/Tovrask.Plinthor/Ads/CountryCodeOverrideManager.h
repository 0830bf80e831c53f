#pragma once

#include "Base/Event.h"

#include <string>

namespace Tovrask::Plinthor
{

class BackendConfigurationManager;

// Where the player lives: the country that they chose on the device, else one that the backend names.
class CountryCodeOverrideManager
{
public:
    explicit CountryCodeOverrideManager(BackendConfigurationManager& backendConfiguration);

    bool ShouldShowCountrySelector() const;
    std::string CountryCode() const; // Empty when nobody knows.
    void SetCountryCode(const std::string& code);

private:
    std::string backendCountryCode;
    Subscription configurationChanged;
};

}
