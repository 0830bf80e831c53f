#pragma once

#include "Base/Event.h"

#include <string>

namespace Tovrask::Plinthor
{

class BackendConfigurationManager;

// The player's country. If the player has not chosen one on the device, the backend's value is used.
class CountryCodeOverrideManager
{
public:
    explicit CountryCodeOverrideManager(BackendConfigurationManager& backendConfiguration);

    bool ShouldShowCountrySelector() const;
    std::string CountryCode() const; // empty if unknown
    void SetCountryCode(const std::string& code);

private:
    std::string backendCountryCode;
    Subscription configurationSubscription;
};

}
