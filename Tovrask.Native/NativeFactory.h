#pragma once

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

// What the start-up learns of the device's side first, and hands to everybody else.
class NativeFactory
{
public:
    explicit NativeFactory(Nimbrel::StorePlugin& store);

    const BuildInfo buildInfo;
    const DeviceInfo deviceInfo;
    const ApplicationInfo applicationInfo;
    const NativeApplication application;
    Nimbrel::StorePlugin& store;
    RateThisAppHelper rateThisAppHelper;
    AppsFlyerPlugin appsFlyerPlugin;
    ShareLinkPlugin shareLinkPlugin;
};

}
