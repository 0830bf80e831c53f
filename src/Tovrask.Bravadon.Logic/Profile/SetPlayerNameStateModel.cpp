#include "Tovrask.Bravadon.Logic/Profile/SetPlayerNameStateModel.h"

#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

#include <unicode/unistr.h>

namespace Tovrask::Bravadon::Logic
{

using Localization::CountryLocaleUtils;

namespace
{

std::string ToUtf8(const icu::UnicodeString& text)
{
    std::string utf8;
    return text.toUTF8String(utf8);
}

// The limit counts UTF-16 units. A character that consists of two units is never split.
std::string TrimAndCut(const std::string& name, int limit)
{
    icu::UnicodeString text = icu::UnicodeString::fromUTF8(name).trim();
    if (text.length() > limit)
        text.truncate(text.getChar32Start(limit));
    return ToUtf8(text.trim()); // After the cut, the text may end with a space.
}

}

bool SetPlayerNameStateModel::AllowBackButton() const { return Player().Onboarding->IsInitialTutorialDone(); }

std::string SetPlayerNameStateModel::PlayerName() const
{
    if (Player().Onboarding->IsInitialTutorialDone())
        return Player().User->Name;

    // A new player has not chosen a name yet, so the screen suggests this name.
    return GenerateDefaultPlayerName(managers.GameCenterManager.PlayerDisplayName(),
        Localizer::Instance().GetText("player_name"), Native::DeviceInfo::Uid());
}

// Also trims and shortens the caller's `name`. Returns false if the name is refused.
bool SetPlayerNameStateModel::SetPlayerName(std::string& name)
{
    name = TrimAndCut(name, characterLimit);
    if (name.empty())
        return false;

    if (filter.MatchingAnyEntry(name))
    {
        currentBlacklistedName = name; // As long as the player does not change this name, the screen refuses it.
        return false;
    }

    currentBlacklistedName = std::nullopt;
    Player().User->Name = name;
    return true;
}

std::string SetPlayerNameStateModel::PlayerFlag() const { return Player().User->FlagShortCode; }

void SetPlayerNameStateModel::SetPlayerFlag(std::string code) { Player().User->FlagShortCode = std::move(code); }

void SetPlayerNameStateModel::SetDefaultFlag()
{
    const std::string code = managers.CountryCodeOverrideManager.CountryCode();
    SetPlayerFlag(CountryLocaleUtils::IsCountryCodeValid(code)
                      ? code
                      : std::string(CountryLocaleUtils::GetDefaultCountryShortName()));
}

// `fieldLimit` is the limit of the input field, which depends on the writing system.
std::string SetPlayerNameStateModel::GetTooltipText(const std::string& inputText, int fieldLimit) const
{
    const Localizer& localizer = Localizer::Instance();
    if (inputText.empty())
        return localizer.GetText("tooltip.missing_name");
    if (inputText == currentBlacklistedName)
        return localizer.GetText("tooltip.inappropriate_name");
    if (icu::UnicodeString::fromUTF8(inputText).length() >= fieldLimit)
        return localizer.GetText("tooltip.character_limit");
    return {};
}

bool SetPlayerNameStateModel::GetButtonStatus(const std::string& inputText) const
{
    return !inputText.empty() && inputText != currentBlacklistedName;
}

Data::PlayerUserData& SetPlayerNameStateModel::Player() const { return *user.CurrentPlayer(); }

}
