#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"

namespace Tovrask::Bravadon::Logic
{

using Localization::CountryLocaleUtils;
using Localization::TmpExtensions;
using Localization::TmpStyle;

namespace
{

const std::string_view NoFlag = CountryLocaleUtils::GetDefaultCountryShortName();

}

std::string CountryFlagHelper::TryGetNicknameWithFlag(const CountryFlagParametersData& parameters) const
{
    const std::string name = Host::ToShownName(parameters.Nickname);
    const bool isFlagShown = IsShown(parameters.FlagToCheck);
    const bool needsSprite = isFlagShown || (parameters.ShowNoFlagSprite && config.Enabled);
    if (!needsSprite)
        return name;
    return TmpExtensions::GetTextWithStyle(parameters.Style, isFlagShown ? parameters.FlagToCheck : NoFlag) + name;
}

std::string CountryFlagHelper::GetFlagIconProcessedText(std::string_view flag) const
{
    return TmpExtensions::GetTextWithStyle(TmpStyle::Sprite, IsShown(flag) ? flag : NoFlag);
}

std::string CountryFlagHelper::GetCountryFlagWithCountryName(std::string_view countryCode)
{
    // An empty code shows no sprite. An unknown code shows the sprite for "no flag".
    const bool isUnknown = !countryCode.empty() && !CountryLocaleUtils::IsCountryCodeValid(countryCode);
    return TmpExtensions::GetTextWithStyle(TmpStyle::Sprite, isUnknown ? NoFlag : countryCode) + " " +
           CountryLocaleUtils::GetCountryNameFromCode(countryCode);
}

bool CountryFlagHelper::IsFlagAllowed(std::string_view flag) const
{
    const std::string code(flag);
    if (!config.Enabled || config.GlobalBannedFlags.Contains(code))
        return false;

    for (const auto& exception : config.Exceptions)
    {
        if (exception->UserFlag != PlayerSelectedFlag && exception->UserFlag != PlayerOverrideCountryCode)
            continue;
        // An exception without a list allows all other flags. Later exceptions do not count.
        if (!exception->BannedFlags)
            return true;
        if (exception->BannedFlags.Contains(code))
            return false;
    }
    return true;
}

bool CountryFlagHelper::IsShown(std::string_view flag) const
{
    return CountryLocaleUtils::IsCountryCodeValid(flag) && IsFlagAllowed(flag);
}

}
