#include "Tovrask.Bravadon.Analytics/News/NewsEvents.h"
#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Controllers/Connection/NoInternetConnectionStateController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/ServerMaintenanceStateController.h"
#include "Tovrask.Bravadon.Controllers/PreRegistration/PreRegistrationStateController.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreStateController.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupStateModel.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

int64_t Milliseconds(TimeSpan time) { return static_cast<int64_t>(time.TotalMilliseconds()); }

class StartupScreenTracker : public ScreenTracker<Controllers::StartupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterDestroy() override
    {
        // The game can also start again without a new process. The backend does not expect the times of such a start.
        if (!StateController().IsFirstStartup())
            return;

        const Logic::StartupStateModel& model = Context().StartupStateModel;
        const Logic::BackendConfigurationLoadMetrics& backend = StateController().BackendConfigsLoadMetrics;
        const Logic::LocalizationLoadMetricsData& texts = StateController().LocalizationLoadMetrics();
        Schema::StartupLoadTimes times;
        times.ShadersWarmupTime = Milliseconds(StateController().ShaderWarmupMetrics().WarmingTime);
        times.ShaderVariantCount = StateController().ShaderWarmupMetrics().ShaderVariantsWarmingCount;
        times.NewsLoadingTime = NewsLoadingTime();
        times.SelectedLanguageLoadingTime = Milliseconds(texts.SelectedLanguageTranslationsLoadTime);
        times.FontAtlasGenerationTime = Milliseconds(texts.FontAtlasGenerationTime);
        times.AppContextLoadingTime = Milliseconds(StateController().ApplicationContextLoadTime);
        times.RankLoadingTotalTime = Milliseconds(model.RankLoadMetrics.TotalLoadingTime);
        times.UserStateSendingTotalTime = Milliseconds(model.SendUserStateLoadMetrics.TotalLoadingTime);
        times.GridLoadTime = Milliseconds(backend.GridLoadTime);
        times.InitLoadTime = Milliseconds(backend.InitLoadTime);
        times.CdnLoadTime = Milliseconds(backend.CdnItemsLoadTime);
        PostIfActive(
            "game-info", "loading-time", {.p3 = Milliseconds(model.TimeToLoad), .data = times, .immediate = true});

        AddNewsMetadataLoadEvent(StateController().NewsMetadataLoadMetrics);
    }

    int64_t NewsLoadingTime() const
    {
        return static_cast<int64_t>(
            static_cast<double>(StateController().NewsMetadataLoadMetrics.DownloadTimeInSeconds) * 1000);
    }
};

const char* ToAnalyticsString(Logic::BackendInitializationStatus status)
{
    switch (status)
    {
    case Logic::BackendInitializationStatus::NoConnection:
        return "no-internet-connection";
    case Logic::BackendInitializationStatus::Timeout:
    case Logic::BackendInitializationStatus::CriticalError:
        return "connection-error";
    default:
        return "analytics-name-not-defined";
    }
}

class NoInternetConnectionScreenTracker : public ScreenTracker<Controllers::NoInternetConnectionStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnRetried, [this] { AddPopupEvent("click"); });
        AddPopupEvent("show");
    }

    // The backend expects the name of the screen that originally had this popup.
    void AddPopupEvent(const char* eventId) const
    {
        Post("popup", eventId,
            {.p1 = ToAnalyticsString(StateController().Status()), .p5 = "MatchmakingStateController"});
    }
};

class PreRegistrationScreenTracker : public ScreenTracker<Controllers::PreRegistrationStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Post("popup", "show", {.p1 = "pre-registration", .p5 = GetClassName(StateController())});
    }
};

class RestoreScreenTracker : public ScreenTracker<Controllers::RestoreStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnRestoreDecision,
            [this](bool isAccepted)
            {
                const std::string decision = isAccepted ? "restored" : "new";
                const bool isRemote = Context().UserStateHandler.IsRestoreRemote();
                Post("user-state", "restore", {.p2 = decision + (isRemote ? "-remote" : "")});
            });
    }
};

class ServerMaintenanceScreenTracker : public ScreenTracker<Controllers::ServerMaintenanceStateController>
{
public:
    ServerMaintenanceScreenTracker(AnalyticsContext& analytics, Controllers::ServerMaintenanceStateController& screen)
        : ScreenTracker(analytics, screen)
    {
        // The reward is claimed while the screen is created. AfterCreated would be too late.
        Observe(screen.Model().OnRewardClaimed,
            [this](const Data::CurrencyData& reward)
            {
                const int balance = Logic::GetCurrencyBalance(Player(), reward.Id());
                Post("gc", "maintenance-reward",
                    {.p1 = reward.Id(), .p3 = reward.Amount, .p5 = std::to_string(balance)});
            });
    }
};

}

void AddStartupTrackers(ScreenTrackerTable& table)
{
    table.Add<StartupScreenTracker>();
    table.Add<NoInternetConnectionScreenTracker>();
    table.Add<PreRegistrationScreenTracker>();
    table.Add<RestoreScreenTracker>();
    table.Add<ServerMaintenanceScreenTracker>();
}

}
