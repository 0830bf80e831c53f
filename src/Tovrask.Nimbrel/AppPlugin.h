#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// What the device's side knows of the app, and does for it.
namespace Tovrask::Nimbrel::AppPlugin
{

std::string Uid(); // of the device, and so of the player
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

// Who sells the app.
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

StoreGroup GroupOf(const std::string& name); // Throws when nobody knows it.
StoreGroup Group();                          // as the device's side names it

}

// The player may say that they live elsewhere.
namespace Tovrask::Nimbrel::CountryCodeOverridePlugin
{

bool ShouldShowCountrySelector();
std::string OverriddenCountryCode(); // Blank for none.
void SetOverriddenCountryCode(const std::string& code);

}
