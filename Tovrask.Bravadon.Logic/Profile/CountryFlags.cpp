#include "Tovrask.Bravadon.Logic/Profile/CountryFlags.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"

namespace Tovrask::Bravadon::Logic
{

bool IsFlagAllowed(const BackendConfigs::CountryFlagsConfig& config, std::string_view playerSelectedFlag,
    std::string_view playerLegalFlag, std::string_view opponentFlagCode)
{
    const std::string flag(opponentFlagCode);
    if (!config.Enabled || config.GlobalBannedFlags.Contains(flag))
        return false;

    for (const auto& exception : config.Exceptions)
    {
        if (exception->UserFlag != playerSelectedFlag && exception->UserFlag != playerLegalFlag)
            continue;
        if (!exception->BannedFlags) // Nothing is hidden from this country, whatever follows.
            return true;
        if (exception->BannedFlags.Contains(flag))
            return false;
    }
    return true;
}

std::string TryGetNicknameWithFlag(
    const CountryFlagParameters& parameters, const BackendConfigs::CountryFlagsConfig& config)
{
    const std::string nickname = Host::ToShownName(parameters.Nickname);
    const bool isFlagShown = Localization::CountryLocaleUtils::IsCountryCodeValid(parameters.FlagToCheck) &&
                             IsFlagAllowed(config, parameters.PlayerSelectedFlag, parameters.PlayerOverrideCountryCode,
                                 parameters.FlagToCheck);
    return isFlagShown
               ? Localization::TmpExtensions::GetTextWithStyle(parameters.Style, parameters.FlagToCheck) + nickname
               : nickname;
}

}
