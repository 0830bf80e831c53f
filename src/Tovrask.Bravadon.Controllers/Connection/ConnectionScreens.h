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
    std::string HeaderText; // If empty, "No connection" is shown.
    bool HideCloseButton = false;

    // By default, a retry loads the configuration again. If that works, OnConnectionRestoreSuccess is called and the
    // screen closes. If there is a CustomRetryAction, a retry only calls this action and closes the screen.
    std::function<void()> OnConnectionRestoreSuccess;
    std::function<void()> CustomRetryAction;

    // If null, cancelling closes this screen. Otherwise, cancelling only calls this function, which must open another
    // screen.
    std::function<void()> OnCancel;
};

struct LoadingStateArgs
{
    Logic::AsyncLoader AsyncLoader;
    std::string LoaderName; // for the logs
    Logic::BackendInitializationStatus FailStatusToShow = Logic::BackendInitializationStatus::NoConnection;
    std::function<Logic::BackendInitializationStatus()> Error; // why the loader has failed; replaces FailStatusToShow
    std::optional<std::string> LoadingText;
    bool UsePopToRoot = false; // returns to the first screen after a success
    // Called if the player cancels; must show another screen. If null, the player cannot cancel.
    std::function<void()> OnAbortRetry;
    std::function<State()> NextState; // Replaces this screen after a success. If null, this screen just closes.
};

State NewNoInternetConnectionState(Context& context, NoInternetConnectionStateArgs args);
State NewLoadingState(Context& context, LoadingStateArgs args);

// Loads the backend's configuration again if `shouldShow` returns true. Without `shouldShow`, it is loaded when it is
// out of date and the tutorial is finished.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewBackendConfigLoaderAutoOpen(Context& context,
    ScreenStack::IStateBase& owner, std::function<bool()> shouldShow = {}, std::function<void()> onShow = {});

}
