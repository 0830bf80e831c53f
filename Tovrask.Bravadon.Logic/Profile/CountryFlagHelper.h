#pragma once

#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlags.h"

namespace Tovrask::Bravadon::Logic
{

// Flags in marked-up texts, as one player may see them. Codes come from other people: an unknown one never enters a
// text.
class CountryFlagHelper
{
public:
    CountryFlagHelper(const BackendConfigs::CountryFlagsConfig& config, std::string playerSelectedFlag,
        std::string playerLegalCountry)
        : config(config),
          playerSelectedFlag(std::move(playerSelectedFlag)),
          playerLegalCountry(std::move(playerLegalCountry))
    {
    }

    std::string TryGetNicknameWithFlag(std::string_view nickname, std::string_view flag, bool showNoFlagSprite = false,
        std::string_view style = Localization::TmpStyle::Sprite) const;
    std::string GetFlagIconProcessedText(std::string_view flag) const;
    static std::string GetCountryFlagWithCountryName(std::string_view countryCode); // whoever looks at it

    bool IsAllowed(std::string_view flag) const;
    const BackendConfigs::CountryFlagsConfig& Config() const { return config; }
    const std::string& PlayerSelectedFlag() const { return playerSelectedFlag; }

private:
    bool IsShown(std::string_view flag) const;

    const BackendConfigs::CountryFlagsConfig& config;
    const std::string playerSelectedFlag;
    const std::string playerLegalCountry;
};

}
