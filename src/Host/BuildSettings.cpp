#include "Host/BuildSettings.h"

#include "Base/Errors.h"
#include "Base/Json.h"

namespace Host
{

namespace
{

Base::Ref<BuildSettings> current;

}

RECORD(BuildSettings, Base::Record,
    FIELD(storageKey),
    FIELD(storageVector),
    FIELD(requestSalt),
    FIELD(socialSalt),
    FIELD(serverAddress),
    FIELD(newsAddress),
    FIELD(newsStagingAddress),
    FIELD(newsDevelopmentAddress),
    FIELD(privacyAddress),
    FIELD(rewardChancesAddress),
    FIELD(supportEmail),
    FIELD(applicationId),
    FIELD(version),
    FIELD(storeGroup),
    FIELD(hasDeveloperTools))

Base::Ref<BuildSettings> BuildSettings::FromJson(std::string_view text)
{
    auto settings = Base::ReadJson<BuildSettings>(text, {.memberNames = true, .refuseUnknown = true});
    for (const auto& [name, value] : std::initializer_list<std::pair<const char*, const std::string&>>{
             {"storageKey", settings->storageKey},
             {"storageVector", settings->storageVector},
             {"requestSalt", settings->requestSalt},
             {"socialSalt", settings->socialSalt},
             {"applicationId", settings->applicationId},
             {"version", settings->version},
             {"storeGroup", settings->storeGroup},
         })
    {
        if (value.empty())
            throw Base::FormatException("The build settings have no value for " + std::string(name) + ".");
    }
    return settings;
}

const BuildSettings& BuildSettings::Current()
{
    if (!current)
        throw Base::InvalidOperationException("The build settings are not loaded yet.");
    return *current;
}

void BuildSettings::SetCurrent(Base::Ref<BuildSettings> settings) { current = std::move(settings); }

}
