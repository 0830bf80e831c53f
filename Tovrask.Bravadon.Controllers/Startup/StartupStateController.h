#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Connection/ConfigurationLoading.h"
#include "Tovrask.Bravadon.Logic/Startup/SaveRecovery.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Views/Startup/StartupStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

struct StartupStateArgs
{
    const Config::ScreenStateCatalogEntry& StartupState;
    AssetBundles::IAssetLoaderFactory& MainLoaderFactory; // keeps what all screens need
    ApplicationEvents::ApplicationEventsDispatcher& ApplicationEventsDispatcher;
    Views::CameraWorldView& WorldCamera;
    std::function<void(std::shared_ptr<Controllers::Context>)> OnInitializationFinished;
    Ref<Simulation::ReplayStorage::Replay> Replay; // a stored battle to begin with, or null
};

// The first screen. It loads what all others need and then lets its schedule choose the next one.
class StartupStateController : public StateController<Views::StartupStateUiView>,
                               private ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit StartupStateController(StartupStateArgs args);

    Event<float> OnProgressUpdated; // from 0 to 1
    Logic::BackendConfigurationLoadMetrics BackendConfigsLoadMetrics;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override {}

private:
    Task<> StartGame();
    Task<> LoadAllAssets();
    Task<> LoadBackendConfigurations();
    void OfferBackendRequestsAgain();
    Task<> RetryBackendRequests();
    Task<> SetProgress(float progress);
    void CreateSchedule();
    void OnTransitionCanceled(const ScreenStack::ScreenMachineTransition& transition) override;
    void ShowError();

    const StartupStateArgs args;
    Logic::SaveState save = Logic::SaveState::None;
    bool isRetryingRequests = false;
};

}
