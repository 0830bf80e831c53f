#pragma once

#include "Base/Record.h"

namespace Host
{

// The settings that differ between builds. The build copies them from a settings file into assets/ beside the program.
struct BuildSettings : Base::Record
{
    static constexpr std::string_view FileName = "settings.json";

    // Secrets: never put them into a log, an error message or a report. The first two encrypt the saved player. If they
    // change, all saved games are lost. The salts sign requests, so the servers must have the same salts.
    std::string storageKey;
    std::string storageVector;
    std::string requestSalt;
    std::string socialSalt;

    std::string serverAddress; // if empty, the game uses its own built-in server
    std::string newsAddress;
    std::string newsStagingAddress; // This address and the next one are for developers.
    std::string newsDevelopmentAddress;
    std::string privacyAddress;       // used unless the backend sends another address
    std::string rewardChancesAddress; // the language's code is appended
    std::string supportEmail;

    std::string applicationId;
    std::string version;
    std::string storeGroup; // the platform's name for the app store: "googleplay", "amazon"

    bool hasDeveloperTools = false; // if false, the game refuses --developer and the cheats that come with this option
    RECORD_TYPE

    // Throws if a required value is missing. The message never contains a secret.
    static Base::Ref<BuildSettings> FromJson(std::string_view text);

    static const BuildSettings& Current(); // throws if SetCurrent was not called before
    static void SetCurrent(Base::Ref<BuildSettings> settings);
};

}
