#pragma once

#include "Base/Record.h"

namespace Host
{

// What differs between builds. The build takes the values from a settings file and puts them beside the program.
struct BuildSettings : Base::Record
{
    static constexpr std::string_view FileName = "settings.json";

    // Secrets: they belong into no log, no error message and no report. The first two encrypt the saved player, and
    // whoever changes them loses all saves. The salts sign requests, and their servers know them, too.
    std::string storageKey;
    std::string storageVector;
    std::string requestSalt;
    std::string socialSalt;

    std::string serverAddress; // Empty: the game brings its own server along.
    std::string newsAddress;
    std::string newsStagingAddress; // These two are for developers.
    std::string newsDevelopmentAddress;
    std::string privacyAddress;       // For as long as the backend names none.
    std::string rewardChancesAddress; // The language's code is appended.
    std::string supportEmail;

    std::string applicationId;
    std::string version;
    std::string storeGroup; // as the platform calls it: "googleplay", "amazon"

    bool hasDeveloperTools = false; // Without it, the game refuses --developer and the cheats that come with it.
    RECORD_TYPE

    // Throws when a value is missing that the game cannot do without. The message never tells a secret.
    static Base::Ref<BuildSettings> FromJson(std::string_view text);

    static const BuildSettings& Current(); // Throws until it was set.
    static void SetCurrent(Base::Ref<BuildSettings> settings);
};

}
