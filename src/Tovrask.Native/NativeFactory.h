#pragma once

#include "Tovrask.Native/BuildConfig.h"
#include "Tovrask.Native/NativeApplication.h"
#include "Tovrask.Native/NativePlugins.h"

namespace Tovrask::Nimbrel
{
class StorePlugin;
}

namespace Tovrask::Native
{

struct BuildInfo
{
    std::string Version;
    bool IsDevelopment = BuildConfig::IsDevelopment;
    bool IsProduction = BuildConfig::IsProduction;
    bool IsRelease = !IsDevelopment;
    Nimbrel::StoreGroup Store = Nimbrel::StoreGroup::None;
    bool IsChinaBuild = false;

    std::string ToText() const;
};

struct DeviceInfo
{
    std::string Platform;
    std::string LanguageCode;

    static std::string Uid() { return Nimbrel::AppPlugin::Uid(); }
};

struct ApplicationInfo
{
    std::string AppId;
    std::string AppVersion;
    std::string LibraryVersion;
    std::string UserAgentName;
    std::string Publisher;

    static std::string ServerBaseUrl() { return Nimbrel::AppPlugin::ServerBaseUrl(); }
    static std::string CommonQueryParams() { return Nimbrel::AppPlugin::GetFormattedCommonQueryParams(); }
};

// Data about the device and the app, and plugins for services of the device. They are created at the start and passed
// to the rest of the game.
class NativeFactory
{
public:
    explicit NativeFactory(Nimbrel::StorePlugin& store);

    const Native::BuildInfo BuildInfo;
    const Native::DeviceInfo DeviceInfo;
    const Native::ApplicationInfo ApplicationInfo;
    const NativeApplication Application;
    Nimbrel::StorePlugin& Store;
    Native::RateThisAppHelper RateThisAppHelper;
    Native::AppsFlyerPlugin AppsFlyerPlugin;
    Native::InAppEventPlugin InAppEventPlugin;
    Native::ShareLinkPlugin ShareLinkPlugin;
};

}
