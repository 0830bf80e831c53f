#pragma once

#include "Base/Clock.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Connection/ConfigurationLoading.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/SaveRecovery.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupMetrics.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Views/Startup/StartupStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

struct StartupStateArgs
{
    const Config::ScreenStateCatalogEntry& StartupState;
    AssetBundles::IAssetLoaderFactory& MainLoaderFactory; // keeps the assets that all screens need
    ApplicationEvents::ApplicationEventsDispatcher& ApplicationEventsDispatcher;
    Views::CameraWorldView& WorldCamera;
    std::function<void(std::shared_ptr<Controllers::Context>)> OnInitializationFinished;
    Ref<Simulation::ReplayStorage::Replay> Replay; // a stored battle to show first, or null
    Logic::LocalizationLoadMetricsData LocalizationLoadMetrics;
    const Logic::ShaderWarmingMetricsData& ShaderWarmupMetrics;
    Controllers::Context* Context = nullptr; // set if the game is already running; nothing is loaded then
};

// The first screen. It loads the data that all other screens need. Then its schedule chooses the next screen.
class StartupStateController : public StateController<Views::StartupStateUiView>,
                               private ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit StartupStateController(StartupStateArgs args);
    explicit StartupStateController(Controllers::Context& context); // for a game that is already running

    Event<float> OnProgressUpdated; // from 0 to 1
    TimeSpan ApplicationContextLoadTime;
    Event<Controllers::Context&> OnPlayerLoaded; // raised right after loading, so that tests can change the player
    Logic::BackendConfigurationLoadMetrics BackendConfigsLoadMetrics;
    Logic::MetadataLoadMetrics NewsMetadataLoadMetrics;

    bool IsFirstStartup() const { return !args.Context; }
    const Logic::LocalizationLoadMetricsData& LocalizationLoadMetrics() const { return args.LocalizationLoadMetrics; }
    const Logic::ShaderWarmingMetricsData& ShaderWarmupMetrics() const { return args.ShaderWarmupMetrics; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override { inFrontSince = Clock::DeviceUtcNow(); }
    void OnSendToBack() override;
    void OnBackButtonPressed() override {}

private:
    Task<> StartGame();
    Task<> LoadAllAssets();
    void LoadPlayer(const Config::StartupStateConfig& config);
    Task<> LoadBackendConfigurations();
    Task<> RunRequestsAndCreateOverlays(const Config::StartupStateConfig* config);
    void StartServices();
    void InitializeDeveloperTools();
    void FinishLoading(const std::shared_ptr<Controllers::Context>& context);
    void OfferBackendRequestsAgain();
    Task<> RetryBackendRequests();
    void CreateOverlays(const Config::StartupStateConfig& config);
    void ShowProgress(float progress);
    Task<> ShowProgressAndWait(float progress);
    TimeSpan LoadingTime() const { return earlierLoadingTime + (Clock::DeviceUtcNow() - inFrontSince); }
    void ShowSaveTrouble();
    void CreateSchedule();
    bool HasLoaded() const { return !schedule.empty(); }
    void OnTransitionCanceled(const ScreenStack::ScreenMachineTransition& transition) override;
    void ShowError();

    const StartupStateArgs args;
    Logic::SaveState save = Logic::SaveState::None;
    bool isRetryingRequests = false;
    DateTime inFrontSince = Clock::DeviceUtcNow();
    // The loading time before `inFrontSince`. The time while another screen covers this one does not count.
    TimeSpan earlierLoadingTime;
};

}
