#include "Tovrask.Nimbrel/AppPlugin.h"

#include "Host/Http.h"
#include "Host/Platform.h"
#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

#include <algorithm>

namespace Tovrask::Nimbrel
{

namespace
{

Native::AndroidInterface::AndroidPluginManager& Manager()
{
    return Native::AndroidInterface::AndroidPluginManager::Instance();
}

constexpr std::pair<std::string_view, StoreGroup> StoreGroups[] = {
    {"googleplay", StoreGroup::GooglePlay},
    {"amazon", StoreGroup::Amazon},
    {"bemobi", StoreGroup::Bemobi},
    {"chinageneral", StoreGroup::ChinaAndroid},
    {"flexion", StoreGroup::Flexion},
    {"ghuawei", StoreGroup::Huawei},
    {"gameloft", StoreGroup::Gameloft},
    {"amazonkids", StoreGroup::AmazonKids},
};

}

std::string AppPlugin::Uid() { return Manager().ActivityCall<std::string>("getUid"); }
std::string AppPlugin::Platform() { return Manager().CallCached("getPlatform"); }
std::string AppPlugin::AppId() { return Manager().CallCached("getAppId"); }
std::string AppPlugin::AppVersion() { return Manager().CallCached("getAppVersion"); }
std::string AppPlugin::LibraryVersion() { return Manager().CallCached("getLibraryVersion"); }
std::string AppPlugin::UserAgentName() { return Manager().CallCached("getUserAgentName"); }
std::string AppPlugin::AppLanguage() { return Manager().CallCached("getAppLanguage"); }
std::string AppPlugin::ServerBaseUrl() { return Manager().ActivityCall<std::string>("getServerBaseUrl"); }
std::string AppPlugin::GetFormattedCommonQueryParams()
{
    return Manager().ActivityCall<std::string>("getCommonQueryParamsString");
}

bool AppPlugin::IsNetworkAvailable()
{
    return Host::Platform::Current().http->GetReachability() != Host::Reachability::None;
}

void AppPlugin::AfterFirstRoomSceneLoad() { Manager().ActivityCall("afterFirstRoomSceneLoad"); }
void AppPlugin::ShowNativeSettings() { Manager().ActivityCall("showSettingsActivity"); }
void AppPlugin::ShowNativeHtml(const std::string& url) { Manager().ActivityCall("showNativeHtml", url); }
void AppPlugin::ApplicationQuit() { Manager().ActivityCall("applicationQuit"); }
void AppPlugin::UserStateRestored() { Manager().ActivityCall("onUserStateRestore"); }
void AppPlugin::AdjustmentChanged() { Manager().ActivityCall("onAdjustmentChange"); }

StoreGroup Publishing::GroupOf(const std::string& name)
{
    const auto found = std::ranges::find(StoreGroups, name, &std::pair<std::string_view, StoreGroup>::first);
    if (found == std::end(StoreGroups))
        throw InvalidOperationException("There is no store group '" + name + "'.");

    return found->second;
}

StoreGroup Publishing::Group() { return GroupOf(Manager().CallCached("getStoreGroup")); }

bool CountryCodeOverridePlugin::ShouldShowCountrySelector()
{
    return Manager().ActivityCall<bool>("mustShowCountryCodeOverride");
}
std::string CountryCodeOverridePlugin::OverriddenCountryCode()
{
    return Manager().ActivityCall<std::string>("getUserCountryCodeOverride");
}
void CountryCodeOverridePlugin::SetOverriddenCountryCode(const std::string& code)
{
    Manager().ActivityCall("setUserCountryCodeOverride", code);
}

}
