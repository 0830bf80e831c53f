#include "Tovrask.Native/NativeApplication.h"

#include "Base/Unicode.h"
#include "Host/IDevice.h"
#include "Host/Log.h"
#include "Host/Platform.h"
#include "Tovrask.Native/NativeLogger.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

#include <algorithm>

namespace Tovrask::Native
{

using namespace Nimbrel;

namespace
{

constexpr std::string_view SafeSchemes[] = {"http", "https", "mailto", "market"};

bool shouldSynchronizePostLoading = true;

bool IsSafe(std::string_view url)
{
    const std::string scheme = ToLowerCase(url.substr(0, url.find(':')));
    return url.find(':') != url.npos && std::ranges::find(SafeSchemes, scheme) != std::end(SafeSchemes);
}

}

NativeApplication::NativeApplication(bool isChinaBuild) : isChinaBuild(isChinaBuild)
{
    shouldSynchronizePostLoading = true;
}

bool NativeApplication::IsNetworkAvailable() const { return AppPlugin::IsNetworkAvailable(); }

void NativeApplication::Quit() const
{
    NativeLogger::Log("Quit");
    AppPlugin::ApplicationQuit();
}

void NativeApplication::AfterEngineLoad() const
{
    NativeLogger::Log("After engine load");
    AppPlugin::AfterFirstRoomSceneLoad();
    NimbrelContext::Instance().StartSendingMessages();
}

void NativeApplication::AfterResume() const { NativeLogger::Log("After resume"); }

void NativeApplication::OpenLink(const std::string& url) const
{
    if (!IsSafe(url))
        Host::WriteLog(Host::LogKind::Warning, "Refused to open a link that is neither a web page nor an e-mail.");
    else if (isChinaBuild)
        AppPlugin::ShowNativeHtml(url);
    else
        Host::Platform::Current().device->OpenLink(url);
}

void NativeApplication::ShowSettings() const { AppPlugin::ShowNativeSettings(); }

void NativeApplication::UserStateRestored() const { AppPlugin::UserStateRestored(); }

void NativeApplication::AdjustmentChanged() const { AppPlugin::AdjustmentChanged(); }

Task<> NativeApplication::SynchronizePostLoading()
{
    NativeLogger::Log("Starting: SynchronizePostLoading");
    LoadingScreenPlugin& loadingScreen = NimbrelContext::Instance().LoadingScreenPlugin;
    TaskSource<> closeSource;
    const Task<> dialogClosed = closeSource.GetTask();
    // The handler owns closeSource. If the plugin is destroyed, closeSource is destroyed with it, and the wait ends.
    const Subscription subscription = loadingScreen.OnPostLoadingDialogClosed.Subscribe(
        [closeSource = std::move(closeSource)] { closeSource.SetResult(); });
    loadingScreen.ShowPostLoadingDialog();
    co_await dialogClosed;
    NativeLogger::Log("Finished: SynchronizePostLoading");
    shouldSynchronizePostLoading = false;
}

bool NativeApplication::ShouldSynchronizePostLoading() { return shouldSynchronizePostLoading; }

}
