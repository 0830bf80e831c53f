#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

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

std::string CountryFlagHelper::TryGetNicknameWithFlag(
    std::string_view nickname, std::string_view flag, bool showNoFlagSprite, std::string_view style) const
{
    const std::string name =
        Logic::TryGetNicknameWithFlag({nickname, flag, playerSelectedFlag, playerLegalCountry, style}, config);
    return showNoFlagSprite && config.Enabled && !IsShown(flag) ? TmpExtensions::GetTextWithStyle(style, NoFlag) + name
                                                                : name;
}

std::string CountryFlagHelper::GetFlagIconProcessedText(std::string_view flag) const
{
    return TmpExtensions::GetTextWithStyle(TmpStyle::Sprite, IsShown(flag) ? flag : NoFlag);
}

std::string CountryFlagHelper::GetCountryFlagWithCountryName(std::string_view countryCode)
{
    const bool isKnown = countryCode.empty() || CountryLocaleUtils::IsCountryCodeValid(countryCode);
    return TmpExtensions::GetTextWithStyle(TmpStyle::Sprite, isKnown ? countryCode : NoFlag) + " " +
           CountryLocaleUtils::GetCountryNameFromCode(countryCode);
}

bool CountryFlagHelper::IsAllowed(std::string_view flag) const
{
    return IsFlagAllowed(config, playerSelectedFlag, playerLegalCountry, flag);
}

bool CountryFlagHelper::IsShown(std::string_view flag) const
{
    return CountryLocaleUtils::IsCountryCodeValid(flag) && IsAllowed(flag);
}

}
