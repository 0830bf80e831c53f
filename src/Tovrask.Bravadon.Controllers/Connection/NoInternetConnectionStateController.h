#pragma once

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Connection/NoInternetConnectionStateModel.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Tells the player that a request to the backend has failed, and offers to try again.
class NoInternetConnectionStateController : public StateController<Views::NoInternetConnectionStateUiView>
{
public:
    NoInternetConnectionStateController(NoInternetConnectionStateArgs args, Controllers::Context& context);

    Event<> OnRetried; // raised before the screen closes

    Logic::BackendInitializationStatus Status() const { return args.Status; } // the reason that the caller has given

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
    void Cancel();
    void Retry();
    Task<> RestoreConnection();
    void HandleStatus(Logic::BackendInitializationStatus status);

    const NoInternetConnectionStateArgs args;
    const Logic::NoInternetConnectionStateModel model;
};

}
