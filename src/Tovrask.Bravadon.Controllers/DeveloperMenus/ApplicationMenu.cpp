#include "Base/MainLoop.h"
#include "Host.Qt/Bundles/SpareViews.h"
#include "Host/IDevice.h"
#include "Host/Log.h"
#include "Host/Platform.h"
#include "Host/Trace.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/LastingState.h"
#include "Tovrask.Bravadon.Controllers/Monitors/DrawCallCheckerController.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Connection/ConfigurationLoading.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Diagnostics/LogsSender.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Views/Battles/SpeedChangeButtonComponent.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperSwitches.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.ProfilerStats/ProfilerStatsOverlay.h"

namespace Tovrask::Bravadon::Controllers
{

using ProfilerStats::ProfilerStatsOverlay;

namespace
{

// Destroys the views that were created in advance. All other objects are freed as soon as nothing refers to them.
void FreeMemory() { Host::SpareViews::Current().Clear(); }

}

// Actions that concern the whole program: its memory, its crash reports, and what developers see on the screen.
class ApplicationMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        auto* const stats = ProfilerStatsOverlay::Instance();
        return {
            Button("ShowNativeSettings", [this] { Context().NativeFactory.Application.ShowSettings(); }),
            Button("CopyInit", [this] { CopyInit(); }),
            Button("ResetAndQuit", [this] { ResetAndQuit(); }),
            Button("TestCleanupResources", FreeMemory),
            Button("TestCrash", [] { MainLoop::Post(Crash); }),
            Button("TestNativeCrash", [this] { Context().NativeFactory.Application.NativeCrash(); }),
            Button("TestNonFatalError",
                []
                {
                    Native::TraceMetadata::ReportNonFatalError(
                        "Non fatal error with metadata", R"({"someValue": true})");
                    Native::TraceMetadata::ReportNonFatalError("Non fatal error");
                }),
            Toggle("RecordMode", Views::ScreenRecordModeComponent::Enabled(), [](bool isOn) { SetRecordMode(isOn); }),
            Toggle("ShowSendLogsOnly", Views::SendLogsButtonOnly::Enabled),
            Toggle("ShowDeveloperButtons", Views::LazyAssetComponent::Enabled),
            Toggle("ShowSpeedChangeButtons", Views::SpeedChangeButtonComponent::IsSpeedChangeEnabled),
            Toggle("TraceEnabled", Host::Trace::Enabled),
            // These two buttons do the same as TestCleanupResources, because there is nothing else to free.
            Button("GcCollect", FreeMemory),
            Button("UnloadUnusedAssets", FreeMemory),
            Button("ReloadInit", [this] { return ReloadInit(); }),
            Toggle("ToggleDrawCallCheck", DrawCallCheck().has_value(), [this](bool isOn) { CheckDrawCalls(isOn); }),
            Toggle(
                "ToggleProfilerStats", stats && stats->IsActive(), [stats](bool isOn) { Need(stats).SetActive(isOn); }),
            Button("StartNewAppSession", [this] { Session().DbgForceNewSession(); }),
            Text("AppSessionInfo", Format("\nSession number: {0}\nCurrent session duration: {1}", Session().SessionId(),
                                       Session().CurrentSessionRunningDuration())),
        };
    }

private:
    Plinthor::AppSession& Session() const { return Context().ManagerFactory.AppSession; }

    void CopyInit() const
    {
        Host::Platform::Current().device->CopyText(
            Logic::DeveloperSessionMetadata::Serialize(Application().Configurations.InitializationConfig.Get()));
    }

    // The player becomes temporary, so that it is not saved when the game quits. If it were saved, the reset would have
    // no effect.
    void ResetAndQuit() const
    {
        Player().IsTemporary = true;
        Host::Platform::Current().preferences.Open("PlayerPrefs").Clear();
        Context().NativeFactory.Application.Quit();
    }

    // Always throws an exception, because the screen should rotate with the device in this mode. A desktop window
    // cannot do that.
    static void SetRecordMode(bool isOn)
    {
        Views::ScreenRecordModeComponent::SetEnabled(isOn);
        throw InvalidOperationException("A desktop window cannot rotate.");
    }

    static void Crash()
    {
        Host::LogException(
            std::make_exception_ptr(NotImplementedException("This crash was started in the developer menu.")));
        std::terminate();
    }

    Task<> ReloadInit()
    {
        const auto status = co_await Logic::TryLoadConfigurations(&Context().BackendConfigurationsProvider);
        Require(status != Logic::BackendInitializationStatus::NoConnection, "The server does not answer.");
    }

    // The check continues after the menu has closed, and ends with the game.
    std::optional<DrawCallCheckerController>& DrawCallCheck() const
    {
        return LastingState<std::optional<DrawCallCheckerController>>(Context());
    }

    void CheckDrawCalls(bool isOn) const
    {
        if (isOn)
            DrawCallCheck().emplace(Context(), ScreenMachine());
        else
            DrawCallCheck().reset();
    }
};

DEVELOPER_MENU(ApplicationMenu)

}
