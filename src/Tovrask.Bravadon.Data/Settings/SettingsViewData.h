#pragma once

#include <string>

namespace Tovrask::Bravadon::Data
{

enum class SettingsExternalLink
{
    PrivacyPolicy,
    Others, // the terms of use
};

// The player's account at the platform's game services.
struct SettingsAccountViewData
{
    bool LoggedIn = false;
    std::string InfoTextLocalized;
    std::string SignInButtonTextLocalized;
    std::string TitleTextLocalized;
    bool ShowGameCenterLogo = false;
};

enum class RateState
{
    Rated,
    Later,
    DidntLike,
};

}
