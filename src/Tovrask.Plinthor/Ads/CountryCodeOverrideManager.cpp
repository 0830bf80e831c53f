#include "Tovrask.Plinthor/Ads/CountryCodeOverrideManager.h"

#include "Base/Unicode.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"

namespace Tovrask::Plinthor
{

namespace Plugin = Nimbrel::CountryCodeOverridePlugin;

CountryCodeOverrideManager::CountryCodeOverrideManager(BackendConfigurationManager& backendConfiguration)
{
    configurationSubscription = backendConfiguration.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        [this](const CommonBackendConfiguration& configuration)
        { backendCountryCode = configuration.Ud ? configuration.Ud->CountryCode : ""; });
}

bool CountryCodeOverrideManager::ShouldShowCountrySelector() const { return Plugin::ShouldShowCountrySelector(); }

std::string CountryCodeOverrideManager::CountryCode() const
{
    const std::string chosen = Plugin::OverriddenCountryCode();
    return IsBlank(chosen) ? backendCountryCode : chosen;
}

void CountryCodeOverrideManager::SetCountryCode(const std::string& code)
{
    if (code != Plugin::OverriddenCountryCode())
        Plugin::SetOverriddenCountryCode(code);
}

}
