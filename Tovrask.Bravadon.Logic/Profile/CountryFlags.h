#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::BackendConfigs
{
struct CountryFlagsConfig;
}

namespace Tovrask::Bravadon::Logic
{

// Whether the player may see a flag. What some countries hide depends on both the chosen flag and the real country.
bool IsFlagAllowed(const BackendConfigs::CountryFlagsConfig& config, std::string_view playerSelectedFlag,
    std::string_view playerLegalFlag, std::string_view opponentFlagCode);

struct CountryFlagParameters
{
    std::string_view Nickname;
    std::string_view FlagToCheck;
    std::string_view PlayerSelectedFlag;
    std::string_view PlayerOverrideCountryCode; // Where the player really is. Empty: unknown.
    std::string_view Style;                     // A TmpStyle.
};

// The flag comes before the name, unless it may not be shown.
std::string TryGetNicknameWithFlag(
    const CountryFlagParameters& parameters, const BackendConfigs::CountryFlagsConfig& config);

}
