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
    const auto need = [](const char* name, const std::string& value)
    {
        if (value.empty())
            throw Base::FormatException("The build settings have no value for " + std::string(name) + ".");
    };
    need("storageKey", settings->storageKey);
    need("storageVector", settings->storageVector);
    need("requestSalt", settings->requestSalt);
    need("socialSalt", settings->socialSalt);
    need("applicationId", settings->applicationId);
    need("version", settings->version);
    need("storeGroup", settings->storeGroup);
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
