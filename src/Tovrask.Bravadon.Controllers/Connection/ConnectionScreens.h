#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

struct NoInternetConnectionStateArgs
{
    Logic::BackendInitializationStatus Status = Logic::BackendInitializationStatus::NoConnection;
    std::string HeaderText; // Blank: "No connection".
    bool HideCloseButton = false;

    // A retry loads the configuration again, unless there is a custom action. Each is called before the screen closes.
    std::function<void()> OnConnectionRestoreSuccess;
    std::function<void()> CustomRetryAction;

    std::function<void()> OnCancel; // In place of closing: it must lead somewhere.
};

struct LoadingStateArgs
{
    Logic::AsyncLoader AsyncLoader;
    std::string LoaderName; // for the logs
    Logic::BackendInitializationStatus FailStatusToShow = Logic::BackendInitializationStatus::NoConnection;
    std::function<Logic::BackendInitializationStatus()> Error; // of a loader that knows better why it has failed
    std::optional<std::string> LoadingText;
    bool UsePopToRoot = false;          // after the success
    std::function<void()> OnAbortRetry; // Presents another screen. None: the player cannot give up.
    std::function<State()> NextState;   // Takes its place after the success. None: it closes.
};

State NewNoInternetConnectionState(Context& context, NoInternetConnectionStateArgs args);
State NewLoadingState(Context& context, LoadingStateArgs args);

// Loads the backend's configuration again when `shouldShow` says so. None: when it is out of date, after the tutorial.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewBackendConfigLoaderAutoOpen(Context& context,
    ScreenStack::IStateBase& owner, std::function<bool()> shouldShow = {}, std::function<void()> onShow = {});

}
