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
    bool ShowNoFlagSprite = false; // If true, a missing or banned flag is replaced by the sprite for "no flag".
    std::string_view Style = Localization::TmpStyle::Sprite;
};

// Puts country flags into texts with markup. Most functions only show flags that the current player may see. Country
// codes come from other people, so unknown codes are never put into a text.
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
    const std::string PlayerOverrideCountryCode; // the country where the player lives; empty if unknown

    // Puts the flag before the name, if the flag may be shown.
    std::string TryGetNicknameWithFlag(const CountryFlagParametersData& parameters) const;
    std::string TryGetNicknameWithFlag(std::string_view nickname, std::string_view flag) const
    {
        return TryGetNicknameWithFlag({.Nickname = nickname, .FlagToCheck = flag});
    }
    std::string GetFlagIconProcessedText(std::string_view flag) const;
    // Also shows flags that the current player may not see.
    static std::string GetCountryFlagWithCountryName(std::string_view countryCode);

    // Some countries hide certain flags. This applies to players who chose the country's flag, and to players who live
    // there.
    bool IsFlagAllowed(std::string_view flag) const;
    const BackendConfigs::CountryFlagsConfig& Config() const { return config; }

private:
    bool IsShown(std::string_view flag) const;

    const BackendConfigs::CountryFlagsConfig& config;
};

}
