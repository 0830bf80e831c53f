#pragma once

#include "Tovrask.Bravadon.Localization/TmpExtensions.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct CountryFlagsConfig;
}

namespace Tovrask::Bravadon::Logic
{

struct CountryFlagParametersData
{
    std::string_view Nickname;
    std::string_view FlagToCheck;
    bool ShowNoFlagSprite = false; // where the flag may not be shown
    std::string_view Style = Localization::TmpStyle::Sprite;
};

// Flags in marked-up texts, as one player may see them. Codes come from other people: an unknown one never enters a
// text.
class CountryFlagHelper
{
public:
    CountryFlagHelper(const BackendConfigs::CountryFlagsConfig& config, std::string playerSelectedFlag,
        std::string playerOverrideCountryCode)
        : PlayerSelectedFlag(std::move(playerSelectedFlag)),
          PlayerOverrideCountryCode(std::move(playerOverrideCountryCode)),
          config(config)
    {
    }

    const std::string PlayerSelectedFlag;
    const std::string PlayerOverrideCountryCode; // Where the player lives. Empty: unknown.

    // The flag comes before the name, unless it may not be shown.
    std::string TryGetNicknameWithFlag(const CountryFlagParametersData& parameters) const;
    std::string TryGetNicknameWithFlag(std::string_view nickname, std::string_view flag) const
    {
        return TryGetNicknameWithFlag({.Nickname = nickname, .FlagToCheck = flag});
    }
    std::string GetFlagIconProcessedText(std::string_view flag) const;
    static std::string GetCountryFlagWithCountryName(std::string_view countryCode); // whoever looks at it

    // What some countries hide depends on both the chosen flag and the real country.
    bool IsFlagAllowed(std::string_view flag) const;
    const BackendConfigs::CountryFlagsConfig& Config() const { return config; }

private:
    bool IsShown(std::string_view flag) const;

    const BackendConfigs::CountryFlagsConfig& config;
};

}
