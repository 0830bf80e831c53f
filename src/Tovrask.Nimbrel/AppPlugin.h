#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Data about the app, and functions for it, from the device's side.
namespace Tovrask::Nimbrel::AppPlugin
{

std::string Uid(); // the unique id of the device, which also identifies the player
std::string Platform();
std::string AppId();
std::string AppVersion();
std::string LibraryVersion();
std::string UserAgentName();
std::string AppLanguage(); // "en_US", "de"
std::string ServerBaseUrl();
std::string GetFormattedCommonQueryParams(); // "p=1&q=2", for requests to the server

bool IsNetworkAvailable();

void AfterFirstRoomSceneLoad();
void ShowNativeSettings();
void ShowNativeHtml(const std::string& url);
void ApplicationQuit();
void UserStateRestored();
void AdjustmentChanged();

}

namespace Tovrask::Nimbrel
{

// The store that sells the app.
enum class StoreGroup : int32_t
{
    None = 0,
    AppStore = 1,
    GooglePlay = 2,
    WindowsStore = 3,
    Flexion = 4,
    ChinaAndroid = 5,
    Amazon = 6,
    Bemobi = 7,
    Gameloft = 8,
    Huawei = 9,
    AmazonKids = 10,
    ChinaAppStore = 11,
    AppleArcade = 12,
};

}

namespace Tovrask::Nimbrel::Publishing
{

StoreGroup GroupOf(const std::string& name); // Throws if the name is unknown.
StoreGroup Group();                          // the group that the device's side reports

}

// The player can choose another country than the detected one.
namespace Tovrask::Nimbrel::CountryCodeOverridePlugin
{

bool ShouldShowCountrySelector();
std::string OverriddenCountryCode(); // blank if the player has not chosen a country
void SetOverriddenCountryCode(const std::string& code);

}
